#pragma once

#include "core/Engine.h"
#include "engine/math/Math.h"

// Finds the ground for what comes down from the sky.
namespace varno::CommonUtility {

// The point on the ground, or on the water, below a position. The search starts `offset` below it.
Vec3 GetTerrainPosition(Vec3 position, float offset);

// The same for titans, which stand on nothing but the ground itself.
Vec3 GetTitanTerrainPosition(Vec3 position);

} // namespace varno::CommonUtility
