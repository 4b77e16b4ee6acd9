/*
 * Fills the data of ammunition from its row; the model's path and the icon come from the art row
 * it refers to.
 */
#include "battle/item/data/JovAmmoData.h"

#include "data/UISpriteUtility.h"

#include "battle_generated.h"

namespace varno {

void JovAmmoData::Read(const fbs::Bullet& row) {
    ReadNames(row.Rid(), row.Title(), row.Overview());
    msPrefabName = TextOf(Row(row.Art())->Prefeb());
    mIcon = UISpriteUtility::GetSprite(TextOf(Row(row.Art())->Icon()));
    mfWeight = row.Weight();
    meAmmoType = static_cast<fb::BulletType>(row.BulletType());
    miMaxClip = row.BoxCount();
}

} // namespace varno
