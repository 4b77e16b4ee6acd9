#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

// A box of cartridges.
class JovAmmoBase final : public LootEntity {
public:
    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
