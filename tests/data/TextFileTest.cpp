#include "data/TextFile.h"

#include <gtest/gtest.h>

using namespace varno;

// Entries of 4 bytes, then the strings.
static std::vector<uint8_t> File(std::initializer_list<int> numbers, std::string_view strings) {
    std::vector<uint8_t> bytes;
    for (int number : numbers) {
        for (int shift = 0; shift < 32; shift += 8) bytes.push_back(number >> shift);
    }
    bytes.insert(bytes.end(), strings.begin(), strings.end());
    return bytes;
}

constexpr std::string_view abcAndXy("\3\0abc\2\0xy", 9);

TEST(TextFile, FindsTextsByIdAndLanguage) {
    TextFile texts(File({36, 1, 1001, 16, 2, 1, 0, 0, 5}, abcAndXy));
    EXPECT_EQ(texts.Find(1001, 1), "abc");
    EXPECT_EQ(texts.Find(1001, 0), "xy");
    EXPECT_EQ(texts.Find(1001, 2), "");
    EXPECT_EQ(texts.Find(1002, 1), "");
    EXPECT_EQ(texts.Broken(), 0);

    // The languages of one text may stand in two entries.
    TextFile two(File({48, 2, 1001, 24, 1001, 36, 1, 1, 0, 1, 0, 5}, abcAndXy));
    EXPECT_EQ(two.Find(1001, 1), "abc");
    EXPECT_EQ(two.Find(1001, 0), "xy");

    // An id of eight digits is not another text in the next language.
    TextFile alike(File({48, 2, 1001, 24, 10'001'001, 36, 1, 1, 0, 1, 0, 5}, abcAndXy));
    EXPECT_EQ(alike.Find(1001, 1), "abc");
    EXPECT_EQ(alike.Find(10'001'001, 0), "xy");
    EXPECT_EQ(alike.Find(1001, 0), "");
}

TEST(TextFile, BrokenEntriesAreMissingTexts) {
    const std::vector<uint8_t> cases[] = {
        {},
        {36, 0, 0},
        File({36, 1000000, 1001, 16, 1, 7, 5}, ""),         // more entries than there are
        File({36, 1, 1001, 1000, 2, 1, 0, 0, 5}, abcAndXy), // languages outside
        File({36, 1, 1001, 16, 900, 1, 0, 1, 5}, abcAndXy), // more languages than there are
        File({36, 1, 1001, 16, 1, 0, 70, 0, 5}, abcAndXy),  // string outside
        File({36, 1, 1001, 16, 1, 0, -99, 0, 5}, abcAndXy), // and before the file
        File({36, 1, 1001, 16, 1, 0, 0, 0, 5}, "\xff\xff"
                                               "a"), // longer than the file
    };
    for (const auto& bytes : cases) {
        TextFile texts(bytes);
        EXPECT_GT(texts.Broken(), 0);
        EXPECT_EQ(texts.Find(1001, 0), "");
    }
    TextFile twice(File({36, 1, 1001, 16, 2, 1, 0, 1, 5}, abcAndXy));
    EXPECT_EQ(twice.Find(1001, 1), "abc") << "the first one counts";
    EXPECT_EQ(twice.Broken(), 1);
}

// Or one wrong number would have every entry read the whole file, and a text would get the strings of its neighbours.
TEST(TextFile, NoTextHasMoreLanguagesThanTheGame) {
    std::vector<uint8_t> bytes = File({52, 2, 1001, 24, 1002, 36, 18, 0, 0, 1, 1, 5, 0}, abcAndXy);
    bytes.resize(1000);
    TextFile texts(bytes);
    EXPECT_EQ(texts.Find(1001, 0), "");
    EXPECT_EQ(texts.Find(1002, 1), "xy");
    EXPECT_EQ(texts.Broken(), 1);
    EXPECT_EQ(texts.Count(), 1);
}
