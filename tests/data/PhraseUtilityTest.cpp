/*
 * Checks the masking of banned words, which are kept in one list per language. A text is filtered
 * either by one named language or by the languages in turn. The cases fix which of several
 * overlapping words wins, how many mask characters replace it, and what happens to a word that is
 * too long.
 */
#include "data/PhraseUtility.h"

#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(WordFilter, MasksWholeWordsLongestFirst) {
    struct Case {
        std::string_view words, text, masked;
    };
    // The longest word that fits is taken, with a shorter one as fallback: abd still loses its ab.
    // The search goes on behind a match, so aaa keeps its last letter. The emoji counts as two
    // units and becomes two stars.
    const Case cases[] = {
        {"ab,abc", "xabcx", "x***x"},
        {"ab,abc", "abd", "**d"},
        {"abc, abzq", "abz", "abz"}, // the beginning of a word is none
        {"abc, abzq", "ab", "ab"},
        {"aa", "aaa", "**a"},
        {"Ab", "ab", "ab"},
        {" ab ,, cd ", "abcd", "****"},
        {"дура,😀", "Ты дура 😀!", "Ты **** **!"}, // as many units as before
        {"é", "è", "è"},                           // shares a byte
    };
    int number = 0;
    for (const Case& each : cases) {
        // Each case has a language of its own, because words added to the same one would pile up.
        std::string language = std::to_string(number++);
        PhraseUtility::AddLang(language, each.words);
        std::string text(each.text);
        // A mask of 0 reports a find without changing the text.
        EXPECT_EQ(PhraseUtility::FilterWord(language, text, 0), each.text != each.masked);
        EXPECT_EQ(text, each.text) << "only looked";
        PhraseUtility::FilterWord(language, text, '*');
        EXPECT_EQ(text, each.masked);
    }
    std::string text = "ab";
    EXPECT_FALSE(PhraseUtility::FilterWord("unknown", text, '*'));
}

TEST(WordFilter, LanguagesAreTriedInOrderUntilOneFindsSomething) {
    PhraseUtility::AddLang("en", "ab");
    PhraseUtility::AddLang("fr", "cd");
    PhraseUtility::AddLang("en", "ef");
    PhraseUtility::AddLang("", "x");
    std::string text = "ab cd ef x";
    EXPECT_TRUE(PhraseUtility::FilterWordSlow(text, '*'));
    // The second en list was added to the first, so ab and ef are both masked. The search then
    // ends, and cd stays.
    EXPECT_EQ(text, "** cd ** x");

    engine::LogCapture log;
    // A word of 129 units is left out with a warning; the z after it in the same list still
    // counts.
    PhraseUtility::AddLang("en", std::string(129, 'y') + ",z");
    EXPECT_EQ(log.Count(engine::Log::Level::Warning), 1u);
    text = "z" + std::string(129, 'y');
    EXPECT_TRUE(PhraseUtility::FilterWordSlow(text, '*'));
    EXPECT_EQ(text, "*" + std::string(129, 'y'));
}
