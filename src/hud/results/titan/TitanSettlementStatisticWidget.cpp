/*
 * Builds the page of player results shown after a titan match, as one list in solo mode or as two
 * team columns otherwise. The lists take the final ranking from TitanScenePM, so the result must
 * be there before they are made. The two buttons set one flag, and the choice travels to the rows
 * as a broadcast event rather than a call.
 */
#include "hud/results/titan/TitanSettlementStatisticWidget.h"

#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "game/utility/FightMode.h"
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/results/SettlementComplainPanel.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TitanSettlementStatisticWidget, UIComponent) {}
DESCRIBE(TitanSettlementSoloContentWidget, UIComponent) {}
DESCRIBE(TitanSettlementTeamContentWidget, UIComponent) {}
DESCRIBE(TitanSettlementTeamCell, UIComponent) {}

bool TitanSettlementStatisticWidget::Init() {
    const bool isSolo = JovUtility::IsTitanSoloMode();
    Widget(EWidget::SoloRoot)->SetActive(isSolo);
    Widget(EWidget::TeamRoot)->SetActive(!isSolo);
    if (isSolo) {
        AddWidget<TitanSettlementSoloContentWidget>(EWidget::SoloRoot);
    } else {
        AddWidget<TitanSettlementTeamContentWidget>(EWidget::TeamRoot);
    }
    AddWidget<SettlementComplainPanel>(EWidget::ComplainBox);
    OnClick(EWidget::AddBtn, [this] { SetMode(false); });
    OnClick(EWidget::ComplainBtn, [this] { SetMode(true); });
    // Comes after the content is added, so that rows made by then hear the starting mode, which is
    // adding friends since complains begins false.
    AnnounceMode();
    return true;
}

void TitanSettlementStatisticWidget::SetMode(bool toComplain) {
    complains = toComplain;
    AnnounceMode();
}

void TitanSettlementStatisticWidget::AnnounceMode() const {
    EventManager::instance().BroadCast(complains ? EventID::SettlementPanel_ComplainMode
                                                 : EventID::SettlementPanel_AddFrinedMode);
}

bool TitanSettlementSoloContentWidget::Init() {
    AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::List, ECampType::Both, false)
        ->Settlement(Models().TitanScenePM()->titanResult->endrank());
    return true;
}

bool TitanSettlementTeamContentWidget::Init() {
    AddWidget<TitanSettlementTeamCell>(EWidget::Left, ECampType::Host);
    AddWidget<TitanSettlementTeamCell>(EWidget::Right, ECampType::Enemy);
    return true;
}

void TitanSettlementTeamCell::Initialize(const Ref<UIWindow>& window, ECampType camp) {
    // Stored before the base takes over, because Init reads campType and would find the Host
    // default if it ran first.
    campType = camp;
    UIComponent::Initialize(window);
}

bool TitanSettlementTeamCell::Init() {
    constexpr int32_t winTextId = 16135, loseTextId = 16136;
    const pb::TitanFightResultDTO& result = *Models().TitanScenePM()->titanResult;
    const auto members = AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::MemberRoot, campType, false);
    members->Settlement(result.endrank());
    if (!JovUtility::IsTitanStrongholdMode()) {
        Widget<Text>(EWidget::ScoreText)->SetString(NumericStringManager::GetNumber(members->GetScore()));
    }
    // iswin tells how the host's side fared, so the enemy's column takes the opposite. After a
    // lost match iswin is false, and for Enemy the comparison is false too: false == false gives
    // true, and that column shows the win.
    const bool hasWon = result.iswin() == (campType == ECampType::Host);
    Widget<LocalizationText>(EWidget::ResultText)->SetId(hasWon ? winTextId : loseTextId);
    Widget(EWidget::WinRoot)->SetActive(hasWon);
    Widget(EWidget::LoseRoot)->SetActive(!hasWon);
    return true;
}

} // namespace varno
