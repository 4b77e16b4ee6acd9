#pragma once

#include "core/time/LocalTime.h"
#include "economy/chests/ShopChest.h"

namespace varno {

enum class ListChestType { Open, Blank, Lock };

// A place on the shelf of timed chests: one with a chest, an empty one, or one that is still locked. Its id is the rid
// of the chest's ChestInfo.
struct ListChest final : TemplateForCell {
    LocalTime localTime; // ends when the chest opens for nothing
    Shared<Sprite> ItemSprite;
    ListChestType type = ListChestType::Open;
    std::string levelDescrip; // what unlocks the place
    // The price of not waiting.
    int32_t UnLockCost = 0;
    int32_t CostType = 0;
    bool isSiliverCoin = false;
    int32_t descrip = 0;
    ElementList<ShopChestItem> items = MakeShared<std::vector<Shared<ShopChestItem>>>();
};

} // namespace varno
