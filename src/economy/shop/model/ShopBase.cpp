/*
 * Keeps, for one kind of shop thing, which items are owned, which one is equipped and which is
 * selected, and broadcasts changes while that kind is the one selected in ShopFactory. The rules
 * decide owning and equipping from the player's model and the game config. ShopFactory fills the
 * list and then calls UpdataShopItem; later changes of the followed player fields come in through
 * OnOwnedUpdate and OnEquipedUpdate. What the player puts on here stays local, and
 * GetNewlyEquipped tells where it differs from the model.
 */
#include "economy/shop/model/ShopBase.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/shop/ShopTexts.h"
#include "economy/shop/model/ShopFactory.h"
#include "economy/shop/model/ShopRules.h"
#include "economy/shop/model/TitanItem.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"

namespace varno {

namespace {

void AnnounceNewPossession() {
    const Ref<UIComponent> top = ReturnPanelContainer::GetTopUIComponent();
    if (!top || top->PanelType() != PanelType::SecondaryPanel) return;
    MessageBox::Tell(ShopTexts::yoursNow);
}

} // namespace

void ShopBase::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ShopItemBase>>>();
    for (const auto field : rules.ownedFields) subscriptions.Follow(field, this, &ShopBase::OnOwnedUpdate);
    for (const auto field : rules.equippedFields) subscriptions.Follow(field, this, &ShopBase::OnEquipedUpdate);
}

void ShopBase::ClearConitainer() {
    equipElement = nullptr;
    TemplateModel::ClearConitainer();
}

int32_t ShopBase::GetComparer(const ShopItemBase& t1, const ShopItemBase& t2) const {
    // The higher sort comes out as the lesser: 5 against 3 gives -1. At equal sort the rids
    // decide, so 101 against 103 gives -2.
    if (t1.sort != t2.sort) return t1.sort > t2.sort ? -1 : 1;
    return t1.GetUniqueID() - t2.GetUniqueID();
}

bool ShopBase::Owns(int32_t itemRid) const {
    return rules.owns(itemRid, *Models().PlayerPM(), *StaticDataManager::instance().GetGameConfig());
}

bool ShopBase::IsShown() const { return ShopFactory::GetInstance().IsSelectedElement(*this); }

void ShopBase::UpdataShopItem() {
    // SetElementData adds to oweCount, so the count has to start from 0 here. The equipped item is
    // looked up after the whole list has its ownership set.
    oweCount = 0;
    for (const Shared<ShopItemBase>& item : *elementList) SetElementData(*item);
    SortContainer();
    SetElementDataEnd();
    InitEquipedElement();
    if (equipElement) return SetSelectedElement(equipElement);
    // What is no longer sold must not stay on show with its price.
    if (!HasSelectedElement()) selectedElement = nullptr;
    InitSelectedElement();
}

void ShopBase::SetElementData(ShopItemBase& item) {
    if (Owns(item.GetUniqueID())) {
        item.isOwned = true;
        ++oweCount;
        if (rules.isCounted) ShopItemBase::SetItemNum(item);
    }
    if (auto* titan = dynamic_cast<TitanItem*>(&item)) TitanItem::SetAdvMessage(*titan);
}

void ShopBase::SetElementDataEnd() {
    if (IsShown()) EventManager::instance().BroadCast(EventID::ShopPanel_Item_Owned, elementList);
}

int32_t ShopBase::EquippedRid() const {
    return rules.equipped(*Models().PlayerPM(), *StaticDataManager::instance().GetGameConfig());
}

int32_t ShopBase::GetNewlyEquipped() const {
    // With 7 put on here and 5 equipped in the player's model this gives 7; with 5 in both it
    // gives 0.
    return equipElement && equipElement->GetUniqueID() != EquippedRid() ? equipElement->GetUniqueID() : 0;
}

void ShopBase::InitEquipedElement() { SetEquipedElement(GetElementByRid(EquippedRid())); }

void ShopBase::SetEquipedElement(const Shared<ShopItemBase>& element) {
    equipElement = element;
    if (IsShown()) EventManager::instance().BroadCast(EventID::ShopPanel_Item_Equiped, element);
}

void ShopBase::SetSelectedElement(const Shared<ShopItemBase>& element) {
    selectedElement = element;
    if (IsShown()) EventManager::instance().BroadCast(EventID::ShopPanel_Item_Selected, element);
}

void ShopBase::BeginVisit() {
    // Forgets the touch of the last visit; the next call drops what was put on then and goes back
    // to what the rules call equipped.
    touchedRid = 0;
    InitEquipedElement();
}

void ShopBase::SetSelected(const Shared<ShopItemBase>& element) {
    // Remembered even when the thing is not his yet, so that OnOwnedUpdate can put it on once he
    // gains it. A titan with free attempts left is put on without being owned.
    touchedRid = element->GetUniqueID();
    SetSelectedElement(element);
    const auto* titan = dynamic_cast<const TitanItem*>(element.get());
    if (element->isOwned || (titan && titan->freeAttemptCount > 0)) SetEquipedElement(element);
}

void ShopBase::OnEquipedUpdate() {
    InitEquipedElement();
    if (equipElement) SetSelectedElement(equipElement);
}

void ShopBase::OnOwnedUpdate() {
    oweCount = 0;
    for (const Shared<ShopItemBase>& item : *elementList) {
        // Read before SetElementData, which may set isOwned; just the change from not owned to
        // owned counts as a gain.
        const bool wasOwned = item->isOwned;
        SetElementData(*item);
        if (wasOwned || !item->isOwned) continue;
        // He puts on what he came for, and nothing that he has gained elsewhere.
        if (item->GetUniqueID() == touchedRid) SetEquipedElement(item);
        AnnounceNewPossession();
    }
    SetElementDataEnd();
    if (equipElement) SetSelectedElement(equipElement);
    WaitingPanel::TryClose(WaitingID::WaitShopPay);
}

} // namespace varno
