#pragma once

// Friends, and those who may become one.

#include <cstdint>

namespace varno {

void FetchSNSData();
// Asks somebody to be the player's friend.
void AddInvitation(int32_t playerUId);
// The two answers to somebody who has asked the player.
void AddFriend(int32_t playerUId);
void RemoveInvitation(int32_t playerUId);
void RemoveFriend(int32_t playerUId);
// The answer is the result of the search in FriendContainer, or a box.
void QueryPlayerByUId(int32_t playerUId);

} // namespace varno
