/*
 * Casts a ray straight down and sets a position's height to the point it hits, keeping x and z.
 * The two public functions differ only in where the ray starts, how long it is and which layers it
 * can hit.
 */
#include "battle/item/loot/CommonUtility.h"

#include "core/objects/LayerMaskCache.h"
#include "core/values/BattleTuning.h"
#include "data/StaticDataManager.h"
#include "engine/physics/Physics.h"

#include "battle_generated.h"

namespace varno::CommonUtility {

namespace {

Vec3 GroundBelow(Vec3 position, Vec3 start, float length, uint32_t layers) {
    if (std::optional<Hit> hit = Physics::CastRay(start, {0, -1, 0}, length, layers)) position.y = hit->point.y;
    // This comes after the ray, so a hit below c_swim_height is raised to it. With no hit the
    // position keeps its own height, if that is not lower.
    position.y = std::max(position.y, JovUtility::c_swim_height);
    return position;
}

} // namespace

Vec3 GetTerrainPosition(Vec3 position, float offset) {
    auto length = static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->ParachutingHeight());
    // Only the ray starts lower, not the position returned on a miss. From the parachuting height
    // with offset 3, the ray ends at y = -3.
    return GroundBelow(position, position - Vec3(0, offset, 0), length,
                       LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct));
}

Vec3 GetTitanTerrainPosition(Vec3 position) {
    return GroundBelow(position, position, 2000, JovUtility::c_environment_layer_filiter);
}

} // namespace varno::CommonUtility
