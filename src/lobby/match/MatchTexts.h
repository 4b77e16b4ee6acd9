#pragma once

// What the boxes and buttons of queue and team say.

#include <cstdint>

namespace varno::MatchTexts {

constexpr int32_t rejoin = 18015;
constexpr int32_t matchOutOfReach = 19063;
constexpr int32_t invitesYou = 18025;
constexpr int32_t reallyLeave = 18032;
constexpr int32_t teamNotReady = 18033;
constexpr int32_t slowLink = 18075;
constexpr int32_t join = 19135;
constexpr int32_t ready = 19144;
constexpr int32_t notReadyAfterAll = 19184;

} // namespace varno::MatchTexts
