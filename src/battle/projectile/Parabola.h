#pragma once

// The way of something thrown: for the line that shows it to the player, and for the bots, who reckon it.

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

// Of a fiftieth of a second, after which it has another velocity.
Vec3 NextStepOfThrow(Vec3& velocity, float drag);

// In which direction it meets that place, with the flatter of two bows. What is out of reach gets the widest.
Vec3 AimOfThrow(Vec3 from, Vec3 to, float speed, float drag);

} // namespace varno
