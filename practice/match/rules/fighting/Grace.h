#pragma once

// How far a client is believed when it says that it has fired, and whom it has hit.

#include "engine/math/Math.h"

#include <algorithm>

namespace practice {

// Uploads come in bunches, so a second's worth of shots may come at once, but no weapon fires faster for longer.
class FireRate {
public:
    bool Allows(float now, float secondsBetweenShots) {
        constexpr float secondsOfUploads = 1, exactness = 0.8f;
        if (readyAt > now + secondsOfUploads) return false;
        readyAt = std::max(readyAt, now) + secondsBetweenShots * exactness;
        return true;
    }

private:
    // Seconds of the match: when it could fire again if every shot had been heard in time.
    float readyAt = 0;
};

// Both have moved on since the shot. A range of 0 is no limit.
inline bool IsInReach(float range, engine::Vec3 shooter, engine::Vec3 target) {
    constexpr float metresOfTheWay = 20;
    return range <= 0 || glm::distance(shooter, target) <= range + metresOfTheWay;
}

} // namespace practice
