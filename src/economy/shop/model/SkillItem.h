/*
 * Declares the shop entry that is filled from a skill's shop row.
 */
#pragma once

#include "economy/shop/model/ShopItemBase.h"

namespace varno {

class SkillItem final : public ShopItemBase {
public:
    void Adapt(const fbs::ShopSkill& row, const pb::ShopItemDTO* itemDto);
};

} // namespace varno
