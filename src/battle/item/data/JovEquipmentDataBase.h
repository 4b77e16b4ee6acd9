#pragma once

#include "battle/item/data/ItemData.h"
#include "protocol/Messages.h"

namespace varno {

// Helmets, vests and the like.
class JovEquipmentDataBase final : public ItemData {
public:
    fb::EquipmentType meEquipmentType{};
    int32_t miLv = 0;

    void Read(const fbs::Equipment& row);
};

} // namespace varno
