/*
 * Offers the next level of one item and sends the request for it. Open picks the window by the
 * kind of item, and InitData leaves the item, its slot kind and its price in shown, meSlot and
 * mConsume. Both ways of paying end in SendUpgradeMsg, which checks the money before StartLevelUp
 * goes out. The outcome comes back through the listeners: a started level-up closes the window and
 * shows the queue, and a new level or a pilot whose item no longer matches closes it too. An empty
 * mConsume is what stops a purchase, so whatever voids the offer has to clear it.
 */
#include "economy/levelup/TFBaseUpgradePanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/DelayHide.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/LevelUpTexts.h"
#include "economy/levelup/TFBaseUpgradeInfo.h"
#include "economy/levelup/TFUpgradeBuyButton.h"
#include "economy/levelup/TFUpgradeGoldCompletePanel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/levelup/TFUpgradeQueuePanel.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/GoldPrices.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/LevelUpRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/UIStaticDataPath.h"
#include "ui/UIWindowManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"
#include "ui/window/WaitingPanel.h"
#include "view/sound/CommonUISound.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFBaseUpgradePanel, UIComponent) {}

namespace {

// What is neither a titan nor armour counts as a weapon. ShowNextLevel uses the same path to ask
// whether the window is open, so an item has to give the same answer before and after its
// level-up.
std::string_view StartWindowOf(const OwnedItem& item) {
    if (item.etype == OwnedItem::ItemType::Titan) return UIStaticDataPath::TFUpgradeMechaPanelPath;
    if (item.etype == OwnedItem::ItemType::PilotArmor) return UIStaticDataPath::TFUpgradeArmorPanelPath;
    return OwnedItem::IsTitanFirearms(item.rid) ? UIStaticDataPath::TFUpgradeTitanWeaponPanelPath
                                                : UIStaticDataPath::TFUpgradePilotWeaponPanelPath;
}

// The pilot can carry a weapon from the titan firearms' table. Its EquipTargetType then puts it in
// the pilot's slot, although StartWindowOf still gives it the titan weapon's window.
pb::LevelUpSlotENUM SlotKindOf(const OwnedItem& item) {
    if (item.etype == OwnedItem::ItemType::Titan) return pb::TITAN;
    if (item.etype == OwnedItem::ItemType::PilotArmor) return pb::PILOT_EQUIPMENT;
    if (!OwnedItem::IsTitanFirearms(item.rid)) return pb::PILOT_FIREARM;
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t carrier = data.TryGetTFTitanFirearm(item.rid)->EquipTargetType();
    return carrier == data.getTFxTitanConfig()->TitanFirearmEquipTargetTypePilot() ? pb::PILOT_FIREARM
                                                                                   : pb::TITAN_FIREARM;
}

} // namespace

// The result is empty when the window does not open, so callers test it before use.
Ref<TFBaseUpgradePanel> TFBaseUpgradePanel::Open(const OwnedItem& item, bool bUpgradeFinish) {
    const auto panel = UIWindowManager::instance().OpenWindow<TFBaseUpgradePanel>(StartWindowOf(item));
    if (!panel) return {};
    panel->SetPanelType(PanelType::TertiaryPanel);
    panel->InitData(item, bUpgradeFinish);
    return panel;
}

void TFBaseUpgradePanel::ShowNextLevel(const OwnedItem& item) {
    if (item.bMaxLv()) {
        // Open serves here only to get hold of a panel that is known to be open, so that it can be
        // closed together with its gold question.
        if (UIWindowManager::instance().IsOpened(StartWindowOf(item))) Open(item, true)->OnReturnBtnClicked();
        return;
    }
    // Its prices lie over the lobby's buttons for a match.
    const Ref<TFBaseUpgradePanel> panel = Open(item, true);
    if (panel) DelayHide::ShieldUntilNoticed(*panel->Widget(EWidget::Shield));
}

bool TFBaseUpgradePanel::Init() {
    mBaseInfo = AddWidget<TFBaseUpgradeInfo>(EWidget::INFO);
    mGoldBuy = AddWidget<TFUpgradeBuyButton>(EWidget::GOLD_BTN);
    mSilverBuy = AddWidget<TFUpgradeBuyButton>(EWidget::SILVER_BTN);
    // Kept before InitData can replace it: a window that has shown doneAndNext gets its own title
    // back from here.
    miDefaultTitle = Widget<LocalizationText>(EWidget::TITLE_TXT)->Id();
    OnClick(EWidget::GOLD_BTN, &TFBaseUpgradePanel::OnGoldBuyClicked);
    OnClick(EWidget::SILVER_BTN, &TFBaseUpgradePanel::OnSilverBuyClicked);
    OnClick(EWidget::CLOSE_BTN, &TFBaseUpgradePanel::OnReturnBtnClicked);
    return true;
}

void TFBaseUpgradePanel::RegisterListener() {
    for (const auto level : {ProxyModelIndex::PilotPM_titanFirearms_level, ProxyModelIndex::PilotPM_titans_level,
                             ProxyModelIndex::PilotPM_pilotFirearms_level, ProxyModelIndex::PilotPM_equipments_level}) {
        // The handler does not ask whose level has changed: a new level of another item closes the
        // window as well.
        Listen(level, &TFBaseUpgradePanel::OnCloseWindow);
    }
    Listen(EventID::TF_RECEIVE_UPGRADE_START, &TFBaseUpgradePanel::OnStartUpgrade);
    Follow(ProxyModelIndex::PlayerPM_cash2, &TFBaseUpgradePanel::ShowPrices);
    Listen(ProxyModelIndex::PilotPM, &TFBaseUpgradePanel::OnReceivePilot);
}

