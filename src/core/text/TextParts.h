#pragma once

// Taking texts apart.

#include <charconv>
#include <optional>
#include <string_view>
#include <vector>

namespace varno {

// What stands between the separators, each of which is one character. Empty parts count.
std::vector<std::string_view> SplitText(std::string_view text, std::string_view separators);

// None when the text is anything but a whole number that fits.
template<class T> std::optional<T> ReadInteger(std::string_view text) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

} // namespace varno
