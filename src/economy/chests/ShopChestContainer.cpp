/*
 * Turns the offers in ChestPM into sorted ShopChest records and passes on the news of chests and
 * items that the player has got. InitContainer subscribes to the model; from then on an update of
 * the offers rebuilds the whole list, restores the selection and broadcasts ChestFrameChange. News
 * of a chest is put on the shelf through ListChestContainer and then shown by a pop-up, while
 * items go straight to theirs. SetChestTriger has to name the offer before the news of its chest
 * comes in.
 */
#include "economy/chests/ShopChestContainer.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/chests/ChestPrice.h"
#include "economy/chests/ChestTexts.h"
#include "economy/chests/shelf/ListChestContainer.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/ChestPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/ProxyModelUpdateEvent.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// Joins the two sources of an offer: looks and opening time come from the static row, the price
// from the server's data. The row must not be null, which SetShopChest checks before the call.
Shared<ShopChest> ShopChestOf(Row<fbs::ChestShopInfo> row, const pb::CashDTO& price) {
    const auto chest = MakeShared<ShopChest>();
    chest->SetUniqueID(row->Rid());
    chest->coinNum = price.count();
    chest->coinType = price.cashtype();
    chest->isSilverCoin = ChestPrice::IsSilver(price.cashtype());
    chest->imgSprite = ShopChestContainer::GetChestSprite(row->Rid());
    chest->title = row->Title();
    chest->descrip = row->Overview();
    chest->time = LocalTime::GetTotalTimeStr(row->OpenTime());
    // A chest without opening time has nothing to wait for, and that alone makes it a GoldChest
    // here.
    chest->type = row->OpenTime() == 0 ? ShopChestType::GoldChest : ShopChestType::TimeChest;
    chest->sort = row->Sort();
    for (const auto* icon : Each(row->DropIcon())) chest->items->push_back(ShopChestContainer::PreviewOf(TextOf(icon)));
    return chest;
}

// Another outcome of this offer was more likely.
bool IsLuckyDraw(Row<fbs::ChestShopInfo> offer, int32_t chestRid) {
    const auto& outcomes = Each(offer->ChestRandom());
    for (const fbs::ChestRandom* drawn : outcomes) {
        if (drawn->ItemID() != chestRid) continue;
        // Lucky means that some other outcome has a strictly greater weight. With weights 70 and
        // 30, drawing the 30 is lucky and drawing the 70 is not; with 50 and 50 neither is.
        return std::any_of(outcomes.begin(), outcomes.end(),
                           [drawn](const fbs::ChestRandom* other) { return other->Weight() > drawn->Weight(); });
    }
    // A chest that is not among the offer's outcomes counts as a common one.
    return false;
}

} // namespace

Shared<Sprite> ShopChestContainer::GetChestSprite(int32_t rid) {
    return UISpriteUtility::GetSprite(TextOf(StaticDataManager::instance().getChestShopInfo(rid)->Icon()));
}

Shared<ShopChestItem> ShopChestContainer::PreviewOf(std::string_view icon) {
    const auto item = MakeShared<ShopChestItem>();
    item->ItemSprite = UISpriteUtility::GetSprite(icon);
    return item;
}

void ShopChestContainer::InitContainer() {
    // The lobby has it run for its red dot before the shop does.
    if (elementList) return;
    ListChestContainer::GetInstance().InitContainer();
    elementList = MakeShared<std::vector<Shared<ShopChest>>>();
    subscriptions.Follow(ProxyModelIndex::ChestPM_chestShopItems, this, &ShopChestContainer::SetShopChest);
    subscriptions.Listen(ProxyModelIndex::ChestPM_chestShopItems_data, this, &ShopChestContainer::SetShopChest);
    subscriptions.Listen(ProxyModelIndex::ChestPM_chestShopFreshTime, this, &ShopChestContainer::SetRefressTime);
    subscriptions.Listen(ProxyModelIndex::ChestPM_getChestTrigger, this, &ShopChestContainer::SetChestTrigger);
    subscriptions.Listen(ProxyModelIndex::ChestPM_getItemTrigger, this, &ShopChestContainer::SetItemTrigger);
    // Takes over what the model holds already instead of waiting for its next change.
    SetShopChest();
}

void ShopChestContainer::ClearMQWhileClose() { subscriptions.Clear(); }

