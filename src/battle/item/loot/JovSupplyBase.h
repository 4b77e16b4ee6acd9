#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovSupplyBase final : public LootEntity {
public:
    // The sound of those that are used as they are picked up.
    static void OnPickUp(int32_t rid, Vec3 pos);

    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
