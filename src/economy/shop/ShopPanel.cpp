/*
 * Runs the shop's screen: it times the opening, follows the chosen tab and item, and asks before a
 * purchase. Choices arrive as events, while the selection of each kind is kept in ShopFactory. A
 * chosen kind sets selectedTypeIndex and refills one of two grids; a chosen item sets
 * selectedInfo, and UpdatePanel then brings the name, preview, price and counts into line. Opening
 * takes two steps: SetActive starts a wait and UpdateMd5 ends it through RealActive.
 */
#include "economy/shop/ShopPanel.h"

#include "core/events/StatisticsEvents.h"
#include "core/objects/MonoExtension.h"
#include "data/StaticDataManager.h"
#include "economy/shop/ShopDescWidget.h"
#include "economy/shop/ShopItemCell.h"
#include "economy/shop/ShopTexts.h"
#include "economy/shop/model/ShopFactory.h"
#include "economy/shop/model/ShopRules.h"
#include "economy/shop/price/ShopBuyPanel.h"
#include "economy/shop/price/ShopPriceWidget.h"
#include "economy/shop/tabs/ShopSubTypeListWidget.h"
#include "economy/shop/tabs/ShopTypeListWidget.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/LoadoutRequests.h"
#include "protocol/models/ShopPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ShopPanel, UIComponent) {}

bool ShopPanel::Init() {
    ShopFactory::GetInstance().InitContainer();
    gridAdapter = AddGrid<ShopItemCell>(EWidget::ItemGrid);
    agentGridAdapter = AddGrid<ShopItemCell>(EWidget::AgentGrid);
    descWidget = CreateScreen<ShopDescWidget>();
    priceWidget = AddWidget<ShopPriceWidget>(EWidget::PriceRoot);
    AddWidget<ShopBuyPanel>(EWidget::BuyPanel);
    OnClick(EWidget::ReturnBtn, &ShopPanel::OnReturnBtnClicked);
    gridView = Widget<Rectangle>(EWidget::GridView);
    // Read before any kind is shown, because ShowGrid changes both values and reckons from these.
    defaultHeight = gridView->SizeDelta();
    defaultAnchor = gridView->AnchoredPosition();
    SetActive(false);
    return true;
}

void ShopPanel::RegisterListener() {
    Listen(openedBy, [this] { SetActive(true); });
    Listen(EventID::ShopPanel_Item_Selected, &ShopPanel::OnItemSelected);
    Listen(EventID::ShopPanel_SubType_Selected, &ShopPanel::OnShopSubTypeSelected);
    Listen(EventID::ShopPanel_Type_Selected, &ShopPanel::OnShopTypeSelected);
    Listen(EventID::ShopPanel_CashType_Selected, &ShopPanel::BuyUseCash);
    Listen(ProxyModelIndex::ShopPM_shopDataMD5, &ShopPanel::UpdateMd5);
    // Also of the kinds that are not shown.
    for (const ShopRules& rules : ShopRules::All()) {
        for (const auto field : rules.ownedFields) Listen(field, &ShopPanel::ShowCounts);
    }
}

// Each row of tabs chooses its first, and the kind of the one that comes last is shown.
void ShopPanel::OnEndOfInit() {
    AddWidget<ShopSubTypeListWidget>(EWidget::SubTypeList);
    typeListWidget = AddWidget<ShopTypeListWidget>(EWidget::TypeList);
}

void ShopPanel::RemoveListener() { ShopFactory::GetInstance().ClearMQWhileClose(); }

void ShopPanel::Close() {
    UIComponent::Close();
    ShopFactory::GetInstance().ClearConitainer();
}

// ---- Coming and going

void ShopPanel::SetActive(bool isActive) {
    // Hiding does not wait. It also calls off an opening that is still waiting, since RealActive
    // sets waitsUntil to 0.
    if (!isActive) return RealActive(false);
    if (IsActive()) return UpdatePanel();
    // It was only covered. The way back does not wait: it may go on to the panel below at once.
    if (std::ranges::count(ReturnPanelContainer::GetUIComponentStack(), Ref<UIComponent>(this)))
        return RealActive(true);
    ShopFactory::GetInstance().BeginVisit();
    // The panel is not shown yet. UpdateMd5 shows it if a matching digest comes before this time.
    waitsUntil = Time::ExactNow() + WaitingPanel::totalWaitInterval;
    WaitingPanel::TryOpen(WaitingID::WaitingPanel);
}

void ShopPanel::UpdateMd5() {
    const std::string& md5 = Models().ShopPM()->shopDataMD5->md5();
    // The exchange stores the new digest and gives back the one before. With A stored, a B opens
    // nothing but is kept, and a second B opens the panel if the wait still runs. The exchange
    // stands first so that a digest is stored even when nobody waits. The very first one cannot
    // match, because cachedMd5 is still empty.
    if (std::exchange(cachedMd5, md5) == md5 && Time::ExactNow() < waitsUntil) RealActive(true);
}

