#include "engine/ui/TextLines.h"

#include "engine/base/Utf8.h"
#include "engine/ui/Font.h"

#include <algorithm>
#include <charconv>

namespace engine {

namespace {

struct NamedColor {
    std::string_view name;
    Color color;
};
constexpr std::array namedColors{
    NamedColor{"black", {0, 0, 0}},         NamedColor{"white", {1, 1, 1}},
    NamedColor{"red", {1, 0, 0}},           NamedColor{"green", {0, 0.5f, 0}},
    NamedColor{"blue", {0, 0, 1}},          NamedColor{"yellow", {1, 1, 0}},
    NamedColor{"cyan", {0, 1, 1}},          NamedColor{"magenta", {1, 0, 1}},
    NamedColor{"orange", {1, 0.65f, 0}},    NamedColor{"purple", {0.5f, 0, 0.5f}},
    NamedColor{"grey", {0.5f, 0.5f, 0.5f}}, NamedColor{"brown", {0.65f, 0.16f, 0.16f}},
    NamedColor{"lime", {0, 1, 0}},
};

std::optional<Color> ReadColor(std::string_view written) {
    const auto named = std::ranges::find(namedColors, written, &NamedColor::name);
    return named != namedColors.end() ? named->color : ColorFromHex(written);
}

// The styles that the mark-up has opened, innermost last.
struct MarkUp {
    std::vector<Color> colors;
    std::vector<float> sizes;
    int32_t bolds = 0;

    void Begin(std::string_view text) {
        colors.clear();
        sizes.clear();
        bolds = 0;
        const auto fromLast = [&](std::string_view closing) {
            const size_t last = text.rfind(closing);
            return last == text.npos ? text.npos : text.size() - last;
        };
        lastBold = fromLast("</b>");
        lastColor = fromLast("</color>");
        lastSize = fromLast("</size>");
    }

    // Takes a tag off the text's beginning. False when there is none, and the text is meant as it stands: a tag counts
    // only when it is closed somewhere.
    bool Take(std::string_view& text) {
        constexpr size_t longestTag = 32;
        const size_t end = text.substr(0, longestTag).find('>');
        if (end == text.npos) return false;
        const std::string_view tag = text.substr(1, end - 1), after = text.substr(end + 1);
        if (!Apply(tag, after)) return false;
        text = after;
        return true;
    }

private:
    // How far from the text's end the last closing tag of each kind begins: looked for once, not for every tag.
    size_t lastBold = 0, lastColor = 0, lastSize = 0;

