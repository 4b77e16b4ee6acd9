/*
 * Builds the list of packs anew each time the server's recharge data changes. Each item is joined
 * with its static row, which gives title, icon and store id, and with the store's product of that
 * id, which gives the local price. The list is then sorted by gold and announced.
 */
#include "economy/recharge/RechargeContainer.h"

#include "core/events/EventManager.h"
#include "core/text/NumberText.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/ShopPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/outside/StoreService.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

Shared<Recharge> OfferOf(const pb::RechargeItemDTO& item, Row<fbs::RechargeItem> row) {
    const auto offer = MakeShared<Recharge>();
    offer->SetUniqueID(row->Rid());
    offer->money = item.realmoney();
    offer->diamond = row->Title();
    offer->diamondNum = item.gamemoney().count();
    if (const Row art = row->Art()) offer->icon = UISpriteUtility::GetSprite(TextOf(art->Icon()));
    offer->LocalMoneyID = TextOf(row->GoogleID());
    for (const StoreService::Product& product : StoreService::Get().Products()) {
        // If the store has no such product, localMoney stays empty and MoneyStr falls back on the
        // server's dollars.
        if (product.id == offer->LocalMoneyID) offer->localMoney = product.price;
    }
    return offer;
}

} // namespace

std::string Recharge::MoneyStr() const { return HasLocalMoney() ? localMoney : "US$" + NumberText(money); }

bool Recharge::WasBought() const { return std::ranges::count(*Models().PlayerPM()->rechargeRecord, GetUniqueID()) > 0; }

void RechargeContainer::InitContainer() {
    elementList = MakeShared<std::vector<Shared<Recharge>>>();
    // Not followed: a whole model need not have the list in it.
    subscriptions.Listen(ProxyModelIndex::ShopPM_rechargeData, this, &RechargeContainer::SetRecharge);
}

void RechargeContainer::SetRecharge() {
    ClearAllElement();
    for (const pb::RechargeItemDTO& item : Models().ShopPM()->rechargeData->items()) {
        const Row row = StaticDataManager::instance().GetRechargeItem(item.rid());
        // An item without a static row has no title or store id to show, so it is passed over like
        // one off sale.
        if (!row || item.status() == pb::SALE_OFF) continue;
        const Shared<Recharge> offer = OfferOf(item, row);
        // Taken before the offer is added, so it starts at 0 and skipped items leave no gap.
        // Sorting does not change it.
        offer->index = GetAllElementCount();
        AddElement(offer);
    }
    if (GetAllElementCount() > 0) SetSelectedElement(elementList->front());
    SortContainer();
    EventManager::instance().BroadCast(EventID::RefressRechargeList);
}

} // namespace varno
