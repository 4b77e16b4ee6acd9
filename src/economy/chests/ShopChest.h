#pragma once

#include "engine/ui/Sprite.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

// Something that is in a chest, or may be.
struct ShopChestItem final : TemplateForCell {
    Shared<Sprite> ItemSprite;
    int32_t num = 0; // 0 is not shown
};

enum class ShopChestType { TimeChest, GoldChest };

// An offer of the chest shop. Its id is the rid of its ChestShopInfo.
struct ShopChest final : TemplateForCell {
    Shared<Sprite> imgSprite;
    bool isSilverCoin = false;
    int32_t coinNum = 0; // 0 is free
    int32_t coinType = 0;
    int32_t descrip = 0;
    int32_t title = 0;
    std::string time; // that it takes to open
    int32_t sort = 0;
    ShopChestType type = ShopChestType::TimeChest;
    ElementList<ShopChestItem> items = MakeShared<std::vector<Shared<ShopChestItem>>>();
};

// The news that the player has got a chest.
struct ChestLink {
    int32_t chestID = 0;     // the offer that it came from
    int32_t listchestID = 0; // its own ChestInfo
    int32_t Description = 0;
    Shared<Sprite> sprite;
    int32_t chestDesc = 0; // the text that fills the place in Description, if that has one
};

} // namespace varno
