#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovSupplyData;

class JovSupplyBase final : public LootEntity {
public:
    JovSupplyData* mSupplyData = nullptr;

    // The sound of those that are used as they are picked up.
    static void OnPickUp(int32_t rid, Vec3 pos);

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
