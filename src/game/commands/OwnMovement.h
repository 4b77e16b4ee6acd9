#pragma once

// What the server is told of a body that this device moves.

#include "engine/math/Math.h"

namespace varno {

class JovAbstractPlayer;
class JovUserCommand;

// Velocity, rotation, view and posture as they are now. Of what is no person, nothing.
void BuildLocalPlayerMovementCommand(JovAbstractPlayer& player, JovUserCommand& command);
// Who has not jumped yet is where the plane is.
engine::Vec3 PositionToUpload(const JovAbstractPlayer& player);

} // namespace varno
