#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// Videos that the player may watch for a reward.
struct AdvPM {
    static constexpr int32_t cacheId = 33001;

    int32_t advDailyCount = 0;                        // watched today
    int32_t advNextTime = 0;                          // seconds since 1970
    Whole<pb::GoodsExchangePackDTO> advResultTrigger; // the last reward
    Whole<pb::AdvDataDTO> advData;
};

} // namespace varno
