#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovEquipmentDataBase;

class JovEquipmentBase final : public LootEntity {
public:
    JovEquipmentDataBase* mEquipmentData = nullptr;

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
