#pragma once

// Length, cut and trim of what players type and read. Text is UTF-8, but limits count UTF-16 units, as the server and
// the other players' clients do: most characters are one, emoji two. No character is ever halved.

#include <cstdint>
#include <string>
#include <string_view>

namespace varno {

int32_t TextLength(std::string_view text);

// As much of the beginning as fits into so many units.
std::string CutText(std::string_view text, int32_t units);

// Without white space at both ends, that of other scripts included.
std::string TrimText(std::string_view text);

} // namespace varno
