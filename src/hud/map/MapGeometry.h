#pragma once

// A place on a map is measured in one of three ways:
//
//     ground          x and z of the world, in metres
//     land fraction   from (0, 0) in the south-west to (1, 1); this is what the server passes on
//     map-local       units of the canvas from the picture's lower left corner, before any zoom

#include "core/values/GlobalDefine.h"
#include "engine/ui/Rectangle.h"

#include <cmath>

namespace varno {

inline Vec2 GroundOf(Vec3 position) { return {position.x, position.z}; }
inline Vec2 LandFractionOf(Vec3 position) { return GroundOf(position) / GlobalDefine::SceneLandSize; }

// Sent in place of a land fraction, it takes a mark off the map.
inline const Vec2 WithdrawnMark{-1, -1};
inline bool IsWithdrawn(Vec2 posScale) { return posScale.x < 0 || posScale.y < 0; }

// Degrees from the north towards the east, as a yaw is.
inline float HeadingOf(Vec2 way) { return std::atan2(way.x, way.y) * engine::RadiansToDegrees; }

// Less than a unit of the canvas is not worth drawing anew.
inline bool IsVisibleStep(Vec2 from, Vec2 to) { return glm::dot(to - from, to - from) > 1; }

// The line's pivot is in the middle of its left end.
inline void StretchLine(Rectangle& line, Vec2 way) {
    line.TurnAlong(way);
    if (std::abs(line.Width() - glm::length(way)) > 1) line.SetWidth(glm::length(way));
}

} // namespace varno
