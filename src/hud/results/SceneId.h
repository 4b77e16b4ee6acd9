#pragma once

// The scene names its match in a text, while results and reports do so in a number.

#include <cstdint>
#include <optional>

namespace varno {

// None when the text is no such number.
std::optional<int64_t> RunningSceneId();

} // namespace varno
