/*
 * Turns the static tables into the two pools and the buttons that roll from them, once, on the
 * first call of Get. Each pool keeps the same shared entries in two orders, so an entry found
 * through one list is the very object in the other, and the strip and the gain dialog can compare
 * by pointer. The buttons point back at their pool inside this object, so it has to stay where it
 * was made.
 */
#include "economy/chips/gacha/WaferGacyaContext.h"

#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

constexpr int32_t silverPoolText = 19526, goldPoolText = 19527, singleRollText = 19537, massRollText = 19538;

// An item without static info still becomes an entry, with a nameId of 0 and the default type.
Shared<WaferGacyaItemInfo> EntryOf(const fbs::ChipDrop& drop) {
    const auto entry = MakeShared<WaferGacyaItemInfo>();
    entry->id = drop.ItemRId();
    entry->count = drop.Count();
    entry->quality = drop.Quality();
    if (const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(entry->id)) {
        entry->nameId = item->nameId;
        entry->resType = item->type;
    }
    return entry;
}

WaferGacyaSelectGroupInfo PoolOf(int32_t nameId, int32_t libId) {
    WaferGacyaSelectGroupInfo pool{.nameId = nameId, .libItemInfoList = MakeShared<WaferGacyaItems>()};
    for (const fbs::ChipDrop* drop : Each(StaticDataManager::instance().TryGetChipDropLib(libId)->Drops())) {
        pool.libItemInfoList->push_back(EntryOf(*drop));
    }
    pool.libSortInfoList = *pool.libItemInfoList;
    // Entries of equal quality may end up in any order, as this sort is not stable.
    std::ranges::sort(pool.libSortInfoList, std::greater(), [](const auto& entry) { return entry->quality; });
    return pool;
}

} // namespace

// The count matters too: 100 and 500 of the same money are two different prizes.
bool WaferGacyaItemInfo::IsSameItem(const pb::GoodsExchangeDTO& goods) const {
    return goods.rid() == id && goods.count() == count;
}

const WaferGacyaContext& WaferGacyaContext::Get() {
    static const WaferGacyaContext context;
    return context;
}

WaferGacyaContext::WaferGacyaContext() {
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    const Row game = StaticDataManager::instance().GetGameConfig();
    const auto button = MakeShared<WaferGacyaSelectBtnInfo, WaferGacyaSelectBtnInfo>;

    silverInfo = PoolOf(silverPoolText, config->RollTitanChipCash2Lib());
    // The buttons come after the pool, since assigning a whole pool replaces its button list as
    // well.
    silverInfo.btnInfoList = {
        button({singleRollText, pb::ROLLCHIP_CASH2SINGLE, &silverInfo, game->Cash2RId(),
                config->RollTitanChipCash2SinglePrice(), EventID::TFX_CLICK_BUY_CHIP_CASH2}),
        button({massRollText, pb::ROLLCHIP_CASH2MASS, &silverInfo, game->Cash2RId(),
                config->RollTitanChipCash2MassPrice(), EventID::TFX_CLICK_BUY_CHIP_CASH2_5}),
    };
    goldInfo = PoolOf(goldPoolText, config->RollTitanChipCash1Lib());
    goldInfo.btnInfoList = {
        button({singleRollText, pb::ROLLCHIP_CASH1SINGLE, &goldInfo, game->Cash1RId(),
                config->RollTitanChipCash1SinglePrice(), EventID::TFX_CLICK_BUY_CHIP_CASH1}),
        button({massRollText, pb::ROLLCHIP_CASH1MASS, &goldInfo, game->Cash1RId(),
                config->RollTitanChipCash1MassPrice(), EventID::TFX_CLICK_BUY_CHIP_CASH1_5}),
    };
    // No cost is given, so costId and costCount stay 0.
    advBtnInfo = button({.type = pb::ROLLCHIP_CASH2ADV, .groupInfo = &silverInfo});
}

} // namespace varno
