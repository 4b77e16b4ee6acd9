/*
 * Measures targets by their distance along the flight and beside it, to find where to jump and
 * which spots are worth proposing.
 */
#include "hud/map/parachute/FlightRoute.h"

#include <algorithm>
#include <vector>

namespace varno {

FlightRoute::FlightRoute(Vec2 from, Vec2 to, Vec2 forcedJump)
    : start(from), end(to), dir(engine::Normalize(to - from)) {
    constexpr float s_force_jump = 200; // before everybody is thrown out
    // A forced jump 3000 m from the start gives 2800.
    lastJumpDistance = glm::distance(from, forcedJump) - s_force_jump;
}

float FlightRoute::JumpDistance(Vec2 target, float flown) const {
    constexpr float s_world_min_threhold = 10;
    const float along = glm::dot(target - start, dir);
    // With a limit of 2800, a target 3500 m along gives 2800. One behind gives 390 after 400 m.
    return std::min(along < 0 ? flown - s_world_min_threhold : along, lastJumpDistance);
}

std::optional<Vec2> FlightRoute::Recommend(std::span<const Vec2> spots, uint64_t seed) const {
    // Not right under the plane, where everybody lands, and with time to decide.
    constexpr float s_parachute_min = 100, s_begin_range = 1500;
    std::vector<Vec2> candidates;
    for (const Vec2& spot : spots) {
        const float along = glm::dot(spot - start, dir);
        const float aside = glm::distance(spot, At(along));
        if (glm::distance(spot, start) < s_begin_range || along < 0 || along > lastJumpDistance) continue;
        if (aside > s_parachute_min && aside < s_parachute_range) candidates.push_back(spot);
    }
    if (candidates.empty()) return {};
    // Seed 28 with five candidates takes index 3, so the spots must come in the same order
    // everywhere.
    return candidates[seed % candidates.size()];
}

} // namespace varno
