/*
 * Switches a finished titan match between its reward page and its statistics page, and leads out
 * of it. Init builds both pages from the result in the model, so that result must be there before
 * the panel opens. Both ways out end in ReturnToLobby; the one for another match first broadcasts
 * its request.
 */
#include "hud/results/titan/TitanSettlementPanel.h"

#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "hud/results/titan/TitanSettlementRewardWidget.h"
#include "hud/results/titan/TitanSettlementStatisticWidget.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/MultiToggle.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TitanSettlementPanel, UIComponent) {}

bool TitanSettlementPanel::Init() {
    AddWidget<TitanSettlementRewardWidget>(EWidget::RewardRoot);
    AddWidget<TitanSettlementStatisticWidget>(EWidget::StatisticRoot);
    AddWidget<MultiToggle>(EWidget::WinLoseToggle)->SetValue(Models().TitanScenePM()->titanResult->iswin());
    // Comes after both pages are added, because TurnTo reaches for the statistics widget whichever
    // page it shows.
    TurnTo(EWidget::RewardRoot);

    OnClick(EWidget::RewardToggle, [this] { TurnTo(EWidget::RewardRoot); });
    OnClick(EWidget::StatToggle, [this] { TurnTo(EWidget::StatisticRoot); });
    OnClick(EWidget::ReturnBtn, ReturnToLobby);
    // That is the only kind that can be asked for: the server chooses among the three.
    OnClick(EWidget::AgainBtn, [] {
        EventManager::instance().BroadCast(EventID::Rematch_Request, pb::TITAN_TEAM);
        ReturnToLobby();
    });
    return true;
}

void TitanSettlementPanel::Show(bool offersAnother) { Widget(EWidget::AgainBtn)->SetActive(offersAnother); }

// Exactly one of the two pages is active afterwards, so a click on the current page changes
// nothing visible.
void TitanSettlementPanel::TurnTo(EWidget page) {
    for (const EWidget each : {EWidget::RewardRoot, EWidget::StatisticRoot}) Widget(each)->SetActive(each == page);
    Widget<TitanSettlementStatisticWidget>(EWidget::StatisticRoot)->AnnounceMode();
}

void TitanSettlementPanel::ReturnToLobby() {
    // The mode just played is sent out before the quit.
    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, JovUtility::GetFightMode());
    EventManager::instance().BroadCast(EventID::Settlement_Quit);
}

} // namespace varno
