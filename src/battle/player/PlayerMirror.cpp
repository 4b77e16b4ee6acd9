/*
 * Carries changes of the server's models into the entities and tells others by events. A change
 * brings the uid of its entity: Listen looks the entity up, Call fetches its record and passes
 * over the wrong kind, and a small function writes the value and broadcasts it. These functions
 * stand in two tables, which the constructor subscribes field by field and which Show runs through
 * from top to bottom for one entity. Reactions that compare the new value with the old are
 * subscribed before the tables, whose functions overwrite the old one.
 */
#include "battle/player/PlayerMirror.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/module/JovBuffModule.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/HitFeedback.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/titan/TitanReactions.h"
#include "battle/vehicle/JovVehicle.h"
#include "battle/vehicle/JovVehicleActivity.h"
#include "battle/vehicle/Passengers.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/LayerMaskCache.h"
#include "data/StaticDataManager.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/world/PlayerReactions.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/effects/ScreenEffectCamera.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

using Field = ProxyModelIndex;

// A handle may exist before its entity does, so callers have to expect null in both cases.
JovAbstractPlayer* EntityIn(const Ref<JovPlayerHandle>& handle) {
    return handle ? handle->playerEntity().Get() : nullptr;
}

// The first cursor is the uid of the person or vehicle whose field changed. Vehicles are found
// here too, since the player manager holds them by uid as well. A change without cursors belongs
// to no single entity and is passed over.
JovAbstractPlayer* ChangedEntity(const ProxyModelUpdateEvent& change) {
    return change.curs.empty() ? nullptr : EntityIn(JovPlayerManager::instance().GetPlayer(change.curs[0]));
}

// The cast is unchecked, so this is for people alone. Its callers keep to that, because Call does
// not let a vehicle through to them.
JovBasePlayerActivity& ActivityOfPerson(JovAbstractPlayer& person) {
    return static_cast<JovBasePlayerActivity&>(person.entityActivity());
}

// ---- The host

void OnReceiveEpChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    // The energy belongs to the host's own model, not to a record by uid. Until he has an entity
    // there is nothing to write to, and no event goes out.
    if (!host) return;
    const int32_t energy = Models().FightPlayerPM()->energy;
    host->entityData().Ep = energy;
    EventManager::instance().BroadCast(EventID::Actor_Ep_Update, host->entityUid, energy);
}

void OnReceiveSpeedChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (host) host->entityData().SetBaseRunVelocity(Models().FightPlayerPM()->moveVelocity);
}

void OnReceiveSpeedRateChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (host) host->entityData().SpeedRate = Models().FightPlayerPM()->moveVelocityModify;
}

void FeelHpChange(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (!person.IsLocalPlayer()) return;
    // A fifth of the full hp, rounded down: with a maxHp of 100, a loss of 20 makes no sound and
    // one of 21 does. The blood effect is played for both.
    const int32_t mostBorneInSilence = model.maxHp / 5;
    // Still the hp from before this change, because OnReceiveHpChange, which overwrites it, is
    // subscribed later. If that ran first, the two values would be equal and a wound would be
    // taken for healing by the next line.
    const int32_t before = person.entityData().Hp;
    if (model.hp >= before) return EventManager::instance().BroadCast(EventID::EVT_SUCCESSFULLY_USE_MEDIC);

    ScreenEffectCamera::instance().PlayBloodEffect();
    if (before - model.hp > mostBorneInSilence) {
        BattleSoundClipPreload::instance().PlayHurtSE(StaticDataManager::instance().getAgent(model.rid)->Gender() == 0);
    }
}

// ---- People

void OnReceiveHpChange(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    // Targets still held from his last shots are dropped once he has no hp left, so that they are
    // not read after his death. Show may repeat this without harm.
    if (person.IsLocalPlayer() && model.hp <= 0) person.entityTargeting().Clear();
    person.entityData().Hp = model.hp;
    EventManager::instance().BroadCast(EventID::Actor_Hp_Update, model.uid, model.hp);
}

