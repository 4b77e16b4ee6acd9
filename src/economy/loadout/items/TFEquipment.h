#pragma once

// A piece of the pilot's armour.

#include "economy/loadout/items/TFItemBase.h"

namespace varno {

struct PilotEquipmentPM;

class TFEquipment final : public TFItemWithDesc {
public:
    using TFItemWithDesc::TFItemWithDesc;

    void Adapt(const pb::TFxShopItemDTO& offer);
    void Adapt(const PilotEquipmentPM& record, bool isInit);

    // A PilotArmorENUM.
    int32_t SlotType = 0;

private:
    void SetWeapone();
};

} // namespace varno
