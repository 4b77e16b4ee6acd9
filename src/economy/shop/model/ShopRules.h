#pragma once

// All in which the shop's eight kinds differ.

#include "data/Tables.h"
#include "economy/shop/model/EShopItemType.h"
#include "protocol/ProxyModelIndex.h"

#include <span>
#include <vector>

namespace varno {

struct PlayerPM;

struct ShopRules {
    static std::span<const ShopRules> All();

    EShopItemType type;
    bool (*owns)(int32_t rid, const PlayerPM& player, const fbs::GameConfig& config);
    // The rid of what he has equipped.
    int32_t (*equipped)(const PlayerPM& player, const fbs::GameConfig& config);
    // The player's fields on which those two depend.
    std::vector<ProxyModelIndex::Id> ownedFields = {};
    std::vector<ProxyModelIndex::Id> equippedFields = {};
    // One can have several of a thing.
    bool isCounted = false;
};

} // namespace varno
