/*
 * Gives names to text ids, as compile-time constants that several sources can include without
 * clashing definitions. The numbers do not form one run: 30002 is followed by 30004 here, and
 * 19205 by 19214, so a new id cannot be worked out from its neighbour.
 */
#pragma once

// The ids of what the boxes say about login, reconnection and requests.

#include <cstdint>

namespace varno::SessionText {

// Titles
constexpr int32_t ServerNotice = 30001;

constexpr int32_t Maintenance = 30002;
constexpr int32_t UpdateNeeded = 30004;
constexpr int32_t RegionUnsupported = 19065;
constexpr int32_t LoginFailed = 18011;
constexpr int32_t AccountIsNotKept = 18014;
constexpr int32_t ConnectionLost = 18009;
constexpr int32_t NoSuchPlayer = 18036;
constexpr int32_t FriendRequestSent = 18037;

constexpr int32_t Bound = 19202;
constexpr int32_t BindFailed = 19203;
constexpr int32_t Unbound = 19204;
constexpr int32_t UnbindFailed = 19205;
constexpr int32_t NoSocialAccount = 19214;
constexpr int32_t NoGameServicesAccount = 19215;
constexpr int32_t BindRewardGiven = 19224;
constexpr int32_t BindRewardRefused = 19225;

} // namespace varno::SessionText
