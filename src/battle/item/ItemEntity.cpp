#include "battle/item/ItemEntity.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "engine/object/GameObject.h"

namespace varno {

void ItemEntity::OnUse(int32_t uid, Vec3 pos) {
    SetUid(uid);
    // It may still hang under a house that is far away by now.
    if (mWrapper && !mWrapper->Object().ActiveInTree()) {
        mWrapper->Object().SetParent(ItemDataManager::GetItemSpawnManagerTrm().Get());
    }
}

void ItemEntity::SetUid(int32_t value) {
    miUid = value;
    if (mWrapper) mWrapper->uid = value;
}

void ItemEntity::Wrap(GameObject& model, int32_t uid) {
    mWrapper = model.GetOrAdd<ItemSpawnWrapper>();
    mWrapper->uid = uid;
    mWrapper->SetEntity(*this);
}

} // namespace varno
