/*
 * Checks values that move to a target over time, and the helpers that bring angles into a range. A
 * lerp is started with a mode, two ends and a duration, and then advanced by Update with the
 * seconds passed, or placed directly by ManualUpdate. Its current and previous values are compared
 * after the steps, as is the moment at which it stops counting as started.
 */
#include "core/time/StaticLerp.h"
#include "core/values/AngleUtility.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

using enum EStaticLerpMode;

TEST(StaticLerp, ArrivesAndThenStops) {
    StaticLerpFloat lerp;
    lerp.Start(Linear, 0, 10, 2);
    for (float value : {2.5f, 5.0f, 7.5f, 10.0f}) {
        lerp.Update(0.5f);
        EXPECT_EQ(lerp.CurValue(), value);
        EXPECT_EQ(lerp.PreValue(), value - 2.5f);
        // The update that arrives, at 10, still leaves the lerp started; the next one ends it.
        EXPECT_TRUE(lerp.IsStart());
    }
    lerp.Update(0.5f);
    EXPECT_EQ(lerp.CurValue(), 10);
    EXPECT_FALSE(lerp.IsStart());

    lerp.Start(Linear, 0, 10, 2);
    lerp.PlayToEnd();
    lerp.Update(0.1f);
    EXPECT_EQ(lerp.CurValue(), 10);
    EXPECT_FALSE(lerp.IsStart());
}

TEST(StaticLerp, GoesOnFromWhereItIs) {
    StaticLerpVec3 lerp;
    lerp.Start(Linear, {0, 0, 0}, {10, 20, 30}, 1);
    lerp.Update(0.5f);
    // While a lerp runs, the new start value is ignored: z goes on from 15 and is at 7.5 halfway
    // to 0.
    lerp.Start(Linear, {99, 99, 99}, {5, 10, 0}, 1);
    EXPECT_EQ(lerp.CurValue(), Vec3(5, 10, 15));
    lerp.Update(0.5f);
    EXPECT_EQ(lerp.CurValue(), Vec3(5, 10, 7.5f));
    lerp.Stop();
    // After Stop the given start value does count, so the value becomes 1.
    lerp.Ready(Linear, {1, 1, 1}, {2, 2, 2}, 1);
    lerp.Update(0.5f);
    EXPECT_EQ(lerp.CurValue(), Vec3(1)) << "ready, but not started";
    // The target is replaced and the part is absolute: 1 + (3 - 1) * 0.5 = 2. The part 1.5 below
    // is held at the end, giving 3.
    lerp.ManualUpdate({3, 3, 3}, 0.5f);
    EXPECT_EQ(lerp.CurValue(), Vec3(2));
    lerp.ManualUpdate({3, 3, 3}, 1.5f);
    EXPECT_EQ(lerp.CurValue(), Vec3(3));
    EXPECT_EQ(lerp.PreValue(), Vec3(3));
}

TEST(StaticLerp, FollowsItsCurve) {
    const struct {
        EStaticLerpMode mode;
        // The figures fit a square (0.5 gives 0.25), a square root (0.25 gives 0.5) and half a
        // cosine wave: (1 - cos 45°) / 2 = 0.1464466.
        float part, value;
    } cases[] = {{Curve, 0.5f, 0.25f}, {Curve2, 0.25f, 0.5f}, {Curve3, 0.5f, 0.5f}, {Curve3, 0.25f, 0.1464466f}};
    for (const auto& [mode, part, value] : cases) {
        StaticLerpFloat lerp;
        lerp.Start(mode, 0, 1, 1);
        lerp.Update(part);
        EXPECT_NEAR(lerp.CurValue(), value, 1e-6f);
    }
}

TEST(StaticLerp, WithoutTimeItHasArrived) {
    for (float time : {0.0f, -1.0f}) {
        StaticLerpFloat lerp;
        lerp.Start(Linear, 1, 2, time);
        lerp.Update(0);
        EXPECT_EQ(lerp.CurValue(), 2);
        lerp.Update(0.1f);
        EXPECT_FALSE(lerp.IsStart());
    }
}

TEST(AngleUtility, BringsAnglesIntoRange) {
    // The upper end is excluded, so 180 turns into -180.
    EXPECT_EQ(AngleUtility::RestrictAngle_NP180(180), -180);
    EXPECT_EQ(AngleUtility::RestrictAngle_NP180(190), -170);
    EXPECT_EQ(AngleUtility::RestrictEulerAngles_0_360({-30, 360, 725}), Vec3(330, 0, 5));
    const struct {
        // Bounds of 170 and -170 span the 20 degrees across 180, that is 170 to 190. So -175 comes
        // back as 185, and 0, equally far from both, gets the first bound.
        float angle, bound1, bound2, result;
    } cases[] = {{400, -45, 45, 40},    {100, -45, 45, 45},     {-100, -45, 45, -45},
                 {175, 170, -170, 175}, {-175, 170, -170, 185}, {0, 170, -170, 170}};
    for (const auto& [angle, bound1, bound2, result] : cases) {
        EXPECT_EQ(AngleUtility::RestrictAngleBetween(angle, bound1, bound2), result) << angle;
    }
}

} // namespace
} // namespace varno
