#pragma once

// Whether the player is a man; true is male.

#include <cstdint>

namespace varno::JovUtility {

// By his agent.
bool LocalPlayerGender();

// ---- Not needed at the moment

bool PlayerGenderFromRid(int32_t rid);

} // namespace varno::JovUtility
