#include "battle/player/PlayerMirror.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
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
#include "data/StaticDataManager.h"
#include "game/clock/JovFrameSync.h"
#include "game/utility/Fighters.h"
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

JovAbstractPlayer* EntityIn(const Ref<JovPlayerHandle>& handle) {
    return handle ? handle->playerEntity().Get() : nullptr;
}

JovAbstractPlayer* ChangedEntity(const ProxyModelUpdateEvent& change) {
    return change.curs.empty() ? nullptr : EntityIn(JovPlayerManager::instance().GetPlayer(change.curs[0]));
}

JovBasePlayerActivity& ActivityOfPerson(JovAbstractPlayer& person) {
    return static_cast<JovBasePlayerActivity&>(person.entityActivity());
}

// ---- The host

void OnReceiveEpChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (!host) return;
    const int32_t energy = Models().FightPlayerPM()->energy;
    host->entityData().Ep = energy;
    EventManager::instance().BroadCast(EventID::EVT_SUCCESSFULLY_USE_MEDIC);
    EventManager::instance().BroadCast(EventID::Actor_Ep_Update, host->entityUid, energy);
}

void CatchUpWithEnergy() {
    const JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (host && host->entityData().Ep != Models().FightPlayerPM()->energy) OnReceiveEpChange();
}

void OnReceiveSpeedChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (host) host->entityData().SetBaseRunVelocity(Models().FightPlayerPM()->moveVelocity);
}

void OnReceiveSpeedRateChange() {
    JovAbstractPlayer* host = EntityIn(JovPlayerManager::instance().HostPlayer());
    if (host) host->entityData().SpeedRate = Models().FightPlayerPM()->moveVelocityModify;
}

void FeelHpChange(JovAbstractPlayer& host, const RemoteFightPlayerPM& model) {
    constexpr int32_t mostBorneInSilence = 200;
    const int32_t before = host.entityData().Hp;
    if (model.hp >= before) return EventManager::instance().BroadCast(EventID::EVT_SUCCESSFULLY_USE_MEDIC);

    ScreenEffectCamera::instance().PlayBloodEffect();
    if (before - model.hp > mostBorneInSilence) {
        BattleSoundClipPreload::instance().PlayHurtSE(StaticDataManager::instance().getAgent(model.rid)->Gender() == 0);
    }
    if (model.hp <= 0) host.entityTargeting().Clear();
}

// ---- People

void OnReceiveHpChange(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (person.IsLocalPlayer()) FeelHpChange(person, model);
    person.entityData().Hp = model.hp;
    EventManager::instance().BroadCast(EventID::Actor_Hp_Update, model.uid, model.hp);
}

void OnReceiveMaxHpChange(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.entityData().MaxHp = model.maxHp;
    EventManager::instance().BroadCast(EventID::Actor_MaxHp_Update, model.uid, model.maxHp);
}

void OnReceiveTitanActiveChange(const ProxyModelUpdateEvent& change) {
    const Shared<RemoteFightPlayerPM> model = change.curs.empty() ? nullptr : JovUtility::GetPlayerPm(change.curs[0]);
    if (!model) return;
    const Shared<TitanPM> titan = model->spawnTitan;
    EventManager::instance().BroadCast(EventID::Actor_Titan_DriveState_Update, model->uid, titan->uid, titan->isActive);
}

void OnRemotePlayerGameStatusChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.gameState = model.gameStatus != 0 ? E_PLAYER_GS_IN_GAME : E_PLAYER_GS_NOT_SPAWNED;
}

// Snapshots bring the postures, and the battle's world sees to life and death.
void OnRemotePlayerStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (model.playerState == E_PLAYER_ST_SWIM) ActivityOfPerson(person).Swim();
}

// The host's are an echo of what he did a while ago.
void OnRemotePlayerMotionStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (!person.IsLocalPlayer()) ActivityOfPerson(person).SetMotionState(model.playerMotionState);
}

void OnRemotePlayerClientActionChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (person.entityHandler()) person.entityHandler()->SetClientAction(static_cast<int8_t>(model.clientAction));
}

void OnRemotePlayerSupervisorChanged(JovAbstractPlayer& bot, const RemoteFightPlayerPM& model) {
    const JovAbstractPlayer* supervisor = EntityIn(JovPlayerManager::instance().GetPlayerByObjID(model.supervisor));
    if (supervisor) bot.SetSyncState(supervisor->IsLocalPlayer() ? e_Local_Entity : e_Remote_Entity);
}

void OnRemotePlayerVolumeChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    person.actionVolume = model.footstep_VolumeModifier;
}

// ---- Vehicles and titans

void OnEnititySyncStateChanged(JovVehicle& vehicle, const FightVehiclePM& model) {
    const Ref<JovPlayerHandle> owner = JovPlayerManager::instance().GetPlayer(model.recentOwnerUId);
    if (owner) vehicle.SetSyncState(owner->isLocal() ? e_Local_Entity : e_Remote_Entity);
}

void OnRemoteVehicleStateChanged(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.SetVehicleState(static_cast<EVehicleState>(model.vehicleState));
}

void OnRemoteVehicleHpChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().Hp = model.hp;
    const bool burns = static_cast<float>(model.hp) < static_cast<float>(model.max_hp + model.maxHpAdd) * 0.2f;
    vehicle.activity().BurningCar(burns && vehicle.vehicleState() != E_VEHICLE_ST_DSTROYED);
    EventManager::instance().BroadCast(EventID::Vehicle_Hp_Update, model.uid, model.hp);
}

void OnRemoteVehicleMaxHpChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    const int32_t most = model.max_hp + model.maxHpAdd;
    vehicle.entityData().MaxHp = most;
    EventManager::instance().BroadCast(EventID::Vehicle_MaxHp_Update, model.uid, most);
}

void OnRemoteVehicleShieldChange(JovVehicle& vehicle, const FightVehiclePM& model) {
    vehicle.entityData().Shield = model.shield;
    EventManager::instance().BroadCast(EventID::Vehicle_Shield_Update, model.uid, model.shield);
}

void OnRemoteVehicleMaxShieldChange(JovVehicle& vehicle, const FightVehiclePM& model) {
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

} // namespace

PlayerMirror::PlayerMirror() {
    subscriptions.Listen(Field::FightScenePM_aoi, this, [] { JovPlayerManager::instance().UpdatePlayersAoi(); });
    subscriptions.Listen(Field::FightScenePM_hit, this, [] { OnReceiveHit(*Models().FightScenePM()->hit); });
    subscriptions.Listen(Field::FightScenePM_airDropVehicleEvent, this, [] { OnAirDropVehicle(); });
    ListenToHost();
    ListenToPeople();
    ListenToVehicles();
}

void PlayerMirror::ListenToHost() {
    subscriptions.Listen(Field::FightPlayerPM, this, [] { CatchUpWithEnergy(); });
    subscriptions.Listen(Field::FightPlayerPM_energy, this, [] { OnReceiveEpChange(); });
    subscriptions.Listen(Field::FightPlayerPM_moveVelocity, this, [] { OnReceiveSpeedChange(); });
    subscriptions.Listen(Field::FightPlayerPM_moveVelocityModify, this, [] { OnReceiveSpeedRateChange(); });
}

void PlayerMirror::ListenToPeople() {
    Listen(Field::FightScenePM_remotePlayers_hp, OnReceiveHpChange);
    Listen(Field::FightScenePM_remotePlayers_maxHp, OnReceiveMaxHpChange);
    Listen(Field::FightScenePM_remotePlayers_gameStatus, OnRemotePlayerGameStatusChanged);
    Listen(Field::FightScenePM_remotePlayers_playerState, OnRemotePlayerStateChanged);
    Listen(Field::FightScenePM_remotePlayers_playerMotionState, OnRemotePlayerMotionStateChanged);
    Listen(Field::FightScenePM_remotePlayers_clientAction, OnRemotePlayerClientActionChanged);
    Listen(Field::FightScenePM_remotePlayers_supervisor, OnRemotePlayerSupervisorChanged);
    Listen(Field::FightScenePM_remotePlayers_footstep_VolumeModifier, OnRemotePlayerVolumeChanged);

    const auto onTitan = [](const ProxyModelUpdateEvent& change) { OnReceiveTitanActiveChange(change); };
    subscriptions.Listen(Field::FightScenePM_remotePlayers_spawnTitan, this, onTitan);
    subscriptions.Listen(Field::FightScenePM_remotePlayers_spawnTitan_isActive, this, onTitan);
}

