/*
 * Builds entities from a SpawnContext and enters them in the manager's tables. Both ways in first
 * look the uid up, then spawn the entity, wrap it in a handle, copy the starting values, and only
 * then broadcast Actor_Initialized, so that listeners find a complete handle by its uid. Persons
 * go through Enrol for names, teams and short ids; vehicles go straight into the table, and titans
 * get further values in SetUpTitan.
 */
#include "battle/player/JovPlayerManager.h"

#include "battle/actor/JovEffectBodyPart.h"
#include "battle/actor/TFTitanShowReplaceMaterials.h"
#include "battle/entity/EntityAttachableData.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovLocalPlayer.h"
#include "battle/player/JovRemotePlayer.h"
#include "battle/vehicle/JovVehicle.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/sound/footsteps/TitanFootsteps.h"

#include "battle_generated.h"

namespace varno {

namespace {

template<class Entity> Ref<JovAbstractPlayer> SpawnEntity(const SpawnContext& ctx) {
    // This lives on the stack, so the pointer to it is good only until SpawnEX returns.
    const EntityAttachableData data{.rid = ctx.rid, .bodyModules = ctx.bodyModules, .weaponModules = ctx.weaponModules};
    return JovEntityManager::instance().SpawnEX<Entity>(ctx.resPath, ctx.uid, ctx.spawnPosition, ctx.spawnViewDir,
                                                        &data);
}

// What the server tells nobody but himself.
void SetHostValues(JovAbstractEntityDataSheet& data) {
    const Shared<FightPlayerPM> model = Models().FightPlayerPM();
    data.Ep = model->energy;
    data.SetBaseRunVelocity(model->moveVelocity);
    // Multiplies all base speeds of the data sheet, not just the run.
    data.SpeedRate = model->moveVelocityModify;
    data.MaxEp = Row(StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData())->CMaxEnergy();
}

void SetStartingValues(JovAbstractPlayer& person, const SpawnContext& ctx) {
    person.WeakPoints = ctx.weakPoints;
    person.entityData().Hp = ctx.hp;
    person.entityData().MaxHp = ctx.maxHp;
    if (person.IsLocalPlayer()) {
        SetHostValues(person.entityData());
    } else if (person.entityHandler()) {
        // The figure may be missing, and then the client action is dropped.
        person.entityHandler()->SetClientAction(static_cast<int8_t>(ctx.clientAction));
    }
    person.SetPlayerState(static_cast<EPlayerState>(ctx.entityState));
    person.gameState = ctx.gameState;
    // The cast is unchecked: whatever SpawnPlayer builds must have an activity derived from
    // JovBasePlayerActivity.
    static_cast<JovBasePlayerActivity&>(person.entityActivity()).SetMotionState(ctx.motionState);
}

void TintAsEnemy(const JovAbstractPlayer& person) {
    // The effect part is optional; a figure without one stays untinted.
    if (const Ref<JovEffectBodyPart> rim = person.cachedTrans()->GetBelow<JovEffectBodyPart>()) rim->SetTitanEnemy();
}

// Needs titan.Owner, so it must run after SpawnVehicle has made the handle.
void SetUpTitan(JovAbstractPlayer& titan, const SpawnContext& ctx) {
    titan.WeakPoints = ctx.weakPoints;
    titan.entityData().Shield = ctx.shield;
    titan.entityData().MaxShield = ctx.maxShield;
    if (const auto steps = titan.cachedTrans()->Get<TitanFootsteps>()) steps->SetPlayer(titan);
    if (JovUtility::IsTitanMode()) {
        // The handle was made with both flags false. In titan matches they follow the master,
        // while IsHostTeam() stays false, so the titan never joins the team list.
        titan.Owner->isHost = ctx.masterUid == JovUtility::GetHostPlayerId();
        titan.Owner->IsHostTeamReal = JovUtility::IsHostTeam(ctx.masterUid);
        const auto enemysColours = titan.cachedTrans()->Get<TFTitanShowReplaceMaterials>();
        if (!titan.Owner->IsHostTeamReal && enemysColours) enemysColours->ChangeMaterial();
    }
    // Most wait unseen until they are called or dropped.
    titan.SetInAOI(std::ranges::count(*Models().FightScenePM()->aoi, ctx.uid) > 0);
}

} // namespace

Ref<JovPlayerHandle> JovPlayerManager::SpawnPlayer(const SpawnContext& ctx) {
    if (const Ref<JovPlayerHandle> known = GetPlayer(ctx.uid)) return known;
    const bool isHost = ctx.entityType == e_ActorType::e_local_player;
    // There is one host: a second request, even with another uid, gets the first one back.
    if (isHost && m_hostPlayer) return m_hostPlayer;
    // Any other actor type is refused before anything is built.
    if (!isHost && ctx.entityType != e_ActorType::e_remote_player) return {};
    const Ref<JovAbstractPlayer> person = isHost ? SpawnEntity<JovLocalPlayer>(ctx) : SpawnEntity<JovRemotePlayer>(ctx);
    if (!person) return {};

    const bool inTeam = JovUtility::IsHostTeam(ctx.uid);
    Enrol(std::make_unique<JovPlayerHandle>(*person, isHost, inTeam), ctx);
    SetStartingValues(*person, ctx);
    EventManager::instance().BroadCast(EventID::Actor_Initialized, ctx.uid);
    if (!inTeam && JovUtility::IsTitanMode()) TintAsEnemy(*person);
    // The handle's constructor set Owner, and the table now owns the handle.
    return person->Owner;
}

Ref<JovPlayerHandle> JovPlayerManager::SpawnVehicle(const SpawnContext& ctx) {
    if (const Ref<JovPlayerHandle> known = GetPlayer(ctx.uid)) return known;
    const Ref<JovAbstractPlayer> vehicle = SpawnEntity<JovVehicle>(ctx);
    if (!vehicle) return {};

    vehicle->SetVehicleState(static_cast<EVehicleState>(ctx.entityState));
    // Without Enrol a vehicle's handle has no name, nation or short id.
    m_entityTable.Add(ctx.uid, std::make_unique<JovPlayerHandle>(*vehicle, false, false));
    JovAbstractEntityDataSheet& data = vehicle->entityData();
    data.Hp = ctx.hp;
    data.MaxHp = ctx.maxHp;
    data.SetBaseRunVelocity(ctx.maxSpeed);
    if (ctx.entityType == e_ActorType::e_actor_robot01) SetUpTitan(*vehicle, ctx);
    EventManager::instance().BroadCast(EventID::Actor_Initialized, ctx.uid);
    return vehicle->Owner;
}

void JovPlayerManager::Enrol(std::unique_ptr<JovPlayerHandle> handle, const SpawnContext& ctx) {
    handle->name = ctx.name;
    handle->nation = ctx.nation;
    // The host is kept apart, which is why the team list lacks him even though he is in the team.
    if (handle->isHost) {
        m_hostPlayer = handle.get();
    } else if (handle->IsHostTeam()) {
        m_teamPlayerList.push_back(handle.get());
    }
    // 0 means no short id. If the id is taken, Add fails, the first holder keeps it and this
    // entity's entityOid is left alone.
    if (ctx.objID != 0 && m_objID2UId.Add(ctx.objID, ctx.uid)) handle->playerEntity()->entityOid = ctx.objID;
    // The move comes last, as the lines above still use the handle. The Refs taken from it stay
    // good, because the object itself does not move.
    m_entityTable.Add(ctx.uid, std::move(handle));
}

} // namespace varno
