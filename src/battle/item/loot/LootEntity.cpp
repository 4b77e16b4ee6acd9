#include "battle/item/loot/LootEntity.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "game/commands/JovClientEvent.h"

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

void LootEntity::ProcessLootEvent(const JovClientEvent& e, ItemData* data) {
    if (e.eventID == E_EVENT_SPAWN && data) Spawn(e.Get<int32_t>("uid"), *data, e.Get<Vec3>("position"));
    if (e.eventID == E_EVENT_DROP) Drop(e.Get<Vec3>("offset"));
    if (e.eventID == E_EVENT_PICKUP) PickUp(*e.Get<Ref<JovAbstractPlayer>>("player"));
}

void LootEntity::ProcessStackEvent(const JovClientEvent& e, ItemData* data) {
    constexpr int32_t remove = 3, recycle = 4;
    ProcessLootEvent(e, data);
    if (e.eventID == remove) Remove();
    if (e.eventID == recycle) ItemDataManager::instance().RecycleRid(this);
}

} // namespace varno
