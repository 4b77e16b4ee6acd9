/*
 * Fills a titan's shop entry from its shop row and its resource row, turning most scores into
 * fractions of the configured maximum. The number of trial videos is not part of that:
 * SetAdvMessage adds it, and finds the row by ShopId, which must be set before.
 */
#include "economy/shop/model/TitanItem.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"

#include "economy_generated.h"
#include "titan_generated.h"

namespace varno {

void TitanItem::Adapt(const fbs::ShopTitan& row, const pb::ShopItemDTO* itemDto) {
    const StaticDataManager& data = StaticDataManager::instance();
    TakeRow(row, row.TitanID(), row.ShopTitanType(), itemDto);
    weight = row.Weight();
    const Row res = data.getTitanInfo(row.TitanID())->Res();
    if (!res) return;

    // With a ScoreMax of 200, a score of 50 gives 0.25. A maximum of 0 gives 0 instead of a
    // division by zero.
    const auto share = [full = static_cast<float>(data.GetGameConfig()->ScoreMax())](int32_t score) {
        return full > 0 ? static_cast<float>(score) / full : 0;
    };
    SetLook(res->Title(), res->Describe(), TextOf(res->Icon()));
    hasMessage = true;
    // Stays a raw score, unlike those below, because the page about hits prints it as a number.
    HitPoint = res->TitanWeaknessScore();
    attack = share(res->TitanDamageScore());
    defend = share(res->TitanHpScore());
    protect = share(res->TitanShieldScore());
    speed = share(res->TitanMobilityScore());

    SkillTitle = res->SkillTitle();
    SkillDesc = res->SkillDescribe();
    if (!TextOf(res->SkillIcon()).empty()) SkillSprite = UISpriteUtility::GetSprite(TextOf(res->SkillIcon()));

    WeaponTitle = res->WeaponTitle();
    weaponDesc = res->WeaponDescribe();
    weaponAttack = share(res->WeaponDamageScore());
    shootSpeed = share(res->WeaponShootSpeedScore());
    fillSpeed = share(res->WeaponLoadingScore());
}

void TitanItem::SetAdvMessage(TitanItem& shopTitan) {
    const Row row = StaticDataManager::instance().getShopTitan(shopTitan.ShopId);
    if (row) shopTitan.freeAdvCount = row->Advertisement();
}

} // namespace varno
