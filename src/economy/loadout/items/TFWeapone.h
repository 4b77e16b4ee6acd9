#pragma once

// A weapon of the pilot or of a titan. The kind says who carries it, the rid which table describes it: a pilot may
// carry a weapon from the titans' table.

#include "data/Row.h"
#include "economy/loadout/items/TFItemBase.h"

namespace varno {

class TFWeapone final : public TFItemWithDesc {
public:
    using TFItemWithDesc::TFItemWithDesc;

    void Adapt(const pb::TFxShopItemDTO& offer);
    // With a PilotFirearmPM or a PilotTitanFirearmPM.
    template<class Record> void Adapt(const Record& record, bool isInit) { Own(record.rid, record.level, isInit); }
    // 0 is the main slot.
    void UpdateCantUse(int32_t slot);

private:
    void Own(int32_t ownedRid, int32_t ownedLevel, bool isInit);
    void SetWeapone();
    template<class Firearm> void SetLevelAttr(Row<Firearm> row);

    // The slot's index + 1, or the configuration's value for either.
    int32_t SlotType = 0;
};

} // namespace varno
