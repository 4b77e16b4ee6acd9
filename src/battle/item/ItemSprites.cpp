/*
 * Finds an item's pictures by rid. Three functions share PictureOf and differ only in the ItemData
 * member they pass.
 */
#include "battle/item/ItemSprites.h"

#include "battle/item/ItemDataManager.h"

namespace varno::UISpriteUtility {

namespace {

// Takes a pointer to the member, so the null check stands in one place.
Shared<Sprite> PictureOf(int32_t rid, Shared<Sprite> ItemData::* picture) {
    const ItemData* data = ItemDataManager::instance().GetData(rid);
    return data ? data->*picture : nullptr;
}

} // namespace

Shared<Sprite> GetItemIconSprite(int32_t rid) { return PictureOf(rid, &ItemData::mIcon); }

Shared<Sprite> GetWeaponSprite(int32_t rid) { return PictureOf(rid, &ItemData::mBigIcon); }

Shared<Sprite> GetWeaponSilhouetteSprite(int32_t rid) { return PictureOf(rid, &ItemData::mNotifyIcon); }

} // namespace varno::UISpriteUtility
