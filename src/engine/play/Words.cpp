/*
 * Cuts a script line into words once, in the constructor, and then hands them out from the front
 * of a list. The At methods look at the first word without taking it; the methods that take a word
 * go through Next, which throws a GameError when the word is missing or doesn't fit. Take and
 * Option remove words too, so the order of calls decides what each later call finds.
 */
#include "engine/play/Words.h"

#include "engine/base/Errors.h"
#include "engine/platform/Screen.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <sstream>

namespace engine {

namespace {

constexpr std::string_view blanks = " \t\r";

std::optional<double> NumberIn(std::string_view text) {
    double number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    // The whole text has to be a number, so "3px" is none. The comparison is negated so that NaN,
    // which from_chars accepts, is refused together with infinity and all from 1e9 on.
    if (error != std::errc() || end != text.end() || !(std::abs(number) < 1e9)) return {};
    return number;
}

// With a whole of 1920, "25%" gives 480 and "25" stays 25.
std::optional<double> LengthIn(std::string_view text, int32_t whole) {
    if (!text.ends_with('%')) return NumberIn(text);
    const std::optional<double> percent = NumberIn(text.substr(0, text.size() - 1));
    return percent ? *percent * whole / 100 : percent;
}

std::optional<Vec2> PixelsIn(std::string_view text) {
    const size_t comma = text.find(',');
    if (comma == text.npos) return {};
    const std::optional<double> x = LengthIn(text.substr(0, comma), TheScreen().size.width);
    const std::optional<double> y = LengthIn(text.substr(comma + 1), TheScreen().size.height);
    if (!x || !y) return {};
    return Vec2(*x, *y);
}

} // namespace

Words::Words(std::string_view line) {
    while (true) {
        // When just blanks are left, the search gives npos, and the minimum turns that into the
        // rest of the line.
        line.remove_prefix(std::min(line.size(), line.find_first_not_of(blanks)));
        // A # begins a comment only at the start of a word: "a#b" is one word.
        if (line.empty() || line.starts_with('#')) return;
        words.push_back(Cut(line));
    }
}

Words::Word Words::Cut(std::string_view& line) {
    Word word;
    if (line[0] != '"' && line[0] != '\'') {
        word.letters = line.substr(0, line.find_first_of(blanks));
        line.remove_prefix(word.letters.size());
        return word;
    }
    word.quote = line[0];
    size_t at = 1;
    for (; at < line.size() && line[at] != word.quote; ++at) {
        // A backslash makes the next character an ordinary letter, so \" doesn't close the quote.
        if (line[at] == '\\' && at + 1 < line.size()) ++at;
        word.letters += line[at];
    }
    if (at == line.size()) throw GameError("a quote is not closed");
    line.remove_prefix(at + 1);
    return word;
}

void Words::End() const {
    if (!Empty()) throw GameError(fmt::format("'{}' means nothing here", words[0].letters));
}

// The phrase is cut up like a line, so it may have several words. Either all of them match and are
// removed, or nothing is; a quoted word never matches.
bool Words::Take(std::string_view phrase) {
    const std::vector<Word> wanted = Words(phrase).words;
    const auto same = [](const Word& a, const Word& b) { return !b.quote && a.letters == b.letters; };
    const auto [missing, rest] = std::ranges::mismatch(wanted, words, same);
    if (missing != wanted.end()) return false;
    words.erase(words.begin(), rest);
    return true;
}

double Words::Option(std::string_view name, double otherwise) {
    const auto at = std::ranges::find_if(words, [&](const Word& word) { return !word.quote && word.letters == name; });
    if (at == words.end()) return otherwise;
    if (at + 1 == words.end()) throw GameError(fmt::format("a number is missing behind '{}'", name));
    // Brings the name and the word behind it to the front and keeps the order of the others: "Emil
    // by 0,100 over 2" becomes "over 2 Emil by 0,100". Then Take and Number can read them as
    // usual.
    std::rotate(words.begin(), at, at + 2);
    Take(name);
    return Number();
}

// The caller works out `fits` before the call, and it is false for an empty list too; so emptiness
// is tested first, to give the right message.
std::string Words::Next(bool fits, std::string_view wanted) {
    if (Empty()) throw GameError(fmt::format("{} is missing", wanted));
    if (!fits) throw GameError(fmt::format("'{}' is not {}", words[0].letters, wanted));
    std::string letters = std::move(words[0].letters);
    words.erase(words.begin());
    return letters;
}

std::string Words::Name() { return Next(true, "a name"); }

bool Words::AtText() const { return !Empty() && words[0].quote == '"'; }
std::string Words::Text() { return Next(AtText(), "a text in double quotes"); }

// An empty optional compares as less than any number, so a word that is no number fails here as
// well.
bool Words::AtNumber() const { return !Empty() && !words[0].quote && NumberIn(words[0].letters) >= 0.0; }
// Next throws unless AtNumber held for this word, so NumberIn has a value to dereference. Pixels
// relies on AtPixels in the same way.
double Words::Number() { return *NumberIn(Next(AtNumber(), "a number")); }

float Words::SignedNumber() {
    float number = 0;
    if (!(std::istringstream(Name()) >> number)) throw GameError("a number was expected");
    return number;
}

bool Words::AtPixels() const { return !Empty() && !words[0].quote && PixelsIn(words[0].letters); }
Vec2 Words::Pixels() { return *PixelsIn(Next(AtPixels(), "a pair like 300,40 or 25%,50%")); }

} // namespace engine
