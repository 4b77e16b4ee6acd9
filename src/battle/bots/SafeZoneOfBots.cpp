/*
 * Takes the radius of the current step from the scene's table and returns the zone's centre only
 * to one who is too far from it.
 */
#include "battle/bots/SafeZoneOfBots.h"

#include "data/StaticDataManager.h"
#include "engine/physics/TerrainCollider.h"
#include "game/utility/FightMode.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno {

std::optional<Vec3> WayIntoSafeZone(Vec3 from) {
    if (!JovUtility::IsVarnoMode()) return {};
    const pb::SafeZoneStepDTO& zone = *Models().VarnoScenePM()->safeZoneStep;
    const auto& steps = Each(StaticDataManager::instance().GetFightSceneConfig()->SafeZone());
    if (zone.safezonestep() < 1 || std::cmp_greater(zone.safezonestep(), steps.size())) return {};

    // Steps count from 1, so step 1 reads entry 0.
    const auto radius = static_cast<float>(steps[static_cast<uint32_t>(zone.safezonestep() - 1)]->Radius());
    Vec3 middle(zone.safezonecenterx(), from.y, zone.safezonecentery());
    // The middle still has the asker's own height, so the distance is level. With a radius of 100,
    // nobody within 90 is sent anywhere.
    if (!(glm::distance(from, middle) > radius * 0.9f)) return {};
    if (const auto land = TerrainCollider::Active()) middle.y = land->HeightAt(middle.x, middle.z);
    return middle;
}

} // namespace varno
