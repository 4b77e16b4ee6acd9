/*
 * Checks countdown texts and start and end times against a clock that the tests move by hand. The
 * fixture keeps the current time in seconds and hands it to the engine as ticks, so adding to it
 * moves time for the object under test. The cases cover the rounding of the short texts, the edges
 * of the time window, and a local offset that differs between moments.
 */
#include "core/time/LocalTime.h"

#include <gtest/gtest.h>

using namespace varno;
using engine::Time;

namespace {

struct LocalTimeTest : testing::Test {
    LocalTimeTest() {
        Time::SetClock({[this] { return now * Time::TicksPerSecond; }, {}});
    }
    int64_t now = 1'700'000'000;
    LocalTime time;
};

TEST_F(LocalTimeTest, SaysHowMuchIsLeft) {
    struct Case {
        int32_t seconds;
        const char *format, *withDays, *oneParam;
    };
    constexpr int32_t minute = 60, hour = 3600, day = 86400;
    const Case cases[] = {
        {26 * hour + 5 * minute + 7, "2:05:07", "2d", "2d"},
        {day + 3 * hour, "3:00:00", "2d", "2d"},
        {2 * hour, "2:00:00", "02:00:00", "3h"},
        {minute, "0:01:00", "00:01:00", "2m"},
        {59, "0:00:59", "00:00:59", "59s"},
        {0, "", "", ""},
        {-5, "", "", ""},
    };
    for (const auto& [seconds, format, withDays, oneParam] : cases) {
        time.SetRemainTime(seconds);
        EXPECT_EQ(time.GetRemainTimeFormat(), format);
        EXPECT_EQ(time.GetRemainTimeFormatWithDays(), withDays);
        EXPECT_EQ(time.GetRemainTimeOneParam(), oneParam);
        EXPECT_EQ(time.GetRemainTime(), std::chrono::seconds(seconds));
        EXPECT_EQ(time.IsTimeEnd(), seconds <= 0);
    }
    EXPECT_EQ(LocalTime::GetTotalTimeStr(3725), "1:02:05");
    EXPECT_EQ(LocalTime::GetTotalTimeStr(0), "");
}

TEST_F(LocalTimeTest, KnowsWhenItBeginsAndEnds) {
    EXPECT_FALSE(time.IsTimeEnd());
    EXPECT_FALSE(time.IsTimeButtonStartAndEnd());
    EXPECT_EQ(time.GetRemainTimeFormat(), "");

    time.SetStartTimeAndSustainedDays(now + 10, 2);
    EXPECT_FALSE(time.IsTimeButtonStartAndEnd());
    now += 10;
    EXPECT_TRUE(time.IsTimeButtonStartAndEnd());
    now += 2 * 86400;
    // The last second belongs to the window although the time already counts as ended; the button
    // closes one second later.
    EXPECT_TRUE(time.IsTimeButtonStartAndEnd());
    EXPECT_TRUE(time.IsTimeEnd());
    now += 1;
    EXPECT_FALSE(time.IsTimeButtonStartAndEnd());

    time.SetEndTime(now + 1);
    EXPECT_FALSE(time.IsTimeEnd());
}

TEST_F(LocalTimeTest, EndsOnTimeInSummerToo) {
    // The offset is one hour for tick 0 and two for others. Mixing both in one subtraction would
    // put the remaining ten minutes off by an hour.
    const auto summerOnlyToday = [](int64_t utcTicks) { return std::chrono::hours(utcTicks == 0 ? 1 : 2); };
    Time::SetClock({[this] { return now * Time::TicksPerSecond; }, summerOnlyToday});
    time.SetStartTime(now);
    time.SetEndTime(now + 600);
    EXPECT_TRUE(time.IsTimeButtonStartAndEnd());
    EXPECT_EQ(time.GetRemainTimeFormat(), "0:10:00");
}

} // namespace
