#pragma once

#include <string>
#include <string_view>

// Finds words that players' messages may not hold. Each language has its own list; capitals matter.
namespace varno::PhraseUtility {

// Words are separated by commas. A language may be given in several parts.
void AddLang(std::string_view lang, std::string_view wordsTable);

// True when the text held a word of the language. Every character of those words becomes `blockSymbolic`, two of them
// for a character that takes two units in UTF-16, so that the text stays as long as it was; 0 changes nothing.
bool FilterWord(std::string_view lang, std::string& word, char blockSymbolic);

// Tries the languages in the order in which they came and stops at the first that finds something.
bool FilterWordSlow(std::string& word, char blockSymbolic);

} // namespace varno::PhraseUtility
