/*
 * Drives the window of the running level-up: fixed details, a countdown, and the offers that end
 * it sooner. What is shown is read from TFUpgradeQueueManager; the panel itself keeps only the
 * clock and the last gold price. Refresh redraws everything when the panel is activated, a
 * level-up starts or the count of watched videos changes. Between those, OnFrame moves the clock
 * and recomputes price and buttons only when the shown time changes. The panel closes itself when
 * the time runs out or the finish event arrives.
 */
#include "economy/levelup/TFUpgradeQueuePanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/LevelUpTexts.h"
#include "economy/levelup/TFUpgradeBuyButton.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/levelup/TFUpgradeSpeedItemPanel.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/GoldPrices.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "ui/UIStaticDataPath.h"
#include "ui/UIWindowManager.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFUpgradeQueuePanel, UIComponent) {}

void TFUpgradeQueuePanel::Open(bool bOtherUpgrading) {
    const auto panel = UIWindowManager::instance().OpenWindow<TFUpgradeQueuePanel>(
        TFUpgradeQueueManager::instance().IsOfWeapon() ? UIStaticDataPath::TFBattlePilotWeaponUpgradePanelPath
                                                       : UIStaticDataPath::TFBattleMechaupgradepanelPath);
    if (!panel) return;
    // The red background and its own close button take the place of the plain close button, so
    // exactly one of the two close buttons is visible.
    panel->Widget(EWidget::REDBG_IMG)->SetActive(bOtherUpgrading);
    panel->Widget(EWidget::RED_CLOSE)->SetActive(bOtherUpgrading);
    panel->Widget(EWidget::CLOSE_BTN)->SetActive(!bOtherUpgrading);
    panel->SetPanelType(PanelType::TertiaryPanel);
}

bool TFUpgradeQueuePanel::Init() {
    // The default-made clock has no text or bar, so this must run before the first Show. A new
    // clock also starts at -1 shown seconds, which makes the first Show write the text.
    clock = {Widget<Text>(EWidget::TIME_TEXT), Widget<Slider>(EWidget::UPGRADE_PROCESS)};
    mGoldBuy = AddWidget<TFUpgradeBuyButton>(EWidget::GOLD_BTN);
    OnClick(EWidget::GOLD_BTN, &TFUpgradeQueuePanel::OnGoldBuyClicked);
    OnClick(EWidget::ADV_BTN, &TFUpgradeQueuePanel::OnAdvClicked);
    OnClick(EWidget::SPEEDITEM_BTN, [] { TFUpgradeSpeedItemPanel::Open(); });
    // Three buttons, one handler: Open and CheckBtn decide which of them can be seen.
    for (const EWidget way : {EWidget::CLOSE_BTN, EWidget::CANCEL_BTN, EWidget::RED_CLOSE}) {
        OnClick(way, &TFUpgradeQueuePanel::OnReturnBtnClicked);
    }
    return true;
}

void TFUpgradeQueuePanel::RegisterListener() {
    // The count of watched videos decides whether the video button is still offered.
    Follow(ProxyModelIndex::PilotPM_advLevelUpCount, &TFUpgradeQueuePanel::Refresh);
    Listen(EventID::TF_RECEIVE_UPGRADE_START, &TFUpgradeQueuePanel::Refresh);
    Listen(EventID::TF_RECEIVE_UPGRADE_FINISH, &TFUpgradeQueuePanel::OnReturnBtnClicked);
}

void TFUpgradeQueuePanel::SetActive(bool isActive) {
    // The base goes first, because Refresh returns at once while the panel is inactive. On hiding,
    // Refresh therefore does nothing.
    UIComponent::SetActive(isActive);
    Refresh();
}