void TFBaseUpgradePanel::InitData(const OwnedItem& item, bool bUpgradeFinish) {
    shown = item;
    meSlot = SlotKindOf(item);
    // At the last level the price is dropped even if the item carries one, which hides both
    // buttons. The info part is then left alone, as it needs a next level.
    mConsume = item.bMaxLv() ? std::nullopt : item.consume;
    SetSpriteByItemRid(Widget<UIImage>(EWidget::ICON_IMG), item.rid);
    Widget<LocalizationText>(EWidget::TITLE_TXT)->SetId(bUpgradeFinish ? LevelUpTexts::doneAndNext : miDefaultTitle);
    if (!item.bMaxLv()) mBaseInfo->InitData(item);
    ShowPrices();
}

// The gold also pays for the silver that he lacks.
void TFBaseUpgradePanel::ShowPrices() {
    using Price = std::optional<int32_t>;
    // An empty price hides its button. The exchange may also give none, and then only the gold
    // button goes.
    mSilverBuy->SetCoin(mConsume ? mConsume->Cash2 : Price(), false);
    mGoldBuy->SetCoin(mConsume ? JovUtility::UpgradeCoinExchangeToAll(mConsume->Cash2, mConsume->Time) : Price(), true);
}

void TFBaseUpgradePanel::OnSilverBuyClicked() {
    SendUpgradeMsg(false);
    SendAnalyzeData();
}

void TFBaseUpgradePanel::OnGoldBuyClicked() {
    // Nothing is sent yet. The question calls SendUpgradeMsg(true) once the player has agreed.
    if (mConsume) OpenScreen<TFUpgradeGoldCompletePanel>()->InitData(this);
    SendAnalyzeData();
}

void TFBaseUpgradePanel::SendUpgradeMsg(bool noCD) {
    if (!mConsume) return;
    const std::optional<int32_t> amount =
        noCD ? JovUtility::UpgradeCoinExchangeToAll(mConsume->Cash2, mConsume->Time) : mConsume->Cash2;
    if (!amount) return;
    const Row config = StaticDataManager::instance().GetGameConfig();
    // Kind and uid are copied, so the request still names the item that was paid for if the panel
    // shows another one by the time this runs.
    const auto send = [kind = meSlot, uid = shown.uid, noCD] {
        StartLevelUp(kind, uid, noCD);
        WaitingPanel::TryOpen(WaitingID::UpgradeSend);
    };
    CashCheckTools::CheckCash(noCD ? config->Cash1RId() : config->Cash2RId(), *amount, {this, send});
}

// Counts the touch and not the purchase: it goes out even if the money check fails or the player
// declines the gold.
void TFBaseUpgradePanel::SendAnalyzeData() const {
    EventManager& bus = EventManager::instance();
    if (mbFromRecommended) bus.BroadCast(EventID::TFX_CLICK_RECOMMAND_LEVELUP);
    if (meSlot == pb::PILOT_FIREARM) bus.BroadCast(EventID::TFX_CLICK_LEVELUP_PILOT_FIREARM);
    if (meSlot == pb::TITAN) bus.BroadCast(EventID::TFX_CLICK_LEVELUP_TITAN);
    if (meSlot == pb::TITAN_FIREARM) bus.BroadCast(EventID::TFX_CLICK_LEVELUP_TITAN_FIREARM);
    if (meSlot == pb::PILOT_EQUIPMENT) bus.BroadCast(EventID::TFX_CLICK_LEVELUP_PILOT_EQUIPMENT);
}

void TFBaseUpgradePanel::OnReturnBtnClicked() {
    // The question whether to pay for it goes first: another finger may have asked for that.
    if (const auto question = FindScreen<TFUpgradeGoldCompletePanel>()) ReturnPanelContainer::ReturnAndHide(*question);
    ReturnPanelContainer::ReturnAndHide(*this);
}

void TFBaseUpgradePanel::OnCloseWindow() {
    // Without this test, news that comes while the window is hidden would still run the return
    // path and play the sound.
    if (!IsActive()) return;
    OnReturnBtnClicked();
    CommonUISound::instance().Play(CommonUISound::E_OK);
}

void TFBaseUpgradePanel::OnStartUpgrade() {
    // Closed before the test for visibility, or a window hidden in the meantime would leave the
    // wait standing.
    WaitingPanel::TryClose(WaitingID::UpgradeSend);
    if (!IsActive()) return;
    OnReturnBtnClicked();
    if (TFUpgradeQueueManager::instance().IsUpgrading()) TFUpgradeQueuePanel::Open(false);
}

// The link was lost. If the level-up was done meanwhile, this offer is a stale one.
void TFBaseUpgradePanel::OnReceivePilot() {
    const std::optional<OwnedItem> item = OwnedItem::Find(shown.etype, shown.uid);
    if (item && item->lv == shown.lv) return;
    // Cleared before OnCloseWindow, which does nothing for a hidden panel. A gold question that
    // still holds this panel then finds no price. With level 4 shown and level 5 found, the offer
    // ends here, as it does when the item is gone.
    mConsume.reset();
    OnCloseWindow();
}

} // namespace varno