void PlayerMirror::ListenToVehicles() {
    Listen(Field::FightScenePM_vehicles_recentOwnerUId, OnEnititySyncStateChanged);
    Listen(Field::FightScenePM_vehicles_vehicleState, OnRemoteVehicleStateChanged);
    Listen(Field::FightScenePM_vehicles_hp, OnRemoteVehicleHpChange);
    Listen(Field::FightScenePM_vehicles_max_hp, OnRemoteVehicleMaxHpChange);
    Listen(Field::FightScenePM_vehicles_maxHpAdd, OnRemoteVehicleMaxHpChange);
    Listen(Field::FightScenePM_vehicles_shield, OnRemoteVehicleShieldChange);
    Listen(Field::FightScenePM_vehicles_max_shield, OnRemoteVehicleMaxShieldChange);
    Listen(Field::FightScenePM_vehicles_maxShieldAdd, OnRemoteVehicleMaxShieldChange);
    Listen(Field::FightScenePM_vehicles_moveVelocity, OnRemoteVehicleSpeedChange);
    Listen(Field::FightScenePM_vehicles_moveVelocityModify, OnRemoteVehicleSpeedRateChange);

    Listen(
        Field::FightScenePM_vehicles_dir,
        +[](JovVehicle& vehicle, const FightVehiclePM&) { OnRecvVehicleLocalPassengers(vehicle); });
    for (const auto field :
         {Field::FightScenePM_vehicles_passengers_ownerUId, Field::FightScenePM_vehicles_passengers}) {
        subscriptions.Listen(field, this, [](const ProxyModelUpdateEvent& change) { OnRecvVehiclePassengers(change); });
    }
}

void PlayerMirror::Listen(Field::Id field, void (*apply)(JovAbstractPlayer&, const RemoteFightPlayerPM&)) {
    subscriptions.Listen(field, this, [apply](const ProxyModelUpdateEvent& change) {
        JovAbstractPlayer* person = ChangedEntity(change);
        if (!person || person->IsVehicle()) return;
        if (const Shared<RemoteFightPlayerPM> model = JovUtility::GetPlayerPm(change.curs[0])) apply(*person, *model);
    });
}

void PlayerMirror::Listen(Field::Id field, void (*apply)(JovVehicle&, const FightVehiclePM&)) {
    subscriptions.Listen(field, this, [apply](const ProxyModelUpdateEvent& change) {
        auto* vehicle = dynamic_cast<JovVehicle*>(ChangedEntity(change));
        if (!vehicle) return;
        if (const Shared<FightVehiclePM> model = JovUtility::GetVehiclePm(change.curs[0])) apply(*vehicle, *model);
    });
}

void PlayerMirror::CatchUp(JovVehicle& vehicle, const FightVehiclePM& model) {
    // One that was driven on meanwhile, on this device, is nearer to the truth than the server.
    if (vehicle.syncState() != e_Local_Entity) vehicle.activity().RefreshPos();
    SeatPassengers(vehicle, model);
    OnEnititySyncStateChanged(vehicle, model);
    OnRemoteVehicleStateChanged(vehicle, model);
    OnRemoteVehicleMaxHpChange(vehicle, model);
    OnRemoteVehicleHpChange(vehicle, model);
    OnRemoteVehicleMaxShieldChange(vehicle, model);
    OnRemoteVehicleShieldChange(vehicle, model);
    OnRemoteVehicleSpeedChange(vehicle, model);
}

void PlayerMirror::CatchUp(JovAbstractPlayer& person, const RemoteFightPlayerPM& model) {
    if (person.IsVehicle()) return;
    JovBasePlayerActivity& activity = ActivityOfPerson(person);
    OnRemotePlayerGameStatusChanged(person, model);
    if (model.maxHp != person.entityData().MaxHp) OnReceiveMaxHpChange(person, model);
    if (model.hp != person.entityData().Hp) OnReceiveHpChange(person, model);

    // Who has died or come back meanwhile must also look it. The host's rebirth is part of his rejoining.
    const bool wasDead = person.playerState() == E_PLAYER_ST_DEAD, isDead = model.playerState == E_PLAYER_ST_DEAD;
    if (isDead && !wasDead) activity.Suicide();
    if (wasDead && !isDead && !person.IsLocalPlayer()) activity.Reborn();
    person.SetPlayerState(static_cast<EPlayerState>(model.playerState));

    activity.SetMotionState(model.playerMotionState);
    if (!person.IsLocalPlayer()) OnRemotePlayerClientActionChanged(person, model);
    // No bot is run while the battle still loads.
    if (JovFrameSync::instance().isStarted()) OnRemotePlayerSupervisorChanged(person, model);
}

} // namespace varno
