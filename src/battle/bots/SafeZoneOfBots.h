#pragma once

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <optional>

namespace varno {

// The middle of the safe zone, for one who stands outside of it or near its rim. None for all others, and while there
// is no zone.
std::optional<Vec3> WayIntoSafeZone(Vec3 from);

} // namespace varno
