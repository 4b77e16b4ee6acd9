#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// The shops of titan matches, each with the digest of its newest list, as in ShopPM.
struct TFxShopPM {
    static constexpr int32_t cacheId = 38001;

    Whole<pb::RechargeItems_MD5_DTO> rechargeDataMD5; // shown from ShopPM
    Whole<pb::RechargeItemsDTO> rechargeData;
    Whole<pb::TFxShopItems_MD5_DTO> titanShopDataMD5;
    Whole<pb::TFxShopItemsDTO> titanShopData;
    Whole<pb::TFxShopItems_MD5_DTO> titanFirearmShopDataMD5;
    Whole<pb::TFxShopItemsDTO> titanFirearmShopData;
    Whole<pb::TFxShopItems_MD5_DTO> pilotFirearmShopDataMD5;
    Whole<pb::TFxShopItemsDTO> pilotFirearmShopData;
    Whole<pb::TFxShopItems_MD5_DTO> pilotAgentShopDataMD5;
    Whole<pb::TFxShopItemsDTO> pilotAgentShopData;
    Whole<pb::TFxShopItems_MD5_DTO> pilotArmorShopDataMD5;
    Whole<pb::TFxShopItemsDTO> pilotArmorShopData;
};

} // namespace varno
