/*
 * Runs the buttons with which an item is bought, equipped and upgraded. SetBtnContain takes the
 * item, and its state decides between the lock text, the prices and the buttons of an owned item.
 * A purchase spans several calls: ClickBuy has the cash checked, BuyShopItem sends the order and
 * notes its rid, and once SetBtnContain gets that item as owned, ShowOwned announces it and may
 * equip it. For weapons SetOwePilot has to come first, since it gives the owner and slot that the
 * equip requests use. OnFrame keeps prices and the upgrade clock current.
 */
#include "economy/loadout/widgets/TFTitanBtnContainComponent.h"

#include "core/events/StatisticsEvents.h"
#include "economy/levelup/TFBaseUpgradePanel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/levelup/TFUpgradeQueuePanel.h"
#include "economy/loadout/LoadoutNotice.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/PriceTag.h"
#include "engine/time/Time.h"
#include "lobby/match/LobbyPanelNew.h"
#include "net/session/requests/LoadoutRequests.h"
#include "ui/Screens.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFTitanBtnContainComponent, UIComponent) {}

namespace {

using BarWidget = TFTitanBtnContainComponent::EWidget;

// Row i belongs to priceOrigin[i], so two prices at most are shown.
constexpr struct {
    BarWidget button, price, fullPrice, coin;
} priceButtons[] = {
    {BarWidget::BuyBtnOne, BarWidget::BuyOnePrice, BarWidget::BuyOneDiscount, BarWidget::BuyOneSprite},
    {BarWidget::BuyBtnTwo, BarWidget::BuyTwoPrice, BarWidget::BuyTwoDiscount, BarWidget::BuyTwoSprite},
};

// Joins the shop that an order names with the event that is broadcast when a buy button is
// clicked.
struct Counter {
    pb::TFxShopENUM shop;
    Event<> clicked;
};

// By ItemType. Skills are not sold.
constexpr std::array<Counter, 5> counters = {{
    {pb::TITAN_SHOP, EventID::TFX_CLICK_BUY_TITAN},
    {pb::PILOT_AGENT_SHOP, EventID::TFX_CLICK_BUY_AGENT},
    {pb::PILOT_FIREARM_SHOP, EventID::TFX_CLICK_BUY_PILOT_FIREARM},
    {pb::TITAN_FIREARM_SHOP, EventID::TFX_CLICK_BUY_TITAN_FIREARM},
    {pb::PILOT_EQUIPMENT_SHOP, EventID::TFX_CLICK_BUY_PILOT_EQUIPMENT},
}};

// The kind's number is the index, so the table must keep the order of the enum. For a kind beyond
// the last row, at() throws.
const Counter& CounterOf(TFItemSuper::ItemType kind) { return counters.at(static_cast<size_t>(kind)); }

} // namespace

void TFTitanBtnContainComponent::SetUIObject() {
    clock = {Widget<Text>(EWidget::timeText), Widget<Slider>(EWidget::expSlider)};
    // The index is copied into the lambda, so each button keeps its own price.
    for (size_t i = 0; i < std::size(priceButtons); ++i) OnClick(priceButtons[i].button, [this, i] { ClickBuy(i); });
    OnClick(EWidget::UpLevelBtn, &LobbyPanelNew::JumpToLobbyAndFightTitan);
    OnClick(EWidget::equipedBtn, &TFTitanBtnContainComponent::ClickEquiped);
    OnClick(EWidget::upGradeBtn, &TFTitanBtnContainComponent::ClickUpGrade);
    // buttonType is read at the click, because the item changes while the button stays the same.
    OnClick(Widget(EWidget::GotoBtn)->Child("Go"), [this] { GoThere(itemBase->buttonType); });
}

void TFTitanBtnContainComponent::RegisterListener() {
    Listen(EventID::TF_RECEIVE_UPGRADE_START, &TFTitanBtnContainComponent::UpdateUpgrade);
    Listen(EventID::TF_RECEIVE_UPGRADE_FINISH, &TFTitanBtnContainComponent::UpdateUpgrade);
    // What was refused may be his one day, but not by this order.
    Listen(EventID::MsgBox_MessageListener_Opened, [this] { orderedRid = 0; });
}

void TFTitanBtnContainComponent::SetOwePilot(const Shared<TFBasePilot>& owner, int32_t slotType) {
    // What was ordered for another slot must not go into this one.
    if (basePilot && (basePilot->GetUniqueID() != owner->GetUniqueID() || sloteType != slotType)) orderedRid = 0;
    basePilot = owner;
    sloteType = slotType;
}

