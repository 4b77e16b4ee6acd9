/*
 * Declares the shop item that is filled from an agent's row.
 */
#pragma once

#include "economy/shop/model/ShopItemBase.h"

namespace varno {

class AgentItem final : public ShopItemBase {
public:
    void Adapt(const fbs::ShopAgent& row, const pb::ShopItemDTO* itemDto);
};

} // namespace varno
