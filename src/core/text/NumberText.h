#pragma once

// Numbers as players see them: at most 7 significant digits of a float, halves rounded away from zero, a point
// whatever the device's language. {fmt} writes them differently; keep it for the log.

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace varno {

std::string NumberText(float value);

// In one of the formats that texts use:
//     F, F0, F2       so many decimals, 2 unless said
//     D, D2           a whole number with at least so many digits
//     #0.##, 0.0      by example: 0 is always written, # only when needed
// None when the format is no such thing or doesn't suit the number.
std::optional<std::string> NumberText(float value, std::string_view format);
std::optional<std::string> NumberText(int64_t value, std::string_view format);

} // namespace varno
