/*
 * Shows a titan match's reward cell to holders of the month card, and to others the same cell with
 * a mask and the card's price. ShowCard draws either state from getMvp, first in Init and again
 * when the remaining card time changes. A tap without a card creates the purchase panel, which is
 * kept in cardPanel so that OnCardChanged can hide it once the card is there.
 */
#include "hud/results/titan/TitanSettlementVipWidget.h"

#include "core/events/EventManager.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Text.h"
#include "hud/HudHooks.h"
#include "net/session/requests/MoneyRequests.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <fmt/core.h>

namespace varno {

DESCRIBE(TitanSettlementVipWidget, UIComponent) {}

namespace {

// Takes the first card in the map that is not a discount offer, and gives 0 when there is none,
// which shows as $0.00.
float PriceOfMonthCard() {
    for (const auto& [rid, card] : StaticDataManager::instance().getMvpMap()) {
        if (!card->Discount()) return card->RealMoney();
    }
    return 0;
}

} // namespace

bool TitanSettlementVipWidget::Init() {
    cell = AddWidget<TitanSettlementRewardCell>(EWidget::Cell);
    Widget(EWidget::OutRangeText)->SetActive(Models().TitanScenePM()->titanResult->iscash2weeklymax());
    OnClick(Object(), &TitanSettlementVipWidget::OfferCard);
    // cell must be set by now, since ShowCard uses it for a card holder.
    ShowCard();
    return true;
}

void TitanSettlementVipWidget::RegisterListener() {
    Listen(ProxyModelIndex::PlayerPM_mvpDiscountRemainTime, &TitanSettlementVipWidget::OnCardChanged);
    Listen(ProxyModelIndex::PlayerPM_mvpRewardCount, [] { MvpFetch(); });
}

void TitanSettlementVipWidget::OfferCard() {
    if (Hooks<HudHooks>().getMvp()) return;
    cardPanel = Hooks<HudHooks>().CreateMonthCardPanel();
    EventManager::instance().BroadCast(EventID::MonthCardPanelOpenEx);
}

void TitanSettlementVipWidget::OnCardChanged() {
    if (Hooks<HudHooks>().getMvp()) SetActiveSafely(cardPanel, false);
    ShowCard();
}

void TitanSettlementVipWidget::ShowCard() {
    constexpr int64_t SecondPerDay = 86400;
    const bool isVip = static_cast<bool>(Hooks<HudHooks>().getMvp());
    // Rounds up, so that a begun day counts whole: 86401 seconds give 2 days, 86400 give 1 and 0
    // gives 0.
    const int64_t days = (Models().PlayerPM()->mvpDiscountRemainTime + SecondPerDay - 1) / SecondPerDay;
    Widget(EWidget::BuyRoot)->SetActive(!isVip);
    Widget(EWidget::MaskRoot)->SetActive(!isVip);
    Widget(EWidget::TimeRoot)->SetActive(isVip);
    Widget<Text>(EWidget::TimeText)->SetString(LocalTime::DaysText(days));
    Widget<Text>(EWidget::CostText)->SetString(fmt::format("${:.2f}", PriceOfMonthCard()));
    if (!isVip) return;
    cell->EnableCellTexts();
    Widget<Text>(EWidget::OutRangeText)->SetColor({1, 1, 1, 1});
}

} // namespace varno
