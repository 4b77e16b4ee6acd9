#pragma once

// The way of the plane across the map. The client flies it by itself; the server only keeps the same clock.

#include "engine/math/Math.h"
#include "engine/time/Random.h"

namespace practice {

struct Flight {
    // Some straight line that passes near the middle.
    static Flight Across(engine::Random& random);

    engine::Vec3 At(float secondsFlown) const { return engine::Lerp(from, to, secondsFlown / seconds); }

    engine::Vec3 from, to;
    // Nobody stays aboard beyond this.
    engine::Vec3 lastChance;
    float seconds = 1;
};

} // namespace practice
