#pragma once

// An item that only ever lies on the ground: who picks it up has a number in his backpack, and the model is put aside.

#include "battle/item/ItemEntity.h"

namespace varno {

class LootEntity : public ItemEntity {
public:
    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void Remove() override;
    void UnUse() override;
    void OnUse(int32_t uid, Vec3 pos) override;

protected:
    Ref<GameObject> mObj;

private:
    void SetModel(int32_t uid, Vec3 pos);

    ItemData* mData = nullptr;
};

} // namespace varno
