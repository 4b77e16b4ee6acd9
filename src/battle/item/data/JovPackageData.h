#pragma once

#include "battle/item/data/ItemData.h"

namespace varno {

// A parcel that holds other items.
class JovPackageData final : public ItemData {
public:
    enum E_TYPE { E_AIRSUPPLY, E_DEADPACKAGE };

    // Of what the dead leave behind, and of what comes from the air.
    static inline int32_t mPackageRid = 0;
    static inline int32_t mAirDropRid = 0;

    E_TYPE mePackageType = E_DEADPACKAGE;

    void Read(const fbs::Package& row);
};

} // namespace varno
