#pragma once

// The body of somebody whom this device moves, the player or one of its bots: it takes the shape of what he does, and
// deep water bears it.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/EntityStates.h"

namespace engine {
class ActorController;
}

namespace varno {

// States without a shape of their own leave it as it is.
void TakeShape(ActorController& body, EPlayerState state);

// Where `towardsHead` is up, unless he lies.
bool IsOutOfDepth(const ActorController& body, Vec3 towardsHead);
// One who swims can stand again.
bool IsAshore(const ActorController& body);
// So far water raises one who swims in this frame. It gives way slowly.
float LiftOfWater(const ActorController& body, float deltaTime);

} // namespace varno
