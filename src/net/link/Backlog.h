#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>

namespace varno {

// How many of the messages that wait are for this step. They come no faster than a few in each, so many of them have
// piled up while the program stood still, and whoever comes back to a match sees the present a second later.
inline size_t ShareOfStep(size_t waiting, int32_t usual) {
    constexpr size_t stepsToCatchUp = 10;
    return std::max(static_cast<size_t>(usual), waiting / stepsToCatchUp);
}

} // namespace varno
