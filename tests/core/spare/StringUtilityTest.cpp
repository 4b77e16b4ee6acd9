/*
 * Checks the conversion between strings and zero-terminated byte buffers, and the search for
 * broken surrogate pairs in UTF-16 text.
 */
#include "core/spare/StringUtility.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(StringUtility, TextsFitIntoBuffersThatEndWithAZero) {
    const std::tuple<const char*, size_t, std::vector<uint8_t>> cases[] = {
        {"abc", 3, {'a', 'b', 0}},
        {"abc", 6, {'a', 'b', 'c', 0, 7, 0}},
        // Half a character would be none.
        {"aé", 3, {'a', 0, 0}},
        {"aé", 4, {'a', 0xC3, 0xA9, 0}},
        {"é", 1, {0}},
        {"", 2, {0, 0}},
        {"abc", 0, {}},
    };
    for (const auto& [text, size, expected] : cases) {
        // The filling of 7 shows which bytes are written: "abc" in six bytes sets a zero after the
        // text and one at the very end, and leaves the 7 between them.
        std::vector<uint8_t> buffer(size, 7);
        StringUtility::StringToUTF8Bytes(text, buffer);
        EXPECT_EQ(buffer, expected) << text << ' ' << size;
    }
}

TEST(StringUtility, ReadsBuffersOfAnyContent) {
    // Reading stops at the first zero. In the broken text 0xC3 announces a second byte, but 'b'
    // cannot be one.
    const std::vector<uint8_t> sound{'a', 0xC3, 0xA9, 0, 0}, broken{'a', 0xC3, 'b', 0};
    EXPECT_EQ(StringUtility::BytesToString(sound), "aé");
    EXPECT_EQ(StringUtility::UTF8BytesToString(sound), "aé");
    // Each byte beyond ASCII becomes a question mark, so the two bytes of é give two.
    EXPECT_EQ(StringUtility::ASCIIBytesToString(sound), "a??");
    EXPECT_EQ(StringUtility::BytesToString(broken), "a\uFFFDb");
    EXPECT_EQ(StringUtility::UTF8BytesToString(broken), std::nullopt);
    EXPECT_EQ(StringUtility::UTF8BytesToString({}), std::nullopt);
}

TEST(StringUtility, FindsHalfPairs) {
    engine::LogCapture log;
    // The emoji is a proper pair, and U+E000 is the first code after the surrogates.
    EXPECT_TRUE(StringUtility::IsAvailableString(u"a\U0001F600\uE000"));
    EXPECT_TRUE(log.Lines().empty());
    // A lone tail is reported at its own index, a lone head at the index after it, where the tail
    // should be: 1 + 1 = 2 and 0 + 1 = 1.
    const std::pair<std::u16string, const char*> cases[] = {
        {{'a', 'b', 0xDC00}, "at 2 (missing surrogate head)"},
        {{'a', 0xD800, 'b'}, "at 2 (missing surrogate tail)"},
        {{0xD800}, "at 1 (missing surrogate tail)"},
    };
    for (const auto& [text, line] : cases) {
        EXPECT_FALSE(StringUtility::IsAvailableString(text));
        EXPECT_TRUE(log.Contains(line)) << line;
    }
}
