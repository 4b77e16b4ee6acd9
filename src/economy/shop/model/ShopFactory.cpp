/*
 * Builds the kinds of the shop and fills them with items. Rebuild runs at the start and when the
 * shop data changes: it empties the kinds, adds the server's offers, adds the default things that
 * are still absent, and then lets each kind work out what is owned, equipped and selected. An item
 * goes to the kind whose rules have its type. The two parachute kinds share one place in the
 * selection, and subSelectElement says which of them takes it.
 */
#include "economy/shop/model/ShopFactory.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/shop/model/AgentItem.h"
#include "economy/shop/model/ShopRules.h"
#include "economy/shop/model/SkillItem.h"
#include "economy/shop/model/TitanItem.h"
#include "engine/base/Log.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/ShopPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// A null row gives a null item, so the callers need not test the last row they try. Item names the
// class whose Adapt reads this sort of row.
template<class Item, class ShopRow> Shared<ShopItemBase> ItemOfRow(Row<ShopRow> row, const pb::ShopItemDTO* offer) {
    if (!row) return nullptr;
    const Shared<Item> item = MakeShared<Item>();
    item->Adapt(*row, offer);
    return item;
}

// From the first table that has this row.
Shared<ShopItemBase> ItemOfOffer(const pb::ShopItemDTO& offer) {
    // An offer's rid is that of a shop row, not of the thing sold; Adapt takes the thing's own rid
    // from the row.
    const StaticDataManager& data = StaticDataManager::instance();
    if (const Row row = data.TryGetShopItem(offer.rid())) return ItemOfRow<ShopItemBase>(row, &offer);
    if (const Row row = data.getShopSkill(offer.rid())) return ItemOfRow<SkillItem>(row, &offer);
    if (const Row row = data.getShopAgent(offer.rid())) return ItemOfRow<AgentItem>(row, &offer);
    return ItemOfRow<TitanItem>(data.getShopTitan(offer.rid()), &offer);
}

// From the first table that sells this thing.
Shared<ShopItemBase> ItemWithoutOffer(int32_t itemRid) {
    // Here the way is reversed: the maps lead from the thing's rid to its shop row. The empty
    // second argument is a null offer, so the prices of the row stand.
    const StaticDataManager& data = StaticDataManager::instance();
    if (const auto* rid = data.shopItemIdMap.Find(itemRid)) return ItemOfRow<ShopItemBase>(data.GetShopItem(*rid), {});
    if (const auto* rid = data.shopSkillIdMap.Find(itemRid)) return ItemOfRow<SkillItem>(data.getShopSkill(*rid), {});
    if (const auto* rid = data.shopAgentIdMap.Find(itemRid)) return ItemOfRow<AgentItem>(data.getShopAgent(*rid), {});
    if (const auto* rid = data.shopTitanIdMap.Find(itemRid)) return ItemOfRow<TitanItem>(data.getShopTitan(*rid), {});
    return nullptr;
}

} // namespace

void ShopFactory::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ShopBase>>>();
    for (const ShopRules& rules : ShopRules::All()) {
        const Shared<ShopBase> kind = MakeShared<ShopBase>(rules);
        kind->InitContainer();
        // Taken before the kind is added, so the ids start at 0.
        kind->SetUniqueID(GetAllElementCount());
        AddElement(kind);
    }
    // Both calls look the kind up by its type, so the loop must have run. A parachute may not be
    // selected before SetSubSelectElement has been called, or the selection would be null.
    SetSelectedElement(EShopItemType::Titan);
    SetSubSelectElement(EShopItemType::ParachutePattern);
    subscriptions.Follow(ProxyModelIndex::ShopPM_shopData, this, &ShopFactory::OnShopDataUpdate);
    Rebuild();
}

void ShopFactory::ClearMQWhileClose() {
    if (!elementList) return;
    for (const Shared<ShopBase>& kind : *elementList) kind->ClearMQWhileClose();
    subscriptions.Clear();
}

void ShopFactory::ClearConitainer() {
    if (elementList) std::ranges::for_each(*elementList, &ShopBase::ClearConitainer);
    TemplateForContainer::ClearConitainer();
}

