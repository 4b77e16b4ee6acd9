#pragma once

// A skill of the pilot. It is not bought: the player's level brings it, or a new pilot before that.

#include "data/Tables.h"
#include "economy/loadout/items/TFItemSuper.h"

namespace varno {

class TFPilotSkill final : public TFItemSuper {
public:
    TFPilotSkill() : TFItemSuper(ItemType::PilotSkill) {}

    void Adapt(const fbs::Skill& row);

    bool isUnlocked = false;
    bool isPassive = false; // and not for titan matches
    int32_t desc = 0;
    int32_t cd = 0; // seconds
};

} // namespace varno