void TFTitanBtnContainComponent::SetBtnContain(const Shared<TFItemBase>& item) {
    using enum TFItemBase::EBtnState;
    itemBase = item;
    // Whoever orders rid 12 and then looks at 15 loses the note here. Back at 12, it is neither
    // announced nor equipped by itself.
    if (item->rid != orderedRid) orderedRid = 0;
    // Nothing more is to come for what is shown now. An order is answered once he owns it.
    if (orderedRid == 0 || item->state == HasGet) WaitingPanel::TryClose(WaitingID::PreparedBuy);
    Widget(EWidget::LevelLock)->SetActive(item->state == Locked);
    Widget(EWidget::BuyContain)->SetActive(item->state == BuyIt);
    Widget(EWidget::GetContain)->SetActive(item->state == HasGet);
    if (item->state == Locked) {
        Widget<LocalizationText>(EWidget::LevelLockText)
            ->Format(LoadoutTexts::fromPlayerLevel, {MissingLevel(item->levelUnlocked)});
    } else if (item->state == BuyIt) {
        ShowPrices();
        SetCantBuy();
    } else {
        ShowOwned();
    }
}

void TFTitanBtnContainComponent::ShowPrices() {
    for (size_t i = 0; i < std::size(priceButtons); ++i) {
        const auto& widgets = priceButtons[i];
        // The size test also guards the index below: with one price, the second button is hidden
        // and the rest of its turn skipped.
        const bool isOffered = itemBase->isCanBuy && i < itemBase->priceOrigin.size();
        Widget(widgets.button)->SetActive(isOffered);
        if (!isOffered) continue;
        const TFItemBase::Price& price = itemBase->priceOrigin[i];
        // With a Count of 500 and a discount price of 400, price shows 400 and fullPrice shows
        // 500. Without a discount, price shows 500 and fullPrice is hidden.
        const std::optional<int32_t> discount = itemBase->DiscountNow(i);
        PriceTag::Show(Widget<Image>(widgets.coin), Widget<Text>(widgets.price), price.CashType,
                       discount.value_or(price.Count));
        Widget<Text>(widgets.fullPrice)->SetString(std::to_string(price.Count));
        Widget(widgets.fullPrice)->SetActive(discount.has_value());
    }
}

void TFTitanBtnContainComponent::SetCantBuy() {
    using enum ButtonResonType;
    const auto way = itemBase->buttonType;
    // These two give a text and no button. Other ways except Normal show GotoBtn, but its Go child
    // appears only for recharge and month card. The reason goes into both texts, as just one of
    // the two containers is shown.
    const bool onlyTells = way == NoButtonWithText || way == ChallengeTask;
    Widget<LocalizationText>(EWidget::NoBtnText)->SetId(itemBase->reasonID);
    Widget<LocalizationText>(EWidget::BtnText)->SetId(itemBase->reasonID);
    Widget(EWidget::NoBtnContain)->SetActive(onlyTells);
    Widget(EWidget::GotoBtn)->SetActive(way != Normal && !onlyTells);
    Widget(EWidget::GotoBtn)->Child("Go")->SetActive(way == GotoRecharge || way == GotoMonthCard);
}

void TFTitanBtnContainComponent::ShowOwned() {
    // For a pilot neither the upgrade button nor the mark for the highest level appears.
    const bool hasLevels = itemBase->itemType != TFItemSuper::ItemType::Pilot;
    Widget(EWidget::equipedBtn)->SetActive(!itemBase->isEquiped && !itemBase->CantUse);
    Widget(EWidget::equipedText)->SetActive(itemBase->isEquiped);
    Widget(EWidget::OtherSlot)->SetActive(IsInOtherSlot());
    Widget(EWidget::upGradeBtn)->SetActive(hasLevels && itemBase->CanLevelUp());
    Widget(EWidget::LevelMax)->SetActive(hasLevels && !itemBase->CanLevelUp());
    UpdateUpgrade();
    // The order is read and cleared in one step, before the broadcast and the equipping, so they
    // happen once per purchase even if the item is shown again.
    if (std::exchange(orderedRid, 0) == 0) return;
    EventManager::instance().BroadCast(EventID::LobbyIdNotify, LoadoutTexts::bought);
    EquipWhileBuy();
}

bool TFTitanBtnContainComponent::IsInOtherSlot() const {
    if (!basePilot || !itemBase->isEquiped || !dynamic_cast<const TFWeapone*>(itemBase.get())) return false;
    const Shared<TFWeapone>& here = basePilot->WeaponIn(sloteType);
    // An equipped weapon that is not in this slot sits in another one, and that holds too when
    // this slot is empty.
    return !here || here->GetUniqueID() != itemBase->GetUniqueID();
}

