/*
 * Flies a throw in fixed steps under gravity and drag, and finds the pitch that reaches a place by
 * halving a range of angles, with a trial flight of those same steps for each.
 */
#include "battle/projectile/Parabola.h"

#include "engine/physics/Physics.h"

namespace varno {

Vec3 NextStepOfThrow(Vec3& velocity, float drag) {
    constexpr float seconds = 0.02f;
    velocity += (Physics::Gravity() - velocity * drag) * seconds;
    return velocity * seconds;
}

Vec3 AimOfThrow(Vec3 from, Vec3 to, float speed, float drag) {
    constexpr float steepest = 45, lowest = -200;
    constexpr int32_t attempts = 10;
    const Vec3 way = to - from, ahead = Normalize(ProjectOnPlane(way, Up));
    const float distance = glm::dot(way, ahead);
    const auto aimAt = [&](float pitch) {
        return ahead * std::cos(glm::radians(pitch)) + Up * std::sin(glm::radians(pitch));
    };
    const auto fallsShort = [&](float pitch) {
        Vec3 velocity = aimAt(pitch) * speed, place(0);
        while (glm::dot(place, ahead) < distance && place.y > lowest) place += NextStepOfThrow(velocity, drag);
        return place.y < way.y;
    };
    // Gravity pulls a throw below its first direction, so the straight line to the target is the
    // lower bound. A target steeper than 45 degrees leaves both bounds equal.
    float low = glm::degrees(std::atan2(way.y, distance)), high = std::max(low, steepest);
    for (int32_t attempt = 0; attempt < attempts; ++attempt) {
        const float pitch = (low + high) / 2;
        (fallsShort(pitch) ? low : high) = pitch;
    }
    // The upper bound is either a pitch that reached or, when none did, the untouched start of the
    // range.
    return aimAt(high);
}

} // namespace varno
