#pragma once

// What the player's hat and backpack do for him. Each has a level, and to that comes the bonus of the best piece that
// he owns, whatever he wears. The screens show it and the server grants it.

#include <cstdint>
#include <optional>

namespace varno {

struct UpHatInfo {
    int32_t coinReward = 0;
    int32_t coinLimitPlus = 0;
    int32_t expReward = 0;
    int32_t expLimitPlus = 0;
};

// None when there is no such level.
std::optional<UpHatInfo> BonusOfHat(int32_t level, int32_t bestRid);

// More room for loot.
int32_t BonusOfBackpack(int32_t level, int32_t bestRid);

} // namespace varno
