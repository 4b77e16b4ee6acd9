#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovAmmoData;

// A box of cartridges.
class JovAmmoBase final : public LootEntity {
public:
    JovAmmoData* mAmmoData = nullptr;

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