void OnReceiveMaxHpChange(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.entityData().MaxHp = model.maxHp;
    EventManager::instance().BroadCast(EventID::Actor_MaxHp_Update, model.uid, model.maxHp);
}

// The event names the pilot, then the titan and whether it is active. It is sent directly when the
// model's titan changes, also when the uid becomes 0; the check for 0 in ShowTitan concerns only
// an entity that is shown anew.
void OnReceiveTitanActiveChange(JovAbstractPlayer&, const RemoteFightPlayerPM& model) {
    const TitanPM& titan = *model.spawnTitan;
    EventManager::instance().BroadCast(EventID::Actor_Titan_DriveState_Update, model.uid, titan.uid, titan.isActive);
}

// To be told that he is on foot would take the stick from under the thumb of one who has never had a titan.
void ShowTitan(JovAbstractPlayer& pilot, const RemoteFightPlayerPM& model) {
    if (model.spawnTitan->uid != 0) OnReceiveTitanActiveChange(pilot, model);
}

void OnRemotePlayerGameStatusChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    // Any status but 0 counts as being in the game.
    person.gameState = model.gameStatus != 0 ? E_PLAYER_GS_IN_GAME : E_PLAYER_GS_NOT_SPAWNED;
}

void OnRemotePlayerStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    PlayerReactions::OnPlayerStateChanged(person, model);
    // Show repeats this for a state that has not changed, so Swim has to bear being called for
    // someone who already swims.
    if (model.playerState == E_PLAYER_ST_SWIM) ActivityOfPerson(person).Swim();
}

// The host's are an echo of what he did a while ago.
void OnRemotePlayerMotionStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (!person.IsLocalPlayer()) ActivityOfPerson(person).HearMotionState(model.playerMotionState);
}

void OnRemotePlayerClientActionChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (person.entityHandler()) person.entityHandler()->SetClientAction(static_cast<int8_t>(model.clientAction));
}

// What he drives goes with him, also while he is still getting in.
void OnRemotePlayerSupervisorChanged(JovAbstractPlayer& bot, const RemoteFightPlayerPM& model) {
    // A supervisor is named by his short objID, not by his uid, hence the other lookup. While he
    // has no entity here, the bot and his vehicles keep the sync state they had.
    const JovAbstractPlayer* supervisor = EntityIn(JovPlayerManager::instance().GetPlayerByObjID(model.supervisor));
    if (supervisor) {
        const SyncEntityState state = supervisor->IsLocalPlayer() ? e_Local_Entity : e_Remote_Entity;
        bot.SetSyncState(state);
        for (const auto& [uid, vehicle] : Models().FightScenePM()->vehicles) {
            JovAbstractPlayer* his = EntityIn(JovPlayerManager::instance().GetPlayer(uid));
            // The record decides whose vehicle it is, by the most recent owner. For a bot
            // supervised by the local player, both he and his car become e_Local_Entity, so that
            // this device moves the two together. Vehicles without an entity are passed over.
            if (his && vehicle->recentOwnerUId == bot.entityUid) his->SetSyncState(state);
        }
    }
    // Only his own device raises him, and this was another's when he was given a new life.
    if (model.playerState == E_PLAYER_ST_REBORN) PlayerReactions::OnPlayerStateChanged(bot, model);
}

void OnRemotePlayerVolumeChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.actionVolume = model.footstep_VolumeModifier;
}

void ShowBuffs(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.BuffModule().Show(model.attachedBuffEffects);
}

// ---- Vehicles and titans

void OnEnititySyncStateChanged(JovVehicle& vehicle, const FightVehiclePM& model) {
    const Ref<JovPlayerHandle> owner = JovPlayerManager::instance().GetPlayer(model.recentOwnerUId);
    // An unknown owner leaves the sync state as it was.
    if (owner) vehicle.SetSyncState(owner->isLocal() ? e_Local_Entity : e_Remote_Entity);
}

void OnRemoteVehicleStateChanged(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.SetVehicleState(static_cast<EVehicleState>(model.vehicleState));
}

void OnRemoteVehicleHpChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().Hp = model.hp;
    // Below a fifth of the full hp, additions included: with 1000 and 200 more the limit is 240,
    // so a vehicle with 239 burns and one with 300 does not. A destroyed one does not burn. That
    // is read from the entity, which is why the state stands before the hp in ofVehicles.
    const bool burns = static_cast<float>(model.hp) < static_cast<float>(model.max_hp + model.maxHpAdd) * 0.2f;
    vehicle.activity().BurningCar(burns && vehicle.vehicleState() != E_VEHICLE_ST_DSTROYED);
    EventManager::instance().BroadCast(EventID::Vehicle_Hp_Update, model.uid, model.hp);
}

void OnRemoteVehicleMaxHpChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    // The base and what is added to it, so 1000 and 200 are shown as 1200. Both fields are
    // subscribed to this function, and a change of either gives the new sum.
    const int32_t most = model.max_hp + model.maxHpAdd;
    vehicle.entityData().MaxHp = most;
    EventManager::instance().BroadCast(EventID::Vehicle_MaxHp_Update, model.uid, most);
}

void OnRemoteVehicleShieldChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().Shield = model.shield;
    EventManager::instance().BroadCast(EventID::Vehicle_Shield_Update, model.uid, model.shield);
}

void OnRemoteVehicleMaxShieldChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    // The sum again, as with the hp, and called for a change of either part.
    const int32_t most = model.max_shield + model.maxShieldAdd;
    vehicle.entityData().MaxShield = most;
    EventManager::instance().BroadCast(EventID::Vehicle_MaxShield_Update, model.uid, most);
}

void OnRemoteVehicleSpeedChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().SetBaseRunVelocity(model.moveVelocity);
}

void OnRemoteVehicleSpeedRateChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().SpeedRate = model.moveVelocityModify;
}

// One on its roof or its side lies higher than on its wheels, and would fall through the ground from there.
void StandOnTheGround(JovVehicle& car) {
    const Vec3 place = car.cachedTrans()->Position();
    // The height of the car's own up direction is the cosine of its tilt, so 0.5 means 60 degrees.
    // One that leans further keeps the place it has.
    if (car.cachedTrans()->DirectionToWorld(Up).y < 0.5f) return;
    // The ray starts above the car's origin, so that ground which lies level with it or slightly
    // higher is still met. Where no ground is found, the car stays where it is.
    const std::optional<Hit> ground = Physics::CastRay(place + Up, -Up, Physics::Endless,
                                                       LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct));
    if (ground) car.activity().SetEntityPosition(ground->point);
}

// One that was driven on meanwhile, on this device, is nearer to the truth than the server. A car may have come to rest
// since, and uploads where that is once it is awake.
void ShowPlace(JovVehicle& vehicle, const FightVehiclePM&) {
    const bool isTitan = vehicle.entityType() == E_ENT_TYPE_TITAN;
    // ShowPlace comes before OnEnititySyncStateChanged in ofVehicles, so when an entity is shown
    // it goes by the sync state from before this record. If the order were turned round, a new
    // owner would decide whether the old place is kept.
    if (vehicle.syncState() != e_Local_Entity)
        return isTitan ? vehicle.activity().RefreshPos() : StandOnTheGround(vehicle);
    if (!isTitan) vehicle.cachedTrans()->Get<engine::RigidBody>()->Wake();
}

void ShowBuffs(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.BuffModule().Show(model.attachedBuffEffects);
}

// ---- What is shown, in this order, and the fields that it is made of. Changes of those without are staged.

template<class Entity, class Record> struct Subject {
    // A plain function pointer, so what is listed here can hold no state of its own and has to
    // take everything from the entity and the record. An entry without fields is called by Show
    // alone.
    void (*show)(Entity&, const Record&);
    std::vector<Field::Id> fields;
};

