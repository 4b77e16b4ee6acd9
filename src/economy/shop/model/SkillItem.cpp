/*
 * Fills a shop entry for a skill from its shop row and its skill row; without a skill row the look
 * is not set and hasMessage is not raised.
 */
#include "economy/shop/model/SkillItem.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"

namespace varno {

void SkillItem::Adapt(const fbs::ShopSkill& row, const pb::ShopItemDTO* itemDto) {
    TakeRow(row, row.SkillID(), row.ShopSkillType(), itemDto);
    const Row skill = StaticDataManager::instance().getSkill(row.SkillID());
    if (!skill) return;
    SetLook(skill->Title(), skill->Describe(), TextOf(skill->Icon()));
    hasMessage = true;
}

} // namespace varno
