/*
 * Opens the month card screen on a click, and redraws its two marks when the remaining time or the
 * number of waiting rewards changes.
 */
#include "economy/money/MonthCardRoot.h"

#include "economy/recharge/MonthCardPanel.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(MonthCardRoot, UIComponent) {}

void MonthCardRoot::SetUIObject() {
    OnClick(Object(), [] { OpenScreen<MonthCardPanel>(); });
}

void MonthCardRoot::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_mvpDiscountRemainTime, &MonthCardRoot::Refress);
    Listen(ProxyModelIndex::PlayerPM_mvpRewardCount, &MonthCardRoot::Refress);
}

void MonthCardRoot::Refress() {
    Widget(EWidget::RedPoint)->SetActive(Models().PlayerPM()->mvpRewardCount > 0);
    // This time includes the days for renewal, so the glow outlasts the card itself.
    Widget(EWidget::Effect)->SetActive(Models().PlayerPM()->mvpDiscountRemainTime > 0);
}

} // namespace varno