void TFUpgradeQueuePanel::Refresh() {
    const TFUpgradeQueueManager& queue = TFUpgradeQueueManager::instance();
    // With a uid below 1 there is no level-up to describe, and the old contents stay.
    if (!IsActive() || queue.miUid < 1) return;
    const TFUpgradeQueueManager::TFUpgradeCtx& item = queue.mUpgradeCtx;
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(item.miNameId);
    Widget(EWidget::LV_TEXT)->Child("Lv1")->Get<Text>()->SetString(LevelText(item.miLv, LevelForm::Spaced));
    Widget(EWidget::LV_TEXT)->Child("Lv2")->Get<Text>()->SetString(LevelText(item.miLv + 1, LevelForm::Spaced));
    SetSpriteByItemRid(Widget<UIImage>(EWidget::ICON_IMG), item.miRid);

    // Pairs the kind of the level-up with its title. A kind outside these four leaves the title as
    // it was.
    const std::pair<int32_t, int32_t> titles[] = {{pb::TITAN, LevelUpTexts::titanRises},
                                                  {pb::TITAN_FIREARM, LevelUpTexts::titanWeaponRises},
                                                  {pb::PILOT_FIREARM, LevelUpTexts::pilotWeaponRises},
                                                  {pb::PILOT_EQUIPMENT, LevelUpTexts::armourRises}};
    for (const auto& [kind, title] : titles) {
        if (kind == queue.miType) Widget<LocalizationText>(EWidget::TITLE_TXT)->SetId(title);
    }
    // The result is ignored on purpose: another level-up may have the same time left, and its
    // offers must still be worked out.
    clock.Show();
    ShowOffers();
}

void TFUpgradeQueuePanel::OnFrame() {
    if (TFUpgradeQueueManager::instance().GetRemainTime() < 1) return OnReturnBtnClicked();
    if (clock.Show()) ShowOffers();
}

void TFUpgradeQueuePanel::ShowOffers() {
    // The price follows the remaining time. It is kept because a click charges this same number,
    // the one the button shows.
    miGoldNum = JovUtility::UpgradeCoinExchangeToAll(0, TFUpgradeQueueManager::instance().GetRemainTime());
    mGoldBuy->SetCoin(miGoldNum, true);
    CheckBtn();
}

void TFUpgradeQueuePanel::CheckBtn() {
    // One limit serves whatever kind is being levelled up, though its name speaks of pilot
    // firearms. With a limit of 3, the button shows at 2 watched videos and is gone at 3.
    const int32_t videos = StaticDataManager::instance().getTFxTitanConfig()->PilotFirearmLevelUpAdvCount();
    const Ref<GameObject> advBtn = Widget(EWidget::ADV_BTN);
    advBtn->SetActive(Models().PilotPM()->advLevelUpCount < videos);
    if (advBtn->Active()) {
        // Without a loaded video the button is dimmed to half brightness but stays in place;
        // OnAdvClicked then stops before playing.
        const float light = AdmobCtrl::instance().IsRewardVideoReady() ? 1 : 0.5f;
        for (const Ref<Graphic>& graphic : advBtn->GetAllBelow<Graphic>())
            graphic->CrossFade({light, light, light, 1}, 0);
    }
    // The item button and the cancel button take turns: exactly one of them is switched on.
    const bool hasItems = TFUpgradeSpeedItemPanel::HaveSpeedItem(TFUpgradeQueueManager::instance().miType);
    Widget(EWidget::SPEEDITEM_BTN)->SetActive(hasItems);
    Widget(EWidget::CANCEL_BTN)->SetActive(!hasItems);
}

void TFUpgradeQueuePanel::OnGoldBuyClicked() {
    // There is no price until ShowOffers has run once.
    if (!miGoldNum) return;
    // The request to finish is handed over as a callback, so nothing is sent from here unless
    // CheckCash runs it.
    CashCheckTools::CheckCash(StaticDataManager::instance().GetGameConfig()->Cash1RId(), *miGoldNum,
                              {this, [] { TFUpgradeQueueManager::instance().SendFinishUpgrade(true); }});
}

void TFUpgradeQueuePanel::OnAdvClicked() {
    // Broadcast before the check below, so a click is reported even when no video is ready.
    EventManager::instance().BroadCast(EventID::TFX_CLICK_WATCH_ADV_LEVELUP);
    AdmobCtrl& videos = AdmobCtrl::instance();
    if (!videos.IsRewardVideoReady()) return;
    // Has to be set before playing, so that the video is already tied to a level-up when it
    // starts.
    videos.advGetType = pb::ADV_LEVEL_UP;
    videos.PlayRewardVideo();
}

void TFUpgradeQueuePanel::OnReturnBtnClicked() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
