#pragma once

// Friends, and those who may become one.

#include <cstdint>

namespace varno {

void FetchSNSData();
// Asks somebody to be the player's friend.
void AddInvitation(int32_t playerUId);

} // namespace varno
