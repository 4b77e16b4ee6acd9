/*
 * Pins down the conventions of the math functions: left-handed rotations, Euler angles in degrees
 * read back into [0, 360), and zero or the identity as the answer to input without a direction.
 * Near compares vectors and Same compares rotations within a tolerance, while the checks of empty
 * input mostly ask for exact results. SmoothDamp keeps its state in a velocity that the caller
 * passes in, so its tests feed each value and velocity into the next call.
 */
#include "engine/math/Math.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace engine {
namespace {

constexpr float Nan = std::numeric_limits<float>::quiet_NaN();
constexpr float Endless = std::numeric_limits<float>::infinity();

testing::AssertionResult Near(Vec3 a, Vec3 b, float tolerance = 1e-4f) {
    // A NaN in either vector fails the check, since the distance is then NaN and no comparison
    // with it holds.
    if (glm::distance(a, b) <= tolerance) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "(" << a.x << ", " << a.y << ", " << a.z << ") is not (" << b.x << ", " << b.y
                                       << ", " << b.z << ")";
}

// The same rotation, whatever sign its quaternion has.
testing::AssertionResult Same(Quat a, Quat b, float degrees = 0.01f) {
    if (Angle(a, b) <= degrees) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "rotations are " << Angle(a, b) << " degrees apart";
}

TEST(Rotations, TurnLeftHanded) {
    EXPECT_TRUE(Near(FromEuler(0, 90, 0) * Forward, Right)) << "yaw turns z towards x";
    EXPECT_TRUE(Near(FromEuler(90, 0, 0) * Forward, -Up)) << "pitch looks down";
    EXPECT_TRUE(Near(FromEuler(0, 0, 90) * Right, Up));
    // About z first, then x, then y.
    EXPECT_TRUE(Near(FromEuler(90, 90, 90) * Right, Right));
    // About z, Up turns to -Right; about x it stays there; about y it turns on to Forward.
    EXPECT_TRUE(Near(FromEuler(90, 90, 90) * Up, Forward));
    EXPECT_FLOAT_EQ(SignedAngle(Forward, Right, Up), 90);
    EXPECT_FLOAT_EQ(SignedAngle(Right, Forward, Up), -90);
}

TEST(Rotations, ReadBackAsEulerAngles) {
    for (float x : {-89.0f, -30.0f, 0.0f, 45.0f, 89.9f}) {
        for (float y : {0.0f, 10.0f, 180.0f, 359.0f}) {
            for (float z : {0.0f, 90.0f, 271.0f}) {
                const Vec3 read = ToEuler(FromEuler(x, y, z));
                // Readings lie in [0, 360), so -89 comes back as 271. DeltaAngle compares the two
                // as the same angle.
                EXPECT_NEAR(DeltaAngle(read.x, x), 0, 0.05f);
                EXPECT_NEAR(DeltaAngle(read.y, y), 0, 0.05f) << x << " " << y << " " << z;
                EXPECT_NEAR(DeltaAngle(read.z, z), 0, 0.05f) << x << " " << y << " " << z;
            }
        }
    }
    // Straight up and down, yaw and roll are one: read as yaw, and still the same rotation.
    EXPECT_TRUE(Near(ToEuler(FromEuler(90, 30, 0)), {90, 30, 0}, 0.01f));
    EXPECT_TRUE(Near(ToEuler(FromEuler(-90, 200, 0)), {270, 200, 0}, 0.01f));
    // Looking straight down, yaw and roll turn about the same line and only their difference
    // counts: 30 - 10 = 20.
    EXPECT_TRUE(Near(ToEuler(FromEuler(90, 30, 10)), {90, 20, 0}, 0.01f));
}

// Every reading lies in [0, 360) and gives the same rotation again, close to the poles too.
TEST(Rotations, SurviveReadingAndWriting) {
    for (float x = -90; x <= 90; x += 7.5f) {
        for (float off : {0.0f, 1e-5f, 1e-3f, 0.03f}) {
            for (float y = -360; y < 360; y += 41) {
                // The offset pulls the pitch back from the pole on either side, so it comes close
                // without crossing over. With an offset of 0 the loop also hits -90 and 90
                // exactly.
                const Quat rotation = FromEuler(x > 0 ? x - off : x + off, y, y / 3);
                const Vec3 read = ToEuler(rotation);
                // The upper end is excluded: a tiny negative angle plus 360 can round to 360
                // itself in a float and must then read as 0.
                for (float angle : {read.x, read.y, read.z}) EXPECT_TRUE(angle >= 0 && angle < 360) << angle;
                EXPECT_TRUE(Same(FromEuler(read), rotation));
            }
        }
    }
}

TEST(Rotations, LookAlongADirection) {
    EXPECT_TRUE(Same(LookRotation({0, 0, 0}), Quat(1, 0, 0, 0)));
    EXPECT_TRUE(Same(LookRotation({0, 5, 0}), FromEuler(-90, 0, 0)));
    EXPECT_TRUE(Same(LookRotation({0, -5, 0}), FromEuler(90, 0, 0)));
    EXPECT_TRUE(Same(LookRotation({-3, 0, 0}), FromEuler(0, 270, 0)));
    EXPECT_TRUE(Same(LookRotation({0, 0, -1}), FromEuler(0, 180, 0)));
    // The second argument says where up points. A roll of -90 turns Up to Right and leaves Forward
    // alone.
    EXPECT_TRUE(Same(LookRotation(Forward, Right), FromEuler(0, 0, -90)));
    const Quat steep = LookRotation({0, 1, 0.001f});
    EXPECT_TRUE(Near(steep * Forward, Normalize(Vec3(0, 1, 0.001f))));
    EXPECT_TRUE(Near(steep * Right, Right)) << "nearly straight up still keeps its sides level";
}

TEST(Rotations, TakeTheShortestWay) {
    const Quat west = FromEuler(0, 350, 0), east = FromEuler(0, 10, 0);
    // Both signs are the same rotation, but blending towards the wrong one would go the long way,
    // 340 degrees instead of 20.
    for (const Quat& to : {east, -east}) {
        EXPECT_TRUE(Same(Lerp(west, to, 0.5f), Quat(1, 0, 0, 0)));
        EXPECT_TRUE(Same(Slerp(west, to, 0.25f), FromEuler(0, 355, 0)));
        EXPECT_TRUE(Same(RotateTowards(west, to, 5), FromEuler(0, 355, 0)));
        // A step of 50 is more than the 20 degrees between them, so it stops at the target.
        EXPECT_TRUE(Same(RotateTowards(west, to, 50), east));
    }
    EXPECT_TRUE(Same(Slerp(west, east, 7), east));
    // Twice the way from 350 by 20 degrees is 390, which is 30. The clamped Slerp above stops at
    // the target even for 7.
    EXPECT_TRUE(Same(SlerpUnclamped(west, east, 2), FromEuler(0, 30, 0)));
    EXPECT_TRUE(Near(FromToRotation({2, 0, 0}, {0, 3, 0}) * Right, Up));
    for (Vec3 direction : {Right, Up, Forward, Vec3(1, 2, -3)}) {
        EXPECT_TRUE(Near(FromToRotation(direction, -direction) * direction, -direction)) << "half a turn has no axis";
    }
    EXPECT_FLOAT_EQ(LerpAngle(350, 10, 0.25f), 355);
    // The result is not wrapped: 350 + 15 stays 365. A step that reaches the target returns the
    // target as it was given, 10 and not 370.
    EXPECT_FLOAT_EQ(MoveTowardsAngle(350, 10, 15), 365);
    EXPECT_FLOAT_EQ(MoveTowardsAngle(350, 10, 25), 10);
    // Exactly half a turn could go either way; it counts as positive.
    EXPECT_FLOAT_EQ(DeltaAngle(90, 270), 180);
    EXPECT_FLOAT_EQ(DeltaAngle(-90, 270), 0);
}

TEST(Vectors, NothingStaysNothing) {
    EXPECT_EQ(Normalize(Vec2(0)), Vec2(0));
    EXPECT_EQ(Normalize(Vec3(0)), Vec3(0));
    EXPECT_EQ(Normalize(Vec3(Nan)), Vec3(0));
    // An infinite length would divide infinity by infinity and give NaN, so it is treated as no
    // direction.
    EXPECT_EQ(Normalize(Vec3(0, Endless, 0)), Vec3(0));
    EXPECT_EQ(Normalize(Quat(0, 0, 0, 0)), Quat(1, 0, 0, 0));
    EXPECT_EQ(Angle(Vec3(0), Up), 0);
    EXPECT_EQ(Project({1, 2, 3}, Vec3(0)), Vec3(0));
    EXPECT_EQ(ProjectOnPlane({1, 2, 3}, Vec3(0)), Vec3(1, 2, 3));
    EXPECT_EQ(ClampLength(Vec3(0), 0), Vec3(0));
    EXPECT_EQ(FromToRotation(Vec3(0), Up), Quat(1, 0, 0, 0));
    EXPECT_EQ(MoveTowards(Up, Up, 0), Up);
    // Start and end are the same, so the plain formula would divide 0 by 0.
    EXPECT_EQ(InverseLerp(3, 3, 3), 0);
    EXPECT_EQ(Clamp01(Nan), 0);
    EXPECT_EQ(Repeat(5, 0), 0);
}

TEST(Vectors, MeetPlanes) {
    EXPECT_TRUE(Near(Project({3, 4, 0}, {0, 2, 0}), {0, 4, 0}));
    EXPECT_TRUE(Near(ProjectOnPlane({3, 4, 0}, {0, 2, 0}), {3, 0, 0}));
    EXPECT_TRUE(Near(Reflect({1, -1, 0}, Up), {1, 1, 0}));
    EXPECT_TRUE(Near(ClampLength({30, 40, 0}, 5), {3, 4, 0}));
    EXPECT_TRUE(Near(MoveTowards({0, 0, 0}, {0, 10, 0}, 4), {0, 4, 0}));
    // The cosine is within about 5e-7 of -1. One float step there already shifts the angle by some
    // 0.003 degrees, so an arc cosine in floats could miss this tolerance.
    EXPECT_NEAR(Angle(Vec3(1, 0, 0), Vec3(-1, 1e-3f, 0)), 179.943f, 1e-3f);
}

TEST(Repeat, StaysBelowItsLength) {
    EXPECT_FLOAT_EQ(Repeat(-30, 360), 330);
    EXPECT_EQ(Repeat(720, 360), 0);
    // Adding 360 to -1e-9 rounds to 360 in a float, so the result has to be brought back to 0.
    EXPECT_EQ(Repeat(-1e-9f, 360), 0) << "360 itself is outside";
}

TEST(SmoothDamp, ComesToRestWithoutOvershooting) {
    for (float frame : {0.002f, 0.02f, 0.3f}) {
        float value = 0, velocity = 0;
        // Three seconds are six times the smoothing time, enough to settle. The longest frame,
        // 0.3, is more than half the smoothing time and must not overshoot either.
        for (float time = 0; time < 3; time += frame) {
            const float next = SmoothDamp(value, 10, velocity, 0.5f, frame);
            EXPECT_TRUE(next >= value && next <= 10);
            value = next;
        }
        EXPECT_NEAR(value, 10, 0.01f);
        EXPECT_NEAR(velocity, 0, 0.05f);
    }
    // A wild push towards the target ends there.
    float velocity = 1000;
    // At a speed of 1000 a tenth of a second would lead far past 1. The value stops at the target,
    // and the velocity is cleared so that the next step does not leave it again.
    EXPECT_EQ(SmoothDamp(0, 1, velocity, 0.5f, 0.1f), 1);
    EXPECT_EQ(velocity, 0);
}

TEST(SmoothDamp, IsHarmlessWithoutTime) {
    float velocity = 3;
    // With no time passed both the value and the velocity stay as they are; a velocity worked out
    // by dividing by the frame time would not be finite.
    EXPECT_EQ(SmoothDamp(1, 2, velocity, 0.5f, 0), 1);
    EXPECT_EQ(SmoothDampAngle(1, 2, velocity, 0, 0), 1);
    EXPECT_EQ(velocity, 3);
    // A smoothing time of 0 arrives almost at once but still has to leave a finite velocity for
    // the next call.
    EXPECT_NEAR(SmoothDamp(1, 2, velocity, 0, 0.02f), 2, 1e-3f);
    EXPECT_TRUE(std::isfinite(velocity));
}

TEST(SmoothDamp, TurnsTheShortWayAndKeepsToItsSpeed) {
    float turning = 0;
    EXPECT_GT(SmoothDampAngle(350, 10, turning, 0.5f, 0.02f), 350);
    float value = 0, velocity = 0;
    Vec3 place{}, speed{};
    for (int i = 0; i < 100; ++i) {
        value = SmoothDamp(value, 1000, velocity, 0.2f, 0.02f, 10);
        place = SmoothDamp(place, {1000, 0, 0}, speed, 0.2f, 0.02f, 10);
        EXPECT_LE(velocity, 10.01f);
    }
    // A hundred steps of 0.02 at the greatest speed of 10 cover 20; the tolerance leaves room for
    // gathering speed at the start.
    EXPECT_NEAR(value, 20, 2.5f);
    EXPECT_TRUE(Near(place, {value, 0, 0}, 1e-3f)) << "vectors move as numbers do";
}

} // namespace
} // namespace engine
