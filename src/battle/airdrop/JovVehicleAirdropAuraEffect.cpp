/*
 * Places a marker for a vehicle and lets it remove itself. Create puts a clone of the prefab under
 * a new object, notes the vehicle's uid and subscribes to changes of vehicle state. Each change
 * reads that vehicle's record again, and destroys the object once the state is no longer one of
 * the three that count as waiting. IsOver compares uids over the components found.
 */
#include "battle/airdrop/JovVehicleAirdropAuraEffect.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/resource/ResourceManager.h"
#include "engine/object/Objects.h"
#include "game/utility/Fighters.h"
#include "protocol/EntityStates.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovVehicleAirdropAuraEffect, Component) {}

Ref<JovVehicleAirdropAuraEffect> JovVehicleAirdropAuraEffect::Create(const JovAbstractPlayer& entity, Vec3 placePos,
                                                                     std::string_view auraPrefabPath) {
    if (!entity.IsVehicle()) return {};
    const Shared<const GameObject> prefab = ResourceManager::instance().GetPrefab(auraPrefabPath);
    if (!prefab) return {};
    GameObject& object = GameObject::Create("aura");
    object.SetPosition(placePos);
    prefab->Clone(&object).SetPosition(placePos);

    auto& aura = object.Add<JovVehicleAirdropAuraEffect>();
    aura.vehicleUid = entity.entityUid;
    // The uid is set before this, since the handler finds its record by it.
    aura.subscriptions.Follow(ProxyModelIndex::FightScenePM_vehicles_vehicleState, &aura,
                              &JovVehicleAirdropAuraEffect::OnVehicleStateChanged);
    return &aura;
}

bool JovVehicleAirdropAuraEffect::IsOver(const JovAbstractPlayer& entity) {
    return std::ranges::any_of(Objects::FindAll<JovVehicleAirdropAuraEffect>(),
                               [&](const auto& aura) { return aura->vehicleUid == entity.entityUid; });
}

void JovVehicleAirdropAuraEffect::OnVehicleStateChanged() {
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(vehicleUid);
    // Without a record the state is unknown, so the marker stays until a later change.
    if (!record) return;
    const int32_t state = record->vehicleState;
    const bool waits =
        state == E_VEHICLE_ST_NOT_DRIVEN || state == E_VEHICLE_ST_NOT_SPAWNED || state == E_VEHICLE_ST_AIRDROP;
    if (!waits) Object().Destroy();
}

} // namespace varno
