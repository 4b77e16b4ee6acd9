#pragma once

// The slots that the pages of a kind of titan have, and at which of its levels each of them opens.

#include "data/Tables.h"
#include "economy/chips/model/EWaferType.h"

#include <cstddef>
#include <tuple>
#include <vector>

namespace varno {

struct WaferSlotStaticInfo {
    // Whether a comes first in a row of slots of all types.
    static bool Sort(const WaferSlotStaticInfo& a, const WaferSlotStaticInfo& b) {
        return std::tie(a.unlockLevel, a.waferType) < std::tie(b.unlockLevel, b.waferType);
    }

    EWaferType waferType = EWaferType::Attack;
    int32_t unlockLevel = 0;
};

class WaferTitanStaticInfo {
public:
    explicit WaferTitanStaticInfo(const fbs::TFxTitan& row);

    // In the order in which they open.
    const std::vector<WaferSlotStaticInfo>& Slots(EWaferType type) const {
        return slotGroupMap.at(static_cast<size_t>(type));
    }

    int32_t nameId = 0;

private:
    std::array<std::vector<WaferSlotStaticInfo>, waferTypes.size()> slotGroupMap;
};

} // namespace varno
