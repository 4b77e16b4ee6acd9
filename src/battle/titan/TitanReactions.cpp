#include "battle/titan/TitanReactions.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/airdrop/JovVehicleAirdropAuraEffect.h"
#include "battle/entity/ShotRecords.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/player/SpawnContext.h"
#include "battle/titan/JovSequence.h"
#include "battle/vehicle/JovVehicle.h"
#include "battle/vehicle/JovVehicleActivity.h"
#include "battle/vehicle/JovVehicleWeaponModule.h"
#include "core/events/EventManager.h"
#include "core/objects/LayerMaskCache.h"
#include "core/values/GlobalDefine.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "engine/physics/Physics.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

#include <cmath>

namespace varno {

namespace {

void Mark(const JovAbstractPlayer& titan, Vec3 ground) {
    EventManager::instance().BroadCast(EventID::BattleMap_AirDrop_Draw, titan.entityUid,
                                       Vec2(ground.x, ground.z) / GlobalDefine::SceneLandSize, true);
    JovVehicleAirdropAuraEffect::Create(
        titan, ground, TextOf(StaticDataManager::instance().GetFightSceneConfig()->VehicleAirdropAuraPath()));
}

} // namespace

SpawnContext SpawnContextOfTitan(const FightVehiclePM& record) {
    const Row row = StaticDataManager::instance().TryGetTFTitan(record.rid);
    SpawnContext ctx{.rid = record.rid,
                     .resPath = std::string(TextOf(Row(row->Res())->GamePrefab())),
                     .uid = record.uid,
                     .hp = record.hp,
                     .maxHp = record.max_hp + record.maxHpAdd,
                     .entityType = e_ActorType::e_actor_robot01,
                     .shield = record.shield,
                     .maxShield = record.max_shield + record.maxShieldAdd,
                     .maxSpeed = record.moveVelocity,
                     .masterUid = JovUtility::GetVehicleDriver(record.uid)};
    for (const auto& [slot, weapon] : record.weaponSlot) ctx.weaponModules.Add(slot, weapon->rid);
    for (const auto part : Each(Row(row->Weakness())->WeaknessIndex())) ctx.weakPoints.push_back(EBodyPart(part));
    return ctx;
}

// ---- Its pilot

void TitanVehiclePassengers(JovVehicle& titan, const FightVehiclePM& record, JovAbstractPlayer* pilot) {
    JovSequence& sequence = JovSequence::instance();
    if (!pilot) {
        sequence.BreakOff(titan);
        const Ref<JovAbstractPlayer> driver = titan.playerController()->Owner();
        if (!driver) return;
        driver->SetInAOI(titan.InAOI());
        return sequence.SyncPlaySpawnExplosion(*driver, titan, driver->IsLocalPlayer());
    }
    titan.activity().RefreshPos();
    // One that stands there already would push him away.
    if (record.pos && JovUtility::IsTitanMode()) pilot->entityActivity().SetEntityPosition(*record.pos);
    titan.SetInAOI(pilot->InAOI());
    sequence.PlaySpawnTitan(*pilot, titan, pilot->IsLocalPlayer());
}

void CatchUpWithTitan(JovVehicle& titan, const FightVehiclePM& record) {
    const Ref<JovPlayerHandle> handle = JovPlayerManager::instance().GetPlayer(record.driverUId);
    const Ref<JovAbstractPlayer> pilot = handle ? handle->playerEntity() : nullptr;
    if (titan.playerController()->Owner() != pilot || !pilot) TitanVehiclePassengers(titan, record, nullptr);
    if (!pilot) return;
    if (!titan.playerController()->Owner()) titan.activity().RefreshPos();
    titan.SetSyncState(handle->isLocal() ? e_Local_Entity : e_Remote_Entity);
    JovSequence::instance().SyncPlaySpawnTitan(*pilot, titan, pilot->IsLocalPlayer());
    JovUtility::ChangeWeaponAndDeployLocally(titan, record.activeWeapon);
}

// ---- From the sky

void OnAirDropVehicle() {
    const Shared<const pb::AirDropVehicleEventDTO> drop = Models().FightScenePM()->airDropVehicleEvent;
    JovVehicle* vehicle = JovVehicle::Of(JovPlayerManager::instance().GetPlayer(drop->vehicleuid()));
    if (!vehicle || !JovUtility::GetVehiclePm(drop->vehicleuid())) return;
    if (!std::isfinite(drop->x() + drop->y() + drop->z() + drop->landed_y())) {
        return Log::Error("a titan from the sky has no place");
    }
    vehicle->activity().RefreshPos();
    vehicle->activity().SetEntityPosition({drop->x(), drop->y(), drop->z()});
    Mark(*vehicle, {drop->x(), drop->landed_y(), drop->z()});
}

void SpawnAuraEffect(JovVehicle& titan, const FightVehiclePM& record) {
    const bool waits = record.vehicleState == E_VEHICLE_ST_NOT_DRIVEN || record.vehicleState == E_VEHICLE_ST_AIRDROP;
    if (titan.entityType() != E_ENT_TYPE_TITAN || JovUtility::IsTitanMode() || record.driveAmount != 0 || !waits)
        return;
    if (JovVehicleAirdropAuraEffect::IsOver(titan)) return;
    const Vec3 place = titan.cachedTrans()->Position();
    const std::optional<Hit> ground = Physics::CastRay(place + Up * 2.0f, -Up, Physics::Endless,
                                                       LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct));
    Mark(titan, ground ? ground->point : place);
}

} // namespace varno