void ShopPanel::RealActive(bool isActive) {
    // The spinner is closed only while the wait runs. The 0 left behind keeps later digests from
    // opening the panel again.
    if (Time::ExactNow() < std::exchange(waitsUntil, 0)) WaitingPanel::TryClose(WaitingID::WaitingPanel);
    // This must be read before the base class changes the state, or a panel that is just appearing
    // would look as if it had been there already.
    const bool appears = isActive && !IsActive();
    UIComponent::SetActive(isActive);
    // A screen that gives way to this one takes the preview with it, and showing the preview turns its model back.
    if (appears) SetPanelType(PanelType::SecondaryPanel);
    SetActiveSafely(descWidget, isActive);
    if (appears) ShopFactory::GetInstance().RefressShopBase();
}

void ShopPanel::OnReturnBtnClicked() { ReturnPanelContainer::ReturnAndHide(*this); }

// What he has chosen to wear.
void ShopPanel::Save() {
    // Sends nothing when the kind is not found or reports 0, which stands for no new choice. Both
    // kinds of skill go out through SwitchSkill.
    const auto sendIfChanged = [](EShopItemType type, void (*send)(int32_t rid)) {
        const Shared<ShopBase> kind = ShopFactory::GetInstance().GetShopByEShopItemType(type);
        if (const int32_t rid = kind ? kind->GetNewlyEquipped() : 0) send(rid);
    };
    sendIfChanged(EShopItemType::Skill, SwitchSkill);
    sendIfChanged(EShopItemType::SkillPassive, SwitchSkill);
    sendIfChanged(EShopItemType::Agent, SwitchAgent);
}

// ---- Showing

void ShopPanel::OnShopSubTypeSelected(EShopItemType type) {
    // The factory notes the sub type first; after that it is handled like any other type, so
    // selectedTypeIndex holds the sub type itself.
    ShopFactory::GetInstance().SetSubSelectElement(type);
    OnShopTypeSelected(type);
}

void ShopPanel::OnShopTypeSelected(EShopItemType type) {
    ShopFactory& shop = ShopFactory::GetInstance();
    selectedTypeIndex = type;
    shop.SetSelectedElement(selectedTypeIndex);
    // ShowGrid uses the selected element without a check, so a kind that the factory lacks has to
    // stop here.
    if (!shop.GetSelectedElement()) return;

    EventManager& events = EventManager::instance();
    if (IsParachute(selectedTypeIndex)) events.BroadCast(EventID::EVT_OPEN_PARACHUTE_SHOP);
    if (selectedTypeIndex == EShopItemType::Hat) events.BroadCast(EventID::EVT_OPEN_HAT_SHOP);
    if (selectedTypeIndex == EShopItemType::BackPack) events.BroadCast(EventID::EVT_OPEN_BAG_SHOP);
    ShowGrid();
    shop.RefressShopBase();
}

void ShopPanel::ShowGrid() {
    const bool hasSubTypes = IsParachute(selectedTypeIndex);
    const Ref<Rectangle> subTypes = Widget<Rectangle>(EWidget::SubTypeList);
    subTypes->Object().SetActive(hasSubTypes);
    // Without sub tabs the grid takes over their room. If their row is 80 high, the grid's size
    // and its anchored position both grow by 80; with sub tabs both return to the defaults. Adding
    // to the defaults, not to the present values, keeps repeated changes of tab from piling up.
    const Vec2 deltaHeight(0, hasSubTypes ? 0 : subTypes->SizeDelta().y);
    gridView->SetSizeDelta(defaultHeight + deltaHeight);
    gridView->SetAnchoredPosition(defaultAnchor + deltaHeight);

    // Each grid lies in a list that takes touches.
    const bool showsFigures = selectedTypeIndex == EShopItemType::Agent || selectedTypeIndex == EShopItemType::Titan;
    agentGridAdapter->Object().Parent()->SetActive(showsFigures);
    gridAdapter->Object().Parent()->SetActive(!showsFigures);
    UIGridAdapter& grid = showsFigures ? *agentGridAdapter : *gridAdapter;
    // One grid serves several kinds in turn, so it is rewound before it gets the next list.
    grid.Rewind();
    grid.Refresh(ShopFactory::GetInstance().GetSelectedElement()->GetAllElement());
}

// None when the kind is empty.
void ShopPanel::OnItemSelected(const Shared<ShopItemBase>& item) {
    selectedInfo = item;
    ShowBonus();
    UpdatePanel();
}

