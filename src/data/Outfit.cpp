/*
 * Adds the bonus of the best owned piece to what the level grants, both read from
 * StaticDataManager.
 */
#include "data/Outfit.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"

namespace varno {

std::optional<UpHatInfo> BonusOfHat(int32_t level, int32_t bestRid) {
    const Row row = StaticDataManager::instance().getHatLevelInfo(level);
    // Without this test an unknown level would still yield the hat's own bonus; an unknown bestRid
    // merely reads as default fields.
    if (!row) return {};
    const Row best = StaticDataManager::instance().getHatInfo(bestRid);
    return UpHatInfo{row->CoinReward() + best->CashRewardAdd(), row->CoinLimitPlus() + best->CashLimitAdd(),
                     row->ExpReward(), row->ExpLimitPlus()};
}

int32_t BonusOfBackpack(int32_t level, int32_t bestRid) {
    const StaticDataManager& data = StaticDataManager::instance();
    return data.getBackPackLevelInfo(level)->SpacePlus() + data.getBackPackInfo(bestRid)->SpaceAdd();
}

} // namespace varno