    bool Apply(std::string_view tag, std::string_view after) {
        const auto closes = [&](size_t last) { return last <= after.size(); };
        if (tag == "b" && closes(lastBold)) return ++bolds;
        if (tag == "/b" && bolds > 0) return bolds--;
        if (tag == "/color" && !colors.empty()) return colors.pop_back(), true;
        if (tag == "/size" && !sizes.empty()) return sizes.pop_back(), true;

        std::string_view value = tag.substr(std::min(tag.size(), tag.find('=') + 1));
        if (value.size() > 1 && value.starts_with('"') && value.ends_with('"'))
            value = value.substr(1, value.size() - 2);
        if (tag.starts_with("color=") && closes(lastColor)) {
            const std::optional<Color> color = ReadColor(value);
            if (color) colors.push_back(*color);
            return color.has_value();
        }
        if (tag.starts_with("size=") && closes(lastSize)) {
            int32_t size = 0;
            const char* end = value.data() + value.size();
            if (std::from_chars(value.data(), end, size).ptr != end || size < 1 || size > 1000) return false;
            sizes.push_back(static_cast<float>(size));
            return true;
        }
        return false;
    }
};

bool IsSpace(char32_t letter) { return letter == ' ' || letter == '\t' || letter == 0x200B; }

// Thai tones stand above the vowel that stands above the consonant. For where there is none, the font has lower ones.
constexpr char32_t thaiTones = 0xE48, lowThaiTones = 0xF70A, thaiToneCount = 5;
bool IsLowThaiTone(char32_t letter) { return letter >= lowThaiTones && letter < lowThaiTones + thaiToneCount; }

// Stands on the letter before it.
bool IsMark(char32_t letter) {
    return (letter >= 0x300 && letter <= 0x36F) || letter == 0xE31 || (letter >= 0xE34 && letter <= 0xE3A) ||
           (letter >= 0xE47 && letter <= 0xE4E) || IsLowThaiTone(letter);
}

bool IsUpperThaiVowel(char32_t letter) {
    return letter == 0xE31 || (letter >= 0xE34 && letter <= 0xE37) || letter == 0xE47 || letter == 0xE4D;
}

// Written without spaces between the words.
bool IsChineseOrJapanese(char32_t letter) {
    return (letter >= 0x2E80 && letter <= 0x9FFF) || (letter >= 0xF900 && letter <= 0xFAFF) ||
           (letter >= 0xFF00 && letter <= 0xFFEF);
}

bool NeverBeginsLine(char32_t letter) {
    constexpr std::u32string_view closing =
        U"!%),.:;?]}、。々〉》」』】〕ぁぃぅぇぉっゃゅょァィゥェォッャュョー！％），．：；？］｝…";
    return IsMark(letter) || closing.find(letter) != closing.npos;
}

bool NeverEndsLine(char32_t letter) {
    constexpr std::u32string_view opening = U"([{〈《「『【〔（［｛";
    return opening.find(letter) != opening.npos;
}

bool MayBreakBetween(char32_t before, char32_t after) {
    if (IsSpace(after) || NeverBeginsLine(after) || NeverEndsLine(before)) return false;
    if (IsSpace(before) || before == '-') return true;
    // Thai has no spaces between words either, but with one of these vowels a syllable begins.
    if (after >= 0xE40 && after <= 0xE44) return before >= 0xE01 && before <= 0xE4E;
    return IsChineseOrJapanese(before) || IsChineseOrJapanese(after);
}

} // namespace

const TextLines& TextLines::Of(const Text& text, float room) {
    static auto* lines = new TextLines;
    lines->Read(text);
    lines->Break(text, room);
    return *lines;
}

void TextLines::Read(const Text& text) {
    static auto* markUp = new MarkUp;
    markUp->Begin(text.MarkUp() ? std::string_view(text.String()) : "");
    letters.clear();
    for (std::string_view rest = text.String(); !rest.empty();) {
        if (text.MarkUp() && rest.front() == '<' && markUp->Take(rest)) continue;
        const char32_t character = TakeCharacter(rest);
        if (character == '\r') continue;
        Letter letter{character,
                      markUp->sizes.empty() ? text.FontSize() : markUp->sizes.back(),
                      text.Bold() || markUp->bolds > 0,
                      {}};
        if (!markUp->colors.empty()) letter.color = markUp->colors.back();
        letters.push_back(letter);
    }
    for (size_t i = 1; i < letters.size(); ++i) {
        char32_t& tone = letters[i].character;
        const bool vowelFollows = i + 1 < letters.size() && letters[i + 1].character == 0xE33;
        if (tone < thaiTones || tone >= thaiTones + thaiToneCount || vowelFollows) continue;
        if (!IsUpperThaiVowel(letters[i - 1].character)) tone += lowThaiTones - thaiTones;
    }
}

void TextLines::Break(const Text& text, float room) {
    lines.clear();
    width = height = 0;
    // Rectangles that were made as wide as the text lose a little to rounding.
    room += 0.01f;
    size_t begin = 0;
    size_t mayBreakAt = 0;
    float x = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        Letter& letter = letters[i];
        if (letter.character == '\n') {
            AddLine(begin, i, text);
            begin = mayBreakAt = i + 1;
            x = 0;
            continue;
        }
        if (i > begin && MayBreakBetween(letters[i - 1].character, letter.character)) mayBreakAt = i;
        const float advance = Font::Advance(letter.character, letter.bold) * letter.size;
        if (x + advance > room && i > begin && !IsSpace(letter.character)) {
            // A word that is longer than a line is cut where the line ends.
            size_t next = mayBreakAt > begin ? mayBreakAt : i;
            while (next > begin + 1 && IsMark(letters[next].character)) --next;
            AddLine(begin, next, text);
            const float moved = next < i ? letters[next].x : x;
            for (size_t j = next; j < i; ++j) letters[j].x -= moved;
            x -= moved;
            begin = mayBreakAt = next;
        }
        letter.x = x;
        x += advance;
    }
    AddLine(begin, letters.size(), text);
}

void TextLines::AddLine(size_t begin, size_t end, const Text& text) {
    Line line{begin, end};
    float size = begin == end ? text.FontSize() : 0;
    for (size_t i = begin; i < end; ++i) {
        const Letter& letter = letters[i];
        size = std::max(size, letter.size);
        if (!IsSpace(letter.character)) {
            line.width = letter.x + Font::Advance(letter.character, letter.bold) * letter.size;
        }
    }
    line.height = size * (Font::above + Font::below) * text.LineSpacing();
    line.ascent = size * Font::above;
    lines.push_back(line);
    width = std::max(width, line.width);
    height += line.height;
}

} // namespace engine
