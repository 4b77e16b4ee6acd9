/*
 * Keeps one model for an item: SetModel clones it from the data's prefab the first time, then
 * moves and shows the same one again. UnUse only hides it, so that OnUse can bring it back, while
 * Remove destroys it.
 */
#include "battle/item/loot/LootEntity.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"

namespace varno {

void LootEntity::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    mData = &itemData;
    SetModel(uid, pos);
}

void LootEntity::SetModel(int32_t uid, Vec3 pos) {
    if (mObj) {
        // In this order, so that the physics never sees it where it was before.
        mObj->SetPosition(pos);
        mObj->SetActive(true);
    } else if (mData && mData->GetModelPrefab()) {
        mObj = &mData->GetModelPrefab()->Clone({.position = pos});
    }
    // A reused model is wrapped again too, because OnUse may bring another uid. Without a prefab
    // there is nothing to wrap.
    if (mObj) Wrap(*mObj, uid);
}

void LootEntity::Remove() {
    if (mObj) mObj->Destroy();
    ItemEntity::Remove();
}

void LootEntity::UnUse() {
    if (mObj) mObj->SetActive(false);
}

void LootEntity::OnUse(int32_t uid, Vec3 pos) {
    SetModel(uid, pos);
    ItemEntity::OnUse(uid, pos);
}

} // namespace varno
