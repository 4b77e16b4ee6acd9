/*
 * Ids of the texts about friends, such as those for message boxes, labels and the notes on a
 * friend's entry.
 */
#pragma once

#include <cstdint>

namespace varno {

namespace FriendTexts {

constexpr int32_t teamIsFull = 18034, friendAlready = 18038;
constexpr int32_t reallyDelete = 18039, inTeam = 19139, invited = 19142, ownNumber = 19171;
constexpr int32_t noFriends = 19172, noRequests = 19173, declined = 19190;

} // namespace FriendTexts

} // namespace varno
