/*
 * Splits the gold price of an immediate level-up into a part for silver and a part for time, and
 * acts on the player's answer. InitData keeps a Ref to the panel that asked, and OnOKClicked reads
 * the price there again, since it may have been cleared meanwhile. The gold is checked first and
 * the silver next; only then does SuccessUpgrade let that panel send its request. The end of a
 * level-up closes the question as well.
 */
#include "economy/levelup/TFUpgradeGoldCompletePanel.h"

#include "core/events/EventManager.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/TFBaseUpgradePanel.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/GoldPrices.h"
#include "engine/ui/Text.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFUpgradeGoldCompletePanel, UIComponent) {}

bool TFUpgradeGoldCompletePanel::Init() {
    OnClick(EWidget::OK_BTN, &TFUpgradeGoldCompletePanel::OnOKClicked);
    OnClick(EWidget::CLOSE_BTN, &TFUpgradeGoldCompletePanel::ReturnBtnClicked);
    return true;
}

void TFUpgradeGoldCompletePanel::RegisterListener() {
    Listen(EventID::TF_RECEIVE_UPGRADE_FINISH, &TFUpgradeGoldCompletePanel::OnFinishUpgrade);
}

void TFUpgradeGoldCompletePanel::InitData(const Ref<TFBaseUpgradePanel>& panel) {
    mBaseUpgradePanel = panel;
    const OwnedItem::Consume price = panel->mConsume.value();
    // Zero or negative: with 300 silver held and a price of 500 it is -200, shown in red, and 300
    // of the player's own silver goes. With 800 held it is 0, in white, and all 500 are his own.
    const int32_t shortfall = std::min(0, Models().PlayerPM()->cash2 - price.Cash2);
    const Ref<Text> silver = Widget<Text>(EWidget::SILVER_TEXT);
    silver->SetString(std::to_string(shortfall));
    silver->SetColor(shortfall < 0 ? Color{1, 0, 0, 1} : Color{1, 1, 1, 1});

    const int32_t forSilver = JovUtility::UpgradeSilverExchangeToGold(price.Cash2);
    // Asking for 0 silver leaves the gold for the time alone.
    const int32_t forTime = JovUtility::UpgradeCoinExchangeToAll(0, price.Time).value_or(0);
    Widget<Text>(EWidget::GOLDSILVER_TEXT)->SetString(std::to_string(forSilver));
    Widget<Text>(EWidget::GOLDTIME_TEXT)->SetString(std::to_string(forTime));
    Widget<Text>(EWidget::GOLDALL_TEXT)->SetString(std::to_string(forSilver + forTime));
    // Gold makes up only for what he lacks of it. The rest of the price goes too.
    Widget<Text>(EWidget::SILVERALL_TEXT)->SetString(std::to_string(price.Cash2 + shortfall));
    Widget<Text>(EWidget::TIME_TEXT)->SetString(JovUtility::TimeFormat(price.Time));
    SetPanelType(PanelType::PopupPanel);
}

// Silver that he lacks is exchanged first, but only if there is gold for the time too.
void TFUpgradeGoldCompletePanel::OnOKClicked() {
    const std::optional<OwnedItem::Consume> price = mBaseUpgradePanel->mConsume;
    const auto gold = price ? JovUtility::UpgradeCoinExchangeToAll(price->Cash2, price->Time) : std::nullopt;
    // The offer has lost its price while the question was open, so it closes without buying.
    if (!gold) return ReturnBtnClicked();
    if (Models().PlayerPM()->cash1 < *gold) {
        CashCheckTools::OfferRecharge();
        return ReturnBtnClicked();
    }
    CashCheckTools::CheckCash(StaticDataManager::instance().GetGameConfig()->Cash2RId(), price->Cash2,
                              {this, &TFUpgradeGoldCompletePanel::SuccessUpgrade});
}

void TFUpgradeGoldCompletePanel::SuccessUpgrade() {
    // SendUpgradeMsg works out the gold anew and checks it again, so it goes by the balances as
    // they are after the silver check.
    mBaseUpgradePanel->SendUpgradeMsg(true);
    ReturnBtnClicked();
}

void TFUpgradeGoldCompletePanel::OnFinishUpgrade() {
    // The wait that SendUpgradeMsg opened is closed by the start of a level-up, and here by its
    // end too.
    WaitingPanel::TryClose(WaitingID::UpgradeSend);
    ReturnBtnClicked();
}

void TFUpgradeGoldCompletePanel::ReturnBtnClicked() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
