#pragma once

// The plane's way over the ground, and where one leaves it for a target. All in metres.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <optional>
#include <span>

namespace varno {

struct FlightRoute {
    // How far to either side a parachute carries.
    static constexpr float s_parachute_range = 1000;

    FlightRoute() = default;
    FlightRoute(Vec2 from, Vec2 to, Vec2 forcedJump);

    Vec2 At(float distance) const { return start + dir * distance; }
    // From the start. For a target behind the start it is at once.
    float JumpDistance(Vec2 target, float flown) const;
    // One of the spots that are worth the glide, the same for all who have the same seed.
    std::optional<Vec2> Recommend(std::span<const Vec2> spots, uint64_t seed) const;

    Vec2 start{}, end{}, dir{};
    float lastJumpDistance = 0;
};

} // namespace varno