// The order counts when Show runs through it. The full hp comes before the hp, so that whoever
// hears Actor_Hp_Update finds the matching MaxHp. The supervisor comes after the player's state,
// because it settles the sync state and then repeats the reaction to a rebirth.
const Subject<JovAbstractPlayer, RemoteFightPlayerPM> ofPeople[] = {
    {OnRemotePlayerGameStatusChanged, {Field::FightScenePM_remotePlayers_gameStatus}},
    {OnReceiveMaxHpChange, {Field::FightScenePM_remotePlayers_maxHp}},
    {OnReceiveHpChange, {Field::FightScenePM_remotePlayers_hp}},
    {OnRemotePlayerStateChanged, {Field::FightScenePM_remotePlayers_playerState}},
    {OnRemotePlayerMotionStateChanged, {Field::FightScenePM_remotePlayers_playerMotionState}},
    {OnRemotePlayerSupervisorChanged, {Field::FightScenePM_remotePlayers_supervisor}},
    {OnRemotePlayerVolumeChanged, {Field::FightScenePM_remotePlayers_footstep_VolumeModifier}},
    {ShowBuffs, {Field::FightScenePM_remotePlayers_attachedBuffEffects}},
    {ShowTitan, {}}};

// A vehicle is put in its place before its passengers are seated. Its state comes before its hp,
// which needs it to decide on burning, and the full hp and shield come before the current ones.
// ShowBuffs names the overload for vehicles here, chosen by the type of the pointer.
const Subject<JovVehicle, FightVehiclePM> ofVehicles[] = {
    {ShowPlace, {}},
    {SeatPassengers, {}},
    {OnEnititySyncStateChanged, {Field::FightScenePM_vehicles_recentOwnerUId}},
    {OnRemoteVehicleStateChanged, {Field::FightScenePM_vehicles_vehicleState}},
    {OnRemoteVehicleMaxHpChange, {Field::FightScenePM_vehicles_max_hp, Field::FightScenePM_vehicles_maxHpAdd}},
    {OnRemoteVehicleHpChange, {Field::FightScenePM_vehicles_hp}},
    {OnRemoteVehicleMaxShieldChange,
     {Field::FightScenePM_vehicles_max_shield, Field::FightScenePM_vehicles_maxShieldAdd}},
    {OnRemoteVehicleShieldChange, {Field::FightScenePM_vehicles_shield}},
    {OnRemoteVehicleSpeedChange, {Field::FightScenePM_vehicles_moveVelocity}},
    {OnRemoteVehicleSpeedRateChange, {Field::FightScenePM_vehicles_moveVelocityModify}},
    {ShowBuffs, {Field::FightScenePM_vehicles_attachedBuffEffects}},
    {SpawnAuraEffect, {}}};

// Not for one of the other kind, or without a record.
void Call(void (*show)(JovAbstractPlayer&, const RemoteFightPlayerPM&), JovAbstractPlayer& entity) {
    // The local pointer holds the record while show runs. The type of show picks between this
    // overload and the one for vehicles, so Show and Listen need not know the kind of the entity.
    const auto record = entity.IsVehicle() ? nullptr : JovUtility::GetPlayerPm(entity.entityUid);
    if (record) show(entity, *record);
}

void Call(void (*show)(JovVehicle&, const FightVehiclePM&), JovAbstractPlayer& entity) {
    // For a person the cast gives null, and with it no record, so nothing is called.
    auto* vehicle = dynamic_cast<JovVehicle*>(&entity);
    const auto record = vehicle ? JovUtility::GetVehiclePm(entity.entityUid) : nullptr;
    if (record) show(*vehicle, *record);
}

} // namespace