void TFTitanBtnContainComponent::UpdateUpgrade() {
    // The upgrade events may come before an item is set; then the bar shows the plain upgrade text
    // and no slider.
    const bool rises = itemBase && TFUpgradeQueueManager::instance().IsUpgrading(itemBase->GetUniqueID());
    Widget<LocalizationText>(EWidget::upGradeText)->SetId(rises ? LoadoutTexts::upgrading : LoadoutTexts::upgrade);
    Widget(EWidget::expSlider)->SetActive(rises);
    clock.Show();
}

void TFTitanBtnContainComponent::OnFrame() {
    // Time adds up until 0.2 is reached: with a Delta of 0.1, the rest runs on every second call.
    if ((nowTime += Time::Delta()) < 0.2f) return;
    nowTime = 0;
    // A discount may begin or end while he looks.
    if (itemBase && itemBase->state == TFItemBase::EBtnState::BuyIt) ShowPrices();
    clock.Show();
}

// He must hold the full price, even while less is charged.
void TFTitanBtnContainComponent::ClickBuy(size_t index) {
    const TFItemBase::Price price = itemBase->priceOrigin.at(index);
    // The lambda holds copies of kind, rid and price, so it orders the item that was clicked even
    // if another is shown by the time it runs.
    const auto buy = [this, kind = itemBase->itemType, rid = itemBase->rid, price] {
        BuyShopItem(kind, rid, price.CashType);
    };
    CashCheckTools::CheckCash(price.CashType, price.Count, {this, buy});
    // This reports the click and not a purchase, so it does not depend on what the cash check
    // finds.
    EventManager::instance().BroadCast(CounterOf(itemBase->itemType).clicked);
}

void TFTitanBtnContainComponent::BuyShopItem(TFItemSuper::ItemType kind, int32_t rid, int32_t cashType) {
    BuyTFxShopItem(CounterOf(kind).shop, rid, cashType);
    WaitingPanel::TryOpen(WaitingID::PreparedBuy);
    // SetBtnContain compares this with the rid of the item it is given. 0 means that no order is
    // open.
    orderedRid = rid;
}

// Equips a new purchase only where it replaces nothing: armour while none is equipped, a weapon
// while the current slot is empty. A new titan or pilot waits for a click. The weapon case reads
// basePilot, so SetOwePilot must have been called.
void TFTitanBtnContainComponent::EquipWhileBuy() {
    using enum TFItemSuper::ItemType;
    const auto kind = itemBase->itemType;
    if (kind == PilotArmor && !PreparedFactory::GetAgentEquipContain()->GetEquipedElement()) ClickEquiped();
    if ((kind == TitanWeapone || kind == PilotWeapone) && !basePilot->WeaponIn(sloteType)) ClickEquiped();
}

void TFTitanBtnContainComponent::ClickEquiped() {
    using enum TFItemSuper::ItemType;
    const int32_t id = itemBase->GetUniqueID();
    switch (itemBase->itemType) {
    case Titan:
        ChangeActiveTitan(id);
        break;
    case Pilot:
        SwitchAgent(id);
        break;
    case PilotWeapone:
        EquipPilotFirearm(id, sloteType);
        break;
    case TitanWeapone:
        EquipTitanFirearm(basePilot->GetUniqueID(), id, sloteType);
        break;
    case PilotArmor:
        // The cast relies on itemType, so an item of kind PilotArmor must be a TFEquipment. Its
        // slot comes from the item itself and not from sloteType.
        EquipPilot(id, static_cast<const TFEquipment&>(*itemBase).SlotType);
        break;
    default:
        return;
    }
    // The default case returns earlier, so the waiting panel opens only after a request.
    // SetBtnContain closes it under the same id.
    WaitingPanel::TryOpen(WaitingID::PreparedBuy);
}

void TFTitanBtnContainComponent::ClickUpGrade() {
    const TFUpgradeQueueManager& queue = TFUpgradeQueueManager::instance();
    // While any upgrade runs, the queue panel opens in place of the upgrade panel, and its flag
    // says whether the running one is for another item. The event below is then not broadcast.
    if (queue.IsUpgrading()) return TFUpgradeQueuePanel::Open(queue.miUid != itemBase->GetUniqueID());
    if (const auto item = OwnedItem::Find(itemBase->itemType, itemBase->GetUniqueID())) TFBaseUpgradePanel::Open(*item);
    EventManager::instance().BroadCast(EventID::TFX_CLICK_OTHERS_LEVELUP_UI);
}

} // namespace varno
