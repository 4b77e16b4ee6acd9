// Time and chance.
#include "engine/time/Time.h"
#include "engine/object/Objects.h"
#include "engine/time/Random.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

#include <limits>

using namespace engine;

namespace {

// Counts the fixed steps, which come at their own rate whatever the length of a frame.
class StepCounter : public Component {
public:
    void OnStep() override { ++steps; }
    int steps = 0;
};
DESCRIBE(StepCounter, Component) {}

TEST(Time, StepsFollowScaledTimeAndALongHaltIsCutShort) {
    StepCounter& counter = GameObject::Create("counter").Add<StepCounter>();
    RunFor(1, 1.0 / 30);
    // Fifty steps in one second make a step 0.02 s long, although the frames last 1/30 s.
    EXPECT_EQ(counter.steps, 50);
    EXPECT_NEAR(Time::Now(), 1, 1e-5f);
    Time::SetScale(0);
    RunFor(1);
    // At scale 0 frames go on but game time stands still, so no step falls due.
    EXPECT_EQ(Time::Delta(), 0);
    EXPECT_EQ(counter.steps, 50);
    Time::SetScale(0.5f);
    RunFor(1);
    // One real second at half speed is 0.5 s of game time: 25 more steps.
    EXPECT_EQ(counter.steps, 75);
    Time::SetScale(1);
    Loop::Frame(60);
    EXPECT_EQ(Time::RealDelta(), 60);
    // Game time takes at most a third of a second from one frame, or a halt of a minute would
    // bring 3000 steps at once. Real time keeps all of it: 1 + 1 + 1 + 60 = 63.
    EXPECT_NEAR(Time::Delta(), 1.0f / 3, 1e-5f);
    EXPECT_NEAR(Time::RealNow(), 63, 1e-9);
    // A clock that was set back counts as no time, not as negative time.
    Loop::Frame(-1);
    EXPECT_EQ(Time::RealDelta(), 0);
}

TEST(Time, ClocksRunWithTheLoopUntilTheyAreSet) {
    const int64_t utc = Time::UtcTicks(), milliseconds = Time::Milliseconds();
    EXPECT_NEAR(double(utc), double(Time::DeviceUtcTicks()), 60.0 * Time::TicksPerSecond);
    RunFor(10);
    Loop::Frame(3600);
    // Unlike the game's time, these clocks take in the whole hour of the long frame: 10 + 3600
    // seconds.
    EXPECT_NEAR(double(Time::UtcTicks() - utc), 3610.0 * Time::TicksPerSecond, 10);
    EXPECT_EQ(Time::Milliseconds() - milliseconds, 3'610'000);

    // From here on the given functions answer in place of the running clock. The offset depends on
    // the moment asked about, as with summer time, and not on the present one.
    Time::SetClock({.utcTicks = [] { return int64_t(42); },
                    .zoneOffset = [](int64_t utc) { return std::chrono::hours(utc < 100 ? 1 : 2); }});
    EXPECT_EQ(Time::UtcTicks(), 42);
    EXPECT_EQ(Time::ZoneOffset(99), std::chrono::hours(1));
    EXPECT_EQ(Time::ZoneOffset(100), std::chrono::hours(2));
}

TEST(Random, TheSameSeedGivesTheSameNumbersOnEveryMachine) {
    Random random(42);
    std::vector<int32_t> drawn;
    for (int i = 0; i < 6; ++i) drawn.push_back(random.Int(0, 1000));
    // These numbers pin down both the generator and the way its bits are mapped to a range; a
    // change to either one shows here.
    EXPECT_EQ(drawn, (std::vector<int32_t>{741, 159, 278, 344, 38, 868}));
    Random::Shared() = Random(42);
    EXPECT_EQ(Random::Shared().Int(0, 1000), drawn[0]);
}

TEST(Random, StaysBetweenItsBoundsAndReachesThem) {
    constexpr int32_t lowest = std::numeric_limits<int32_t>::min(), highest = std::numeric_limits<int32_t>::max();
    Random random(1);
    // Both draws share the four counts. Int(-1, 2) leaves out its upper bound and fills 0 to 2,
    // IntUpTo(0, 3) fills 0 to 3. That makes 13,333 + 10,000 for the first three and 10,000 for
    // the last. A number out of bounds makes at() throw.
    std::array<int, 4> counts{};
    float least = 1, most = 0;
    for (int i = 0; i < 40'000; ++i) {
        ++counts.at(static_cast<size_t>(random.Int(-1, 2) + 1));
        ++counts.at(static_cast<size_t>(random.IntUpTo(0, 3)));
        const float value = random.Float();
        least = std::min(least, value);
        most = std::max(most, value);
    }
    // A third of the one and a quarter of the other; the last number comes from the closed range alone.
    EXPECT_NEAR(counts[0], 23'333, 500);
    EXPECT_NEAR(counts[2], 23'333, 500);
    EXPECT_NEAR(counts[3], 10'000, 500);
    EXPECT_GE(least, 0);
    EXPECT_LT(least, 0.001f);
    EXPECT_LT(most, 1);
    EXPECT_GT(most, 0.999f);

    EXPECT_EQ(random.Int(5, 5), 5);
    // An empty or reversed range gives its first bound instead of failing.
    EXPECT_EQ(random.Int(0, -3), 0);
    EXPECT_EQ(random.IntUpTo(5, 5), 5);
    EXPECT_EQ(random.IntUpTo(7, 2), 7);
    int negative = 0;
    // This range holds 2^32 numbers, more than 32 bits can count, so its size must not be computed
    // as an int32_t. About half of the numbers are negative.
    for (int i = 0; i < 1000; ++i) negative += random.IntUpTo(lowest, highest) < 0;
    EXPECT_NEAR(negative, 500, 100);
    EXPECT_EQ(random.Float(3, 3), 3);
    const float swapped = random.Float(2, 1);
    // With its bounds reversed, Float still includes the first and leaves out the second.
    EXPECT_TRUE(swapped > 1 && swapped <= 2);
}

TEST(Random, FillsDiscAndBallEvenly) {
    Random random(1);
    int innerDisc = 0, innerBall = 0;
    Vec3 sum;
    for (int i = 0; i < 40'000; ++i) {
        const float disc = glm::length(random.InDisc());
        const Vec3 point = random.InBall();
        ASSERT_LE(disc, 1.0001f);
        ASSERT_LE(glm::length(point), 1.0001f);
        innerDisc += disc < 0.5f;
        innerBall += glm::length(point) < 0.5f;
        sum += point;
    }
    // Half the radius holds a quarter of the disc's area and an eighth of the ball's volume:
    // 10,000 and 5,000 of 40,000. A radius drawn evenly would put 20,000 there.
    EXPECT_NEAR(innerDisc, 10'000, 500);
    EXPECT_NEAR(innerBall, 5'000, 400);
    // Points spread evenly in all directions cancel out, so their mean lies near the centre.
    EXPECT_LT(glm::length(sum) / 40'000, 0.02f);
}

} // namespace
