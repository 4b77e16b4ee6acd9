#pragma once

// How the compass stands, for the marks on it. Its middle spans the half circle ahead; what lies behind is crowded into
// a short strip on either side.

#include "core/values/AngleUtility.h"
#include "hud/map/MapGeometry.h"

namespace varno {

struct DirectionRoolContext final : Trackable {
    // From the middle. What is straight behind is at the left end.
    float OffsetOfHeading(float heading) const {
        const float angle = AngleUtility::RestrictAngle_NP180(heading - dir);
        if (std::abs(angle) < 90) return midWidth * angle / 180;
        return std::copysign(midWidth / 2 + sideWidth * engine::InverseLerp(90, 180, std::abs(angle)), angle);
    }
    float OffsetOfPlace(Vec2 posScale) const {
        const Vec2 way = posScale * GlobalDefine::SceneLandSize - GroundOf(centerPos);
        return way == Vec2(0) ? 0 : OffsetOfHeading(HeadingOf(way));
    }

    float dir = 0; // the camera's yaw
    Vec3 centerPos{};
    float midWidth = 0, sideWidth = 0;
};

} // namespace varno
