#pragma once

#include "battle/item/data/ItemData.h"

namespace varno {

// What heals, or gives energy or points.
class JovSupplyData final : public ItemData {
public:
    // Shares of full health: what it heals up to, and from where on it is refused.
    float mfHpPlusTo = 0;
    float mfUseLimit = 0;
    int32_t miHpPlus = 0;
    int32_t miScorePlus = 0;
    // Seconds.
    float mfUseTime = 0;
    // Used as soon as it is picked up.
    bool mbAutoUse = false;

    void Read(const fbs::Supply& row);
};

} // namespace varno