void ShopChestContainer::ClearConitainer() {
    // The subscriptions end first, so that no update of the model can start a rebuild once the
    // lists are cleared.
    ClearMQWhileClose();
    ListChestContainer::GetInstance().ClearConitainer();
    TemplateForContainer::ClearConitainer();
}

void ShopChestContainer::SetShopChest() {
    ClearAllElement();
    for (const auto& [rid, offer] : Models().ChestPM()->chestShopItems) {
        // One that this version of the game does not know would be a price on an empty card.
        const Row row = StaticDataManager::instance().getChestShopInfo(offer->rid);
        if (row) AddElement(ShopChestOf(row, offer->data->cash()));
    }
    SortContainer();
    // The rebuild has made new records, so the old selection is looked up again by its id; keeping
    // the old pointer would show a stale price. If that offer is gone, the first one in sort order
    // takes its place, and with no offers at all nothing is selected. This has to follow the
    // sorting and come before the broadcast, as listeners ask for the selection.
    if (selectedElement) selectedElement = GetElementByRid(selectedElement->GetUniqueID());
    if (!selectedElement && !elementList->empty()) selectedElement = elementList->front();
    SetRefressTime();
    EventManager::instance().BroadCast(EventID::ChestFrameChange, elementList);
}

void ShopChestContainer::SetRefressTime() {
    // A time of 0 is taken as not set and leaves the former end as it was.
    if (const int32_t time = Models().ChestPM()->chestShopFreshTime) RefressTime.SetEndTime(time);
}

void ShopChestContainer::SetSelectedElement(const Shared<ShopChest>& chest) {
    // Stored before the broadcasts, because the cells and ItemGetPop read the selection back from
    // here when they hear of it.
    selectedElement = chest;
    EventManager::instance().BroadCast(EventID::ChestFrameSelected);
    EventManager::instance().BroadCast(EventID::ChestItemShow, chest->items);
}

int32_t ShopChestContainer::GetComparer(const ShopChest& a, const ShopChest& b) const {
    // Gives -1, 0 or 1 without subtracting the values, which could overflow. For sorts 2 and 5 it
    // is 0 - 1 = -1, so the lower sort compares as smaller.
    return (a.sort > b.sort) - (a.sort < b.sort);
}

bool ShopChestContainer::isHasChestNotNeedMoney() const {
    // Before InitContainer there is no list, and the answer is then false.
    return elementList && std::ranges::any_of(*elementList, [](const auto& chest) { return chest->coinNum == 0; });
}

void ShopChestContainer::SetItemTrigger(const ProxyModelUpdateEvent& event) {
    const auto pack = event.attachData.Get<pb::GoodsExchangePackDTO>();
    if (!pack) return;
    const ElementList<ShopChestItem> items = MakeShared<std::vector<Shared<ShopChestItem>>>();
    for (const pb::GoodsExchangeDTO& goods : pack->goods()) {
        // The reference holds until the next emplace_back may move the elements, so it is used
        // within one turn of the loop.
        const Shared<ShopChestItem>& item = items->emplace_back(MakeShared<ShopChestItem>());
        item->ItemSprite = UISpriteUtility::GetItemSprite(goods.rid());
        item->num = goods.count();
    }
    EventManager::instance().BroadCast(EventID::ChestGetItemsPop, items);
    WaitingPanel::TryClose(WaitingID::WaitChestPay);
}

void ShopChestContainer::SetChestTrigger(const ProxyModelUpdateEvent& event) {
    const auto news = event.attachData.Get<pb::GetChestDTO>();
    if (!news) return;
    // The one link object is filled anew for each piece of news. Its chestID is not touched here,
    // since SetChestTriger has put it there beforehand.
    ChestLink& link = *getShopChest;
    link.listchestID = news->chestid();
    link.sprite = ListChestContainer::GetChestSprite(link.listchestID);
    const Row offer = StaticDataManager::instance().getChestShopInfo(link.chestID);
    const bool isLucky = IsLuckyDraw(offer, link.listchestID);
    link.Description = isLucky ? ChestTexts::gotRareChest : ChestTexts::gotChest;
    // The title fills the place in the rare text. The common text is shown as it is, and 0 tells
    // TimeChestBuyPop so.
    link.chestDesc = isLucky ? offer->Title() : 0;
    ListChestContainer::GetInstance().Receive(link.listchestID);
    EventManager::instance().BroadCast(EventID::ChestBuyTimeChestPop, getShopChest);
}

} // namespace varno