void ShopFactory::BeginVisit() { std::ranges::for_each(*elementList, &ShopBase::BeginVisit); }

void ShopFactory::OnShopDataUpdate() {
    // Comes first, so that those who answer the event find the new items. The event names Titan
    // whichever kind was selected.
    Rebuild();
    WaitingPanel::TryClose(WaitingID::WaitingPanel);
    EventManager::instance().BroadCast(EventID::ShopPanel_Type_Selected, EShopItemType::Titan);
}

void ShopFactory::Rebuild() {
    for (const Shared<ShopBase>& kind : *elementList) kind->ClearAllElement();
    for (const pb::ShopItemDTO& offer : Models().ShopPM()->shopData->items()) AddOffer(offer);
    const Row config = StaticDataManager::instance().GetGameConfig();
    for (const int32_t rid :
         {config->DefaultParachute(), config->DefaultParachuteBase(), config->DefaultHat(), config->DefaultHat2(),
          config->DefaultBackpack(), config->DefaultBackpack2(), config->DefaultSkill(), config->DefaultTitan()}) {
        // Follows the offers, so that a default thing that is also offered keeps the server's
        // prices; AddDefault skips a rid that is already there.
        AddDefault(rid);
    }
    for (const Shared<ShopBase>& kind : *elementList) kind->UpdataShopItem();
}

void ShopFactory::AddOffer(const pb::ShopItemDTO& offer) {
    const Shared<ShopItemBase> item = ItemOfOffer(offer);
    if (!item) return Log::Error("ShopItem {} does not have Static Data", offer.rid());
    const Shared<ShopBase> kind = GetShopByEShopItemType(item->type);
    // A thing off sale stays listed for a player who owns it. Owns asks the rules, because isOwned
    // is not set until UpdataShopItem.
    if (kind && (offer.status() != pb::SALE_OFF || kind->Owns(item->GetUniqueID()))) kind->AddElement(item);
}

void ShopFactory::AddDefault(int32_t itemRid) {
    const Shared<ShopItemBase> item = ItemWithoutOffer(itemRid);
    const Shared<ShopBase> kind = item ? GetShopByEShopItemType(item->type) : nullptr;
    if (kind && !kind->HasSameRidInContainer(itemRid)) kind->AddElement(item);
}

void ShopFactory::SetSelectedElement(EShopItemType type) {
    // While the pattern is the chosen half, asking for ParachuteBackground selects the pattern
    // too.
    SetSelectedElement(IsParachute(type) ? subSelectElement : GetShopByEShopItemType(type));
}

void ShopFactory::SetSubSelectElement(EShopItemType type) {
    if (IsParachute(type)) subSelectElement = GetShopByEShopItemType(type);
}

void ShopFactory::RefressShopBase() {
    // The copy keeps the three events on one kind even if a listener selects another meanwhile.
    const Shared<ShopBase> kind = selectedElement;
    if (!kind) return;
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::ShopPanel_Item_Owned, kind->GetAllElement());
    events.BroadCast(EventID::ShopPanel_Item_Equiped, kind->GetEquipedItem());
    events.BroadCast(EventID::ShopPanel_Item_Selected, kind->GetSelectedElement());
}

Shared<ShopBase> ShopFactory::GetShopByEShopItemType(EShopItemType type) const {
    if (!elementList) return nullptr;
    const auto found = std::ranges::find(*elementList, type, [](const auto& kind) { return kind->rules.type; });
    return found != elementList->end() ? *found : nullptr;
}

Shared<ShopItemBase> ShopFactory::GetSelectShopItem(EShopItemType type) const {
    const Shared<ShopBase> kind = GetShopByEShopItemType(type);
    return kind ? kind->GetSelectedElement() : nullptr;
}

int32_t ShopFactory::GetAllItemCount() const {
    int32_t count = 0;
    for (const Shared<ShopBase>& kind : *elementList) count += kind->GetAllElementCount();
    return count;
}

int32_t ShopFactory::GetAllOwedItemCount() const {
    int32_t count = 0;
    for (const Shared<ShopBase>& kind : *elementList) count += kind->GetOweCount();
    return count;
}

} // namespace varno
