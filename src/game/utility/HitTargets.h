#pragma once

// Whom a shot or a blast has met, and where.

#include "battle/entity/ShotRecords.h"
#include "core/Engine.h"
#include "engine/math/Math.h"

#include <cstdint>
#include <span>
#include <string_view>

namespace engine {
class Collider;
class GameObject;
} // namespace engine

namespace varno {
class JovCollider;
} // namespace varno

namespace varno::JovUtility {

// Adds whom the collider belongs to, unless he is listed already, dead, among filterUIds or in that team.
JovTargetContext* CollectTarget(TargetList& targets, const Ref<Collider>& collider, std::span<const int32_t> filterUIds,
                                int32_t filterTeamIndex);
void CollectTarget(TargetList& targets, const Ref<JovCollider>& collider, std::span<const int32_t> filterUIds,
                   int32_t filterTeamIndex);
// The EBodyPart of a hit collider's tag.
uint8_t getBodyPart(std::string_view tag);
bool isValidBodyPart(std::string_view tag);
// Where on the target a missile from there aims: the last of its hit parts.
Ref<GameObject> GetNearestHitTrans(Vec3 origin, int32_t targetUId);

} // namespace varno::JovUtility
