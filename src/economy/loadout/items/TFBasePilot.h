#pragma once

// Who carries two weapons: a titan, or the pilot.

#include "economy/loadout/items/TFWeapone.h"

namespace varno {

class TFBasePilot : public TFItemBase {
public:
    using TFItemBase::TFItemBase;

    // 0 is the main slot.
    const Shared<TFWeapone>& WeaponIn(int32_t slot) const { return slot == 0 ? weapone1 : weapone2; }
    // By the uids of the player's records. The lobby tells him of a slot whose weapon is another one now.
    void SetFireams(int32_t firearmSlot1, int32_t firearmSlot2);

    Shared<TFWeapone> weapone1;
    Shared<TFWeapone> weapone2;
};

} // namespace varno
