#pragma once

#include <cstdint>
#include <optional>

namespace varno::JovUtility {

// The match that the player has left with its result, whether any server has heard so or not.
inline std::optional<int32_t> leftFight;

} // namespace varno::JovUtility
