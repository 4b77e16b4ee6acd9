#pragma once

// Fills texts that have places for values: "{0} Lv{1}". A place may say how wide it is, "{0,8}" (to the right) or
// "{0,-8}" (to the left), and how a number is written, "{0:F2}" (see NumberText.h). Doubled braces stand for one.

#include "engine/base/Errors.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace varno {

using TextValue = std::variant<int64_t, float, std::string>;

// Values handed over for a call, from a list or written out: {5, name}.
struct TextValues : std::span<const TextValue> {
    using span::span;
    TextValues(std::initializer_list<TextValue> list) : span(list.begin(), list.size()) {}
};

// For patterns from texts and servers: none when the pattern is broken or asks for a value that is not there.
std::optional<std::string> TryFormatText(std::string_view pattern, TextValues values);
// The same into a text that is used again and again. Half of it stands there when the pattern is broken.
bool TryFormatText(std::string& text, std::string_view pattern, TextValues values);

// For the game's own patterns, where that is a programming error.
template<class... Values> std::string FormatText(std::string_view pattern, Values&&... values) {
    const std::array<TextValue, sizeof...(Values)> list{std::forward<Values>(values)...};
    if (std::optional<std::string> text = TryFormatText(pattern, list)) return *std::move(text);
    throw engine::GameError("no text to be made from \"" + std::string(pattern) + "\"");
}

} // namespace varno
