/*
 * Declares the loot entity whose events carry equipment data.
 */
#pragma once

#include "battle/item/loot/LootEntity.h"

namespace varno {

class JovEquipmentBase final : public LootEntity {
public:
    bool ProcessEvent(JovClientEvent& e) override;
};

} // namespace varno
