#pragma once

// The values that tune the battle. Rules and servers may change those that are not constant.

#include <cstdint>

namespace varno::JovUtility {

inline float c_swim_height = 26.6f;                 // of the water's surface
constexpr uint32_t c_environment_layer_filiter = 1; // the layers of the ground

} // namespace varno::JovUtility