PlayerMirror::PlayerMirror() {
    // First, since some of it is told by what was shown before.
    ListenToWhatHappens();
    // Each field gets a subscription of its own. A function with two fields is therefore called
    // for either, and twice if both change.
    for (const auto& [show, fields] : ofPeople) {
        for (const Field::Id field : fields) Listen(field, show);
    }
    for (const auto& [show, fields] : ofVehicles) {
        for (const Field::Id field : fields) Listen(field, show);
    }
    // An entity that spawns after its record came has missed the changes, so it is shown
    // everything once. The event carries only a uid, and one that no longer leads to an entity is
    // passed over.
    subscriptions.Listen(EventID::Actor_Initialized, this, [](int32_t uid) {
        if (JovAbstractPlayer* entity = EntityIn(JovPlayerManager::instance().GetPlayer(uid))) Show(*entity);
    });
    subscriptions.Listen(Field::FightScenePM, this, [] { ShowEverybody(); });
    subscriptions.Listen(Field::FightScenePM_aoi, this, [] { JovPlayerManager::instance().UpdatePlayersAoi(); });
    subscriptions.Follow(Field::FightPlayerPM_energy, this, [] { OnReceiveEpChange(); });
    subscriptions.Follow(Field::FightPlayerPM_moveVelocity, this, [] { OnReceiveSpeedChange(); });
    subscriptions.Follow(Field::FightPlayerPM_moveVelocityModify, this, [] { OnReceiveSpeedRateChange(); });
}

void PlayerMirror::ShowEverybody() {
    JovPlayerManager& players = JovPlayerManager::instance();
    players.SyncRemotePlayers();
    // Who sits in them must be alive by now.
    players.ForceSyncVehicle();
    // Who has just got out of a titan is as visible as that. The shooting range shows all, listed or not.
    if (!JovUtility::IsNewbieGuid()) players.UpdatePlayersAoi();
}

void PlayerMirror::Show(JovAbstractPlayer& entity) {
    // Both tables are tried for every entity, and Call passes over the one of the other kind. No
    // kind has to be known here, and an entity without a record stays untouched.
    for (const auto& subject : ofPeople) Call(subject.show, entity);
    for (const auto& subject : ofVehicles) Call(subject.show, entity);
}

void PlayerMirror::ListenToWhatHappens() {
    subscriptions.Listen(Field::FightScenePM_hit, this, [] { OnReceiveHit(*Models().FightScenePM()->hit); });
    subscriptions.Listen(Field::FightScenePM_airDropVehicleEvent, this, [] { OnAirDropVehicle(); });
    subscriptions.Listen(Field::FightPlayerPM_energy, this,
                         [] { EventManager::instance().BroadCast(EventID::EVT_SUCCESSFULLY_USE_MEDIC); });
    // The hp has two subscribers: this one for what the player feels, and OnReceiveHpChange from
    // ofPeople for the value. They rely on being called in the order in which they subscribed.
    Listen(Field::FightScenePM_remotePlayers_hp, FeelHpChange);
    // Listened to here and not listed in a table, so an action is not played again when its entity
    // is shown anew.
    Listen(Field::FightScenePM_remotePlayers_clientAction, OnRemotePlayerClientActionChanged);
    Listen(Field::FightScenePM_remotePlayers_spawnTitan, OnReceiveTitanActiveChange);
    Listen(Field::FightScenePM_remotePlayers_spawnTitan_isActive, OnReceiveTitanActiveChange);
    Listen(Field::FightScenePM_vehicles_dir, OnRecvVehicleLocalPassengers);
    // The passengers may change as a whole or by a single owner. The handler takes the change
    // itself, not the vehicle and its record, so it bypasses Listen and Call.
    for (const auto field :
         {Field::FightScenePM_vehicles_passengers_ownerUId, Field::FightScenePM_vehicles_passengers}) {
        subscriptions.Listen(field, this, [](const ProxyModelUpdateEvent& change) { OnRecvVehiclePassengers(change); });
    }
}

template<class Entity, class Record>
void PlayerMirror::Listen(ProxyModelIndex::Id field, void (*apply)(Entity&, const Record&)) {
    // The function is captured by value, since the loop variables of the constructor are gone when
    // a change comes. The entity is looked up anew for each change, so no pointer to one that has
    // left the battle is kept.
    subscriptions.Listen(field, this, [apply](const ProxyModelUpdateEvent& change) {
        if (JovAbstractPlayer* entity = ChangedEntity(change)) Call(apply, *entity);
    });
}

} // namespace varno
