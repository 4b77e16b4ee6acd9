/*
 * Checks how numbers turn into text, how numbered places in a pattern are filled, and how strings
 * are measured, cut and trimmed. Each number case pairs a value with its exact text, at first
 * without a format and then with one. A format or pattern that cannot be used must yield no value
 * at all, not a partly filled text. Lengths and widths are in UTF-16 units, not in bytes or
 * visible characters.
 */
#include "core/text/FormatText.h"
#include "core/text/NumberText.h"
#include "core/text/TextUnits.h"

#include <gtest/gtest.h>

#include <cfloat>
#include <cmath>

namespace varno {
namespace {

TEST(NumberText, ShowsSevenDigits) {
    // Seven significant digits remain: 1234567.875 becomes 1234568. Exponents begin at 1E+07 and
    // below 0.0001, and negative zero loses its sign.
    const std::pair<float, const char*> cases[] = {
        {0, "0"},
        {-0.0f, "0"},
        {0.1f, "0.1"},
        {12.5f, "12.5"},
        {-3, "-3"},
        {100000, "100000"},
        {1.0f / 3, "0.3333333"},
        {1234567.875f, "1234568"},
        {1e7f, "1E+07"},
        {12345675, "1.234568E+07"},
        {12345665, "1.234567E+07"}, // halves go away from zero, not to the even digit
        {0.0001f, "0.0001"},
        {0.00012345678f, "0.0001234568"},
        {0.00001f, "1E-05"},
        {FLT_MAX, "3.402823E+38"},
        {FLT_TRUE_MIN, "1.401298E-45"},
        {NAN, "NaN"},
        {-INFINITY, "-Infinity"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(NumberText(value), text);
}

TEST(NumberText, FollowsFormats) {
    // Rounding acts as if it began from the seven digits shown: 1.005f reads as 1.005, whose half
    // then goes up to 1.01. A negative that rounds to nothing loses its sign, so -0.001 gives
    // 0.00.
    const std::tuple<TextValue, const char*, const char*> cases[] = {
        {4.99f, "F2", "4.99"},
        {0.125f, "F", "0.13"},
        {1.005f, "F2", "1.01"}, // 1.00499999 inside
        {-0.125f, "F2", "-0.13"},
        {-0.001f, "F2", "0.00"},
        {0.5f, "F0", "1"},
        {9.96f, "F1", "10.0"},
        {1e10f, "F1", "10000000000.0"},
        {int64_t{7}, "F2", "7.00"},
        {7.25f, "#0.#", "7.3"},
        {7.0f, "#0.##", "7"},
        {0.0f, "#0.#", "0"},
        {0.5f, "#.##", ".5"},
        {12.3456f, "0.###", "12.346"},
        {12.0f, "00.0#", "12.0"},
        {int64_t{7}, "D2", "07"},
        {int64_t{-7}, "D2", "-07"},
        {int64_t{1234}, "D2", "1234"},
        {int64_t{0}, "D", "0"},
        {INT64_MIN, "D", "-9223372036854775808"},
    };
    for (const auto& [value, format, text] : cases) {
        EXPECT_EQ(TryFormatText("{0:" + std::string(format) + "}", {{value}}), text) << format;
    }
    // D2 is refused here because the value is a float; the integers above accept it.
    for (const char* format : {"D2", "F-1", "F100", "F1.5", "0.0.0", "%", "x"}) {
        EXPECT_EQ(NumberText(1.5f, format), std::nullopt) << format;
    }
}

TEST(FormatText, FillsPlaces) {
    EXPECT_EQ(FormatText("{0} Lv{1}", "Zoë", 12), "Zoë Lv12");
    EXPECT_EQ(FormatText("{1}{0}{1}", 1, 2.5f), "2.512.5");
    EXPECT_EQ(FormatText("{0:D2}:{1:D2}", 5, 61), "05:61");
    EXPECT_EQ(FormatText("{{0}} {0}%}}", 3), "{0} 3%}");
    // The text is three units wide, one for é and two for the emoji. Width 4 therefore adds one
    // space, on the left or, when negative, on the right, and width 1 cuts nothing off.
    EXPECT_EQ(FormatText("[{0,4}|{0,-4}|{0,1}]", "é😀"), "[ é😀|é😀 |é😀]") << "as wide as others count it";
    EXPECT_EQ(FormatText("[{0,7:F1}]", 2.0f), "[    2.0]");
    EXPECT_EQ(FormatText("nothing"), "nothing");
    EXPECT_EQ(FormatText("{0}", "{1}"), "{1}") << "values are not patterns";
}

TEST(FormatText, RefusesWhatCannotBeFilled) {
    const TextValue values[] = {int64_t{1}, "text"};
    // Two values allow places 0 and 1 only. The numbers with eleven digits do not fit in 32 bits
    // and must be refused, not wrapped into a valid place or width.
    for (const char* pattern : {"{2}", "{-1}", "{", "}", "{0", "0}", "{}", "{a}", "{0}}", "{0,}", "{0,x}", "{0 1}",
                                "{0,1001}", "{0,-1001}", "{0,99999999999}", "{99999999999}", "{0:{0}}", "{0:Q}"}) {
        EXPECT_EQ(TryFormatText(pattern, values), std::nullopt) << pattern;
    }
    // The same kind of mistake that TryFormatText answers with nullopt is an exception here.
    EXPECT_THROW(FormatText("{1}", 1), engine::GameError);
}

TEST(TextUnits, CountAsOthersDo) {
    EXPECT_EQ(TextLength("abc"), 3);
    EXPECT_EQ(TextLength("né中"), 3);
    EXPECT_EQ(TextLength("a😀"), 3);
    EXPECT_EQ(CutText("né中文", 3), "né中");
    EXPECT_EQ(CutText("a😀b", 3), "a😀");
    EXPECT_EQ(CutText("a😀b", 2), "a") << "half an emoji is none";
    EXPECT_EQ(CutText("abc", 0), "");
    EXPECT_EQ(CutText("abc", -1), "");
    EXPECT_EQ(CutText("abc", 9), "abc");
}

TEST(TextUnits, TrimWhiteSpaceOfAllScripts) {
    EXPECT_EQ(TrimText(" \t\r\n a b\u3000\u00A0"), "a b");
    EXPECT_EQ(TrimText("\u3000 "), "");
    EXPECT_EQ(TrimText("中"), "中");
}

} // namespace
} // namespace varno
