#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct ChestShopItemPM {
    int32_t rid = 0;
    Whole<pb::ChestShopItemDTO> data;
};

// What an activity offers to draw from. No server sends these.
struct ActivityChestPM {
    int32_t activityChestRId = 0;
    int32_t remainTime = 0;
    IntList slots;
    IntList excludes;
    IntList takens;
};

struct ChestPM {
    static constexpr int32_t cacheId = 29001;

    int32_t chestShopFreshTime = 0; // seconds since 1970: when there will be others
    Elements<ChestShopItemPM> chestShopItems;
    WithAttachment<bool, pb::GetChestDTO> getChestTrigger;         // a chest, for the player
    WithAttachment<bool, pb::GoodsExchangePackDTO> getItemTrigger; // what was in it
};

} // namespace varno
