#pragma once

// What the marks ask about somebody before they show him.

#include "core/Engine.h"

namespace varno {

class JovAbstractPlayer;

namespace Sighting {

// None unless he has a handle, an entity and a body.
Ref<JovAbstractPlayer> Embodied(int32_t uid);
// In the host's area of interest.
bool IsNear(int32_t uid);

} // namespace Sighting

} // namespace varno
