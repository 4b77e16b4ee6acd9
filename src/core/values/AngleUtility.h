#pragma once

// Angles in degrees, brought into the range that somebody can work with.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <algorithm>

namespace varno::AngleUtility {

// Into [0, 360).
inline float RestrictAngle_0_360(float angle) { return Repeat(angle, 360); }
inline Vec3 RestrictEulerAngles_0_360(Vec3 angles) {
    return {RestrictAngle_0_360(angles.x), RestrictAngle_0_360(angles.y), RestrictAngle_0_360(angles.z)};
}

// Into [-180, 180).
inline float RestrictAngle_NP180(float angle) { return Repeat(angle + 180, 360) - 180; }

// Between two bounds, from the first one upwards. Across 180 the result goes on beyond it: 170 to -170 is 170 to 190.
inline float RestrictAngleBetween(float angle, float bound1, float bound2) {
    const float lowest = RestrictAngle_NP180(bound1);
    float highest = RestrictAngle_NP180(bound2);
    if (highest < lowest) highest += 360;
    angle = RestrictAngle_NP180(angle);
    if (angle < lowest && angle + 360 <= highest) angle += 360;
    return std::clamp(angle, lowest, highest);
}

} // namespace varno::AngleUtility
