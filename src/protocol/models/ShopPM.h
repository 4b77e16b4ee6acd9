#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// Lists that the client has fetched, each with the digest of the newest one: when they differ, it is time to fetch.
struct ShopPM {
    static constexpr int32_t cacheId = 25001;

    Whole<pb::ShopItems_MD5_DTO> shopDataMD5;
    Whole<pb::ShopItemsDTO> shopData;
    Whole<pb::RechargeItems_MD5_DTO> rechargeDataMD5;
    Whole<pb::RechargeItemsDTO> rechargeData;
};

} // namespace varno
