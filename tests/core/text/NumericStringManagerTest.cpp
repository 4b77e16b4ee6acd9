/*
 * Checks the texts made of numbers, times and ratios, with emphasis on rounding and on values that
 * do not fit.
 */
#include "core/text/NumericStringManager.h"

#include <gtest/gtest.h>

#include <cmath>

using Numbers = varno::NumericStringManager;

TEST(NumericStringManager, WritesNumbersAsScreensShowThem) {
    EXPECT_EQ(Numbers::GetNumber(-9999), "-9999");
    EXPECT_EQ(Numbers::GetTensNumber(7), "07");
    EXPECT_EQ(Numbers::GetTensNumber(123), "123");
    // A negative time gives no text. Minutes do not turn into hours: 7265 = 121 * 60 + 5.
    EXPECT_EQ(Numbers::GetTime(-1), "");
    EXPECT_EQ(Numbers::GetTime(65), "01:05");
    EXPECT_EQ(Numbers::GetTime(7265), "121:05");
}

TEST(NumericStringManager, WritesPercentages) {
    struct Case {
        float ratio;
        const char *whole, *one, *two;
    };
    // Surplus digits are cut towards zero, so 0.0055 shows 0% and 0.5%, and a negative that is cut
    // to zero loses its sign. Yet 0.29f, which lies just below 0.29, must show 29%. NAN counts as
    // 0. Huge ratios stop at the limits of a 32-bit integer before the point is set: 2147483647
    // becomes 214748364.7.
    const Case cases[] = {
        {0.5f, "50%", "50.0%", "50.00%"},
        {0.29f, "29%", "29.0%", "29.00%"},
        {0.123f, "12%", "12.3%", "12.30%"},
        {0.0055f, "0%", "0.5%", "0.55%"},
        {0.0105f, "1%", "1.0%", "1.05%"},
        {0.0005f, "0%", "0.0%", "0.05%"},
        {1.5f, "150%", "150.0%", "150.00%"},
        {-0.05f, "-5%", "-5.0%", "-5.00%"},
        {-0.0055f, "0%", "-0.5%", "-0.55%"},
        {NAN, "0%", "0.0%", "0.00%"},
        {1e20f, "2147483647%", "214748364.7%", "21474836.47%"},
        {-1e20f, "-2147483648%", "-214748364.8%", "-21474836.48%"},
    };
    for (const auto& [ratio, whole, one, two] : cases) {
        EXPECT_EQ(Numbers::GetPercentage(ratio), whole);
        EXPECT_EQ(Numbers::GetPercentage1(ratio), one);
        EXPECT_EQ(Numbers::GetPercentage2(ratio), two);
    }
}
