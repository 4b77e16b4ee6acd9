/*
 * Compares the digest in the shop model with the last one taken and requests the list accordingly.
 * Both entry points go through TakeDigest, which remembers as it compares, so one change counts as
 * new only once.
 */
#include "economy/loadout/ShopWatch.h"

#include "engine/base/Errors.h"
#include "net/session/requests/LoadoutRequests.h"
#include "protocol/models/TFxShopPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <array>

namespace varno {

namespace {

// The index to listen to and the field to read must belong to the same shop.
struct ShopDigest {
    ProxyModelIndex::Id id;
    Whole<pb::TFxShopItems_MD5_DTO> TFxShopPM::* field;
};

// By TFxShopENUM.
constexpr std::array<ShopDigest, 5> shopDigests = {{
    {ProxyModelIndex::TFxShopPM_titanShopDataMD5, &TFxShopPM::titanShopDataMD5},
    {ProxyModelIndex::TFxShopPM_titanFirearmShopDataMD5, &TFxShopPM::titanFirearmShopDataMD5},
    {ProxyModelIndex::TFxShopPM_pilotFirearmShopDataMD5, &TFxShopPM::pilotFirearmShopDataMD5},
    {ProxyModelIndex::TFxShopPM_pilotAgentShopDataMD5, &TFxShopPM::pilotAgentShopDataMD5},
    {ProxyModelIndex::TFxShopPM_pilotArmorShopDataMD5, &TFxShopPM::pilotArmorShopDataMD5},
}};

} // namespace

// The enum value is the position in the table; at() throws for a value outside 0 to 4.
ProxyModelIndex::Id ShopWatch::Digest() const { return shopDigests.at(shop).id; }

void ShopWatch::OnOpened() { FetchTFxShopData(shop, TakeDigest()); }

void ShopWatch::OnDigest() {
    if (TakeDigest()) FetchTFxShopData(shop, true);
}

bool ShopWatch::TakeDigest() {
    const std::string& md5 = ((*Models().TFxShopPM()).*shopDigests.at(shop).field)->md5();
    // Before the first call nothing is cached, so whatever digest is there counts as new.
    return std::exchange(cachedMd5, md5) != md5;
}

} // namespace varno
