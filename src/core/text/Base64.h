#pragma once

// Bytes as letters, for places that take only text: the standard alphabet, with padding, in one line.

#include <optional>
#include <string>
#include <string_view>

namespace varno {

std::string ToBase64(std::string_view bytes);
// None for a text that no bytes give.
std::optional<std::string> FromBase64(std::string_view text);

} // namespace varno
