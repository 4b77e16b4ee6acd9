/*
 * Measures, cuts and trims UTF-8 by looking at its bytes. Length and cut both rest on UnitsAt,
 * which gives a character's units at its first byte and 0 at the others. Trimming compares the
 * ends with a table of blanks until none fits.
 */
#include "core/text/TextUnits.h"

#include <array>

namespace varno {

namespace {

// Counted at a character's first byte. Characters of four bytes are pairs in UTF-16.
int32_t UnitsAt(char byte) {
    const auto value = static_cast<uint8_t>(byte);
    // Bytes 0x80 to 0xBF continue a character, so the four bytes of an emoji count 2, 0, 0, 0.
    const bool goesOn = (value & 0xC0) == 0x80;
    return goesOn ? 0 : value >= 0xF0 ? 2 : 1;
}

constexpr std::array<std::string_view, 25> whiteSpace = {
    " ",      "\t",     "\n",     "\v",     "\f",     "\r",     "\u0085", "\u00A0", "\u1680",
    "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
    "\u2009", "\u200A", "\u2028", "\u2029", "\u202F", "\u205F", "\u3000"};

// In bytes, as the table's entries differ in length: 1 for a blank, 3 for U+3000. The 0 ends the
// loop in TrimText.
size_t SpaceAtStart(std::string_view text) {
    for (std::string_view space : whiteSpace) {
        if (text.starts_with(space)) return space.size();
    }
    return 0;
}

size_t SpaceAtEnd(std::string_view text) {
    for (std::string_view space : whiteSpace) {
        if (text.ends_with(space)) return space.size();
    }
    return 0;
}

} // namespace

int32_t TextLength(std::string_view text) {
    int32_t length = 0;
    for (char byte : text) length += UnitsAt(byte);
    return length;
}

std::string CutText(std::string_view text, int32_t units) {
    for (size_t i = 0; i < text.size(); ++i) {
        // In valid text this can fall below zero only at a first byte, so the cut lies between
        // characters: "a" and an emoji, cut to 2 units, leave "a".
        units -= UnitsAt(text[i]);
        if (units < 0) return std::string(text.substr(0, i));
    }
    return std::string(text);
}

std::string TrimText(std::string_view text) {
    while (size_t size = SpaceAtStart(text)) text.remove_prefix(size);
    while (size_t size = SpaceAtEnd(text)) text.remove_suffix(size);
    return std::string(text);
}

} // namespace varno
