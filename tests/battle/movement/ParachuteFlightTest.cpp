/*
 * Flies the parachute's arithmetic alone, without a match or a body, from a fixed height to the
 * ground, and compares time, distance and final speed for different positions of the stick.
 */
#include "battle/movement/ParachuteFlight.h"

#include "core/values/BattleTuning.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

struct Descent {
    float seconds = 0, reach = 0, fallAtTheEnd = 0;
};

// Adds up the flight in frames of 1/30. The bound of 300 seconds ends the loop for a flight that
// would never come down, and such a result then fails the limit of 100.
Descent FlyDown(Vec2 stick, bool dives) {
    constexpr float frame = 1.f / 30, jumpHeight = 600;
    ParachuteFlight flight;
    flight.Begin();
    flight.Steer(stick);
    flight.m_is_swoop = dives;
    Descent descent;
    for (float height = jumpHeight; height > 0 && descent.seconds < 300; descent.seconds += frame) {
        flight.Fly(height, frame);
        const Vec3 velocity = flight.VelocityAlong(Forward);
        height += velocity.y * frame;
        descent.reach += velocity.z * frame;
        // Overwritten in each frame, so the last one before the ground remains. The sign is turned
        // because falling has a negative y.
        descent.fallAtTheEnd = -velocity.y;
    }
    return descent;
}

TEST(ParachuteFlight, ComesDownWithinItsLimitsWhateverTheStickSays) {
    using namespace JovUtility;
    // No push, forward, back, sideways and slanting; the slanting one has a length of about 0.99,
    // so it is no stronger push than the others.
    for (const Vec2& stick : {Vec2(0), Vec2(0, 1), Vec2(0, -1), Vec2(1, 0), Vec2(0.7f, 0.7f)}) {
        const Descent descent = FlyDown(stick, false);
        SCOPED_TRACE(testing::Message() << stick.x << ", " << stick.y);
        EXPECT_LT(descent.seconds, 100);
        EXPECT_GT(descent.fallAtTheEnd, c_parachute_low_zone_fallMinVel - 1.5f);
        EXPECT_LT(descent.fallAtTheEnd, c_parachute_low_zone_fallMaxVel + 1.5f);
    }
}

TEST(ParachuteFlight, WhoPushesIsDownSoonerAndFartherAway) {
    const Descent idle = FlyDown({0, 0}, false), pushed = FlyDown({0, 1}, false);
    EXPECT_LT(pushed.seconds, idle.seconds);
    EXPECT_GT(pushed.reach, idle.reach);
}

} // namespace
} // namespace varno
