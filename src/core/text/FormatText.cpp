/*
 * Copies a pattern to the output piece by piece and replaces each place in braces by a value.
 * TryFormatText finds the braces, FillPlace reads index, width and format between them, and
 * ValueText writes the value. A failure in one of them comes back as none or false and ends the
 * whole text at once.
 */
#include "core/text/FormatText.h"

#include "core/text/NumberText.h"
#include "core/text/TextParts.h"
#include "core/text/TextUnits.h"

#include <algorithm>
#include <cstdlib>

namespace varno {

namespace {

// No screen is wider, and a broken text must not fill the memory with blanks.
constexpr int widest = 1000;

// Only numbers can fail on a format; a string ignores it, so "{0:F2}" with "abc" gives "abc".
std::optional<std::string> ValueText(const TextValue& value, std::string_view format) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<float>(&value)) return NumberText(*number, format);
    return NumberText(std::get<int64_t>(value), format);
}

// What stands between the braces: INDEX[,WIDTH][:FORMAT].
std::optional<std::string> FillPlace(std::string_view place, TextValues values) {
    const size_t colon = std::min(place.find(':'), place.size());
    // Without a colon both positions are held at the end, which leaves the format empty; substr
    // would throw for a start beyond it.
    const std::string_view format = place.substr(std::min(colon + 1, place.size()));
    place = place.substr(0, colon);
    const size_t comma = place.find(',');

    const std::optional<int> index = ReadInteger<int>(place.substr(0, comma));
    const std::optional<int> width = comma == place.npos ? 0 : ReadInteger<int>(place.substr(comma + 1));
    if (!index || *index < 0 || static_cast<size_t>(*index) >= values.size()) return {};
    if (!width || *width > widest || *width < -widest) return {};

    std::optional<std::string> text = ValueText(values[static_cast<size_t>(*index)], format);
    if (!text) return {};
    // Counted in UTF-16 units, not bytes. "abc" gets two blanks in front for a width of 5 and two
    // behind for -5; a text longer than its width is not cut.
    const int missing = std::abs(*width) - TextLength(*text);
    if (missing > 0) text->insert(*width > 0 ? 0 : text->size(), static_cast<size_t>(missing), ' ');
    return text;
}

} // namespace

std::optional<std::string> TryFormatText(std::string_view pattern, TextValues values) {
    std::string text;
    if (!TryFormatText(text, pattern, values)) return {};
    return text;
}

bool TryFormatText(std::string& text, std::string_view pattern, TextValues values) {
    text.clear();
    while (true) {
        const size_t brace = pattern.find_first_of("{}");
        text += pattern.substr(0, brace);
        if (brace == pattern.npos) return true;
        pattern.remove_prefix(brace);

        // Tested before single braces, or "{{" would be read as the start of a place and "}}" as a
        // stray brace.
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern[0];
            pattern.remove_prefix(2);
            continue;
        }
        const size_t end = pattern.find('}');
        if (pattern[0] == '}' || end == pattern.npos) return false;
        const std::optional<std::string> value = FillPlace(pattern.substr(1, end - 1), values);
        if (!value) return false;
        text += *value;
        pattern.remove_prefix(end + 1);
    }
}

} // namespace varno
