/*
 * Gives an item its shop data from two sources: the static row says what level it needs and how it
 * is sorted, the server's offer what it costs. The state set here is only Locked or BuyIt, so
 * whoever knows that the player owns the item has to set HasGet afterwards.
 */
#include "economy/loadout/items/TFItemBase.h"

#include "data/StaticDataManager.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void TFItemBase::SetLevelUnlock(int32_t itemRid) {
    rid = itemRid;
    const Row<fbs::TFxShopItem> row = StaticDataManager::instance().getTFxShopItem(rid);
    // Without a shop row only the rid is taken, and the state and level stay as they were.
    if (!row) return;
    levelUnlocked = row->RequireLevel();
    state = Models().PlayerPM()->level >= levelUnlocked ? EBtnState::BuyIt : EBtnState::Locked;
    sort = row->Sort();
    // Keeps a level that a record has already set, and raises 0 to 1.
    level = std::max(level, 1);
    tagID = row->TagType();
    reasonID = row->Text();
    buttonType = ButtonResonType(row->GetType());
}

void TFItemBase::SetCash(const pb::TFxShopItemDTO& offer) {
    const auto pricesOf = [](const auto& list) {
        std::vector<Price> prices;
        for (const pb::CashDTO& cash : list) prices.push_back({cash.cashtype(), cash.count()});
        return prices;
    };
    priceOrigin = pricesOf(offer.cash());
    isCanBuy = offer.canbuy();
    // Cleared before the test, so that an offer without a discount leaves none over from an
    // earlier one.
    discountPrice.clear();
    if (!offer.discount()) return;
    discountPrice = pricesOf(offer.discountcash());
    timeLocal.SetStartTime(offer.discountstarttime());
    timeLocal.SetEndTime(offer.discountendtime());
}

std::optional<int32_t> TFItemBase::DiscountNow(size_t index) const {
    // The index is that of priceOrigin. With two prices and one discount price, index 1 gets no
    // discount.
    if (index >= discountPrice.size() || !isCanBuy || !timeLocal.IsTimeButtonStartAndEnd()) return {};
    return discountPrice[index].Count;
}

} // namespace varno
