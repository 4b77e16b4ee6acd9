#pragma once

// A titan, weapon or piece of armour of the player's, as far as levelling it up goes. It is read from the model at the
// time, and does not follow it.
//
//     if (const auto titan = OwnedItem::Find(ItemType::Titan, uid); titan && !titan->bMaxLv()) ...

#include "economy/loadout/items/TFItemSuper.h"

#include <optional>

namespace varno {

struct OwnedItem {
    using ItemType = TFItemSuper::ItemType;
    // Of the way to the next level.
    struct Consume {
        int32_t Time = 0; // seconds
        int32_t Cash2 = 0;
    };

    // None when he has no such thing.
    static std::optional<OwnedItem> Find(ItemType kind, int32_t uid);
    // By a LevelUpSlotENUM. A weapon is found whichever of the two kinds is named.
    static std::optional<OwnedItem> InSlot(int32_t slotKind, int32_t uid);
    // It stands in the titans' table, whoever carries it.
    static bool IsTitanFirearms(int32_t rid) { return rid >= 72000 && rid <= 72999; }

    // Also one that the static data does not know.
    bool bMaxLv() const { return lv >= lvMax; }

    ItemType etype{};
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t lv = 0;
    int32_t lvMax = 0;
    int32_t scoreRank = 0;
    int32_t nameId = 0;
    // None when its level has no price.
    std::optional<Consume> consume;
};

} // namespace varno
