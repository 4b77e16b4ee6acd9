/*
 * Shows a person on the line through his last two snapshots, at a time that Pass moves on and Hear
 * sets back. Step goes part of the way to that point, or lets him coast when snapshots are
 * overdue. Start begins anew from a single place.
 */
#include "battle/movement/Glide.h"

#include "protocol/Quantisers.h"

#include <algorithm>

namespace varno {

void Glide::Start(Vec3 position, float tickSeconds) {
    tick = tickSeconds;
    newest = position;
    pace = Vec3(0);
    ahead = 0;
}

void Glide::Hear(Vec3 position, int32_t ticks) {
    const float between = static_cast<float>(ticks) * tick;
    pace = (position - newest) / between;
    // Nothing moves that fast: he was put there.
    if (glm::length(pace) > compressed_linear_velocity::max_magnitude) pace = Vec3(0);
    newest = position;
    // With a tick of 0.03 s, being 0.01 s ahead and hearing of one tick gives -0.02, a point
    // shortly before the newest.
    ahead = std::clamp(ahead - between, -2 * tick, 0.0f);
}

Vec3 Glide::Step(Vec3 from, Vec3& velocity, float deltaTime) const {
    const float share = Share(deltaTime);
    const bool overdue = ahead > std::max(2 * tick, deltaTime);
    if (!overdue) return Lerp(from, newest + pace * ahead, share);

    constexpr float shortestStep = 0.1f;
    const Vec3 step = velocity * deltaTime;
    velocity *= Vec3(1 - share, 1, 1 - share);
    return glm::length(step) > shortestStep ? from + step : from;
}

} // namespace varno
