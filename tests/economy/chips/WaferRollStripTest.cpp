/*
 * Runs the strip of prizes without a screen, frame by frame, to check where it stops and when it
 * must not move. Start() lays out the prizes, StopOn() names the one to end on and Hurry()
 * shortens the run. The tests then read the position and the entries to see what stands in the
 * middle.
 */
#include "economy/chips/gacha/WaferRollStrip.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

WaferGacyaItems PoolOf(std::initializer_list<int32_t> qualities) {
    WaferGacyaItems pool;
    for (const int32_t quality : qualities) pool.emplace_back(MakeShared<WaferGacyaItemInfo>())->quality = quality;
    return pool;
}

void Spin(WaferRollStrip& strip, int32_t frames, float frameTime = 1.0f / 30) {
    while (frames-- > 0) strip.Step(frameTime);
}

TEST(RollStrip, StopsWithThePrizeInTheMiddleBetweenTheBest) {
    const WaferGacyaItems pool = PoolOf({4, 3, 3, 2, 1, 1});
    for (const float window : {1000.0f, 1760.0f, 4000.0f}) {
        WaferRollStrip strip({window, 240, 0});
        for (const float frameTime : {0.016f, 0.033f, 0.2f}) {
            for (const int32_t hurriedAt : {0, 60, 120, 1000}) {
                // The remainders give the places 0, 4, 1 and 0, so prizes of quality 4, 1 and 3
                // are all tried and the index stays within the pool of six.
                const Shared<WaferGacyaItemInfo>& won = pool[static_cast<size_t>(hurriedAt % 7 % 6)];
                strip.Start(pool);
                strip.StopOn(won);
                Spin(strip, hurriedAt, frameTime);
                strip.Hurry();
                Spin(strip, 1000, frameTime);

                ASSERT_FALSE(strip.IsRolling());
                // Counts in cells of 240 from the start of the strip to the middle of the window.
                // The whole part is the entry standing there, and a fraction of 0.5 means it is
                // centred.
                const float middle = (window / 2 - strip.X()) / 240;
                const auto index = static_cast<size_t>(middle);
                EXPECT_NEAR(middle, static_cast<float>(index) + 0.5f, 0.01f);
                EXPECT_EQ(strip.Entries().at(index), won);
                EXPECT_GE(strip.Entries().at(index - 1)->quality, 3);
                EXPECT_GE(strip.Entries().at(index + 1)->quality, 3);
            }
        }
    }
}

TEST(RollStrip, ANewRollForgetsTheLastPrize) {
    const WaferGacyaItems pool = PoolOf({1});
    WaferRollStrip strip({1000, 240, 0});
    strip.Start(pool);
    strip.StopOn(pool[0]);
    // StopOn is not called again, so the strip has to keep rolling through 1000 frames.
    strip.Start(pool);
    Spin(strip, 1000);
    EXPECT_EQ(strip.Process(), WaferRollStrip::ERollProcess::Keep);
}

TEST(RollStrip, StandsStillWithoutPrizesOrSize) {
    // There is no prize in the first case and no width in the second, and in the third 240 and
    // -240 add up to 0.
    for (auto [strip, pool] : {std::pair{WaferRollStrip({1000, 240, 0}), PoolOf({})},
                               {WaferRollStrip({1000, 0, 0}), PoolOf({1})},
                               {WaferRollStrip({1000, 240, -240}), PoolOf({1})}}) {
        strip.Start(pool);
        strip.Drift();
        Spin(strip, 100);
        EXPECT_EQ(strip.Process(), WaferRollStrip::ERollProcess::None);
    }
}

} // namespace