void ShopPanel::ShowBonus() {
    constexpr float margins = 30;
    // The text stays empty when nothing is selected or the item has no message, and then the box
    // is hidden.
    const std::string bonus =
        selectedInfo && selectedInfo->hasMessage ? ShopItemBase::GetDescripetion(*selectedInfo) : "";
    const Ref<Rectangle> box = Widget<Rectangle>(EWidget::DescripCont);
    box->Object().SetActive(!bonus.empty());
    const Ref<Text> message = box->Object().GetBelow<Text>();
    message->SetString(bonus);
    // The height depends on the text, so the text has to be set first. A text 50 high gives a box
    // of 80.
    box->SetHeight(message->PreferredHeight() + margins);
}

void ShopPanel::UpdatePanel() {
    // Items are also selected while the panel is hidden, as when the tabs are built. Name and
    // preview then stay untouched, but price and counts are brought up to date all the same.
    if (IsActive()) descWidget->SetItem(selectedInfo);
    if (IsActive() && selectedInfo) ShowPreview();

    const bool isForSale = selectedInfo && !selectedInfo->isOwned;
    priceWidget->SetActive(isForSale);
    if (isForSale) priceWidget->SetPrice(selectedInfo);
    ShowCounts();
}

void ShopPanel::ShowCounts() {
    const ShopFactory& shop = ShopFactory::GetInstance();
    Widget<Text>(EWidget::CurCountText)->SetString(std::to_string(shop.GetAllOwedItemCount()));
    Widget<Text>(EWidget::MaxCountText)->SetString(std::to_string(shop.GetAllItemCount()));
    // The tabs can select a kind while they are still being created in OnEndOfInit, before
    // typeListWidget is assigned.
    if (typeListWidget) typeListWidget->ShowCounts();
}

void ShopPanel::ShowPreview() {
    using enum EShopItemType;
    // Gives the rid selected in a kind, or 0 if there is none. The preview is put together from
    // these and not from selectedInfo, because it may need the choices of several kinds at once.
    const auto chosen = [](EShopItemType type) {
        const Shared<ShopItemBase> item = ShopFactory::GetInstance().GetSelectShopItem(type);
        return item ? item->GetUniqueID() : 0;
    };
    if (IsParachute(selectedTypeIndex)) {
        // Both halves are passed whichever of the two tabs is open, so a new pattern appears on
        // the background chosen before.
        descWidget->SetParachute(chosen(ParachuteBackground), chosen(ParachutePattern));
    } else if (selectedTypeIndex == Agent) {
        // The pilot is shown with the hat and backpack selected under their own tabs.
        ShopDisplayCamera::SetObj(chosen(Agent), chosen(Hat), chosen(BackPack));
    } else if (selectedTypeIndex == Titan) {
        ShopDisplayCamera::SetTitanObj(chosen(Titan));
    } else {
        // A backpack is seen from behind, so only for it does the pilot turn his back.
        descWidget->SetAvatar(chosen(selectedTypeIndex), selectedTypeIndex == BackPack);
    }
}

// ---- Buying

void ShopPanel::BuyUseCash(const pb::CashDTO* cash) {
    if (!selectedInfo) return;
    // The name of the money comes from the cash table, so this way is not limited to gold and
    // silver.
    const Row money = StaticDataManager::instance().getCashItem(cash->cashtype());
    AskToBuy(ShopCash::CashType(cash->cashtype()), cash->count(), money->Name());
}

void ShopPanel::OnBuyBtnClicked() {
    if (!selectedInfo) return;
    const int32_t gold = selectedInfo->cash1, silver = selectedInfo->cash2;
    // A negative price means that the item is not offered for that money, while 0 is still a
    // price. Gold 100 with silver -1 asks about gold at once; 100 and 500 open the panel where the
    // player chooses; two negative prices do nothing.
    if (gold >= 0 && silver >= 0) {
        EventManager::instance().BroadCast(EventID::ShopPanel_BuyPanel_Opened, selectedInfo);
    } else if (gold >= 0) {
        AskToBuy(ShopCash::CashType::gold, gold, ShopTexts::gold);
    } else if (silver >= 0) {
        AskToBuy(ShopCash::CashType::siliver, silver, ShopTexts::silver);
    }
}

void ShopPanel::AskToBuy(ShopCash::CashType type, int32_t price, int32_t cashNameId) {
    // The question is asked only if CheckCanPay agrees to the type and price.
    if (!ShopCash::CheckCanPay(type, price)) return;
    // An id of 0 stands for no name and leaves that part of the question empty.
    const std::string cashName(cashNameId ? StaticDataManager::instance().GetLocalizationText(cashNameId) : "");
    MessageBox::Show(ShopTexts::purchase, ShopTexts::buyFor, EMsgBtnType::Yes, {}, EMsgBtnType::No, {},
                     {std::to_string(price), cashName});
}

} // namespace varno
