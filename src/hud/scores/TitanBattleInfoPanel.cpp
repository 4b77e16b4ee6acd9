/*
 * Holds the score table of a match, one list for solo mode or two team columns, chosen once when
 * the panel is made. Opening and closing go through events: the return button does not hide the
 * panel itself but sends the closing event, and the panel hides on hearing it.
 */
#include "hud/scores/TitanBattleInfoPanel.h"

#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/scores/BattleInfoTeamCell.h"

namespace varno {

DESCRIBE(TitanBattleInfoPanel, UIComponent) {}
DESCRIBE(TitanBattleInfoTeamContentWidget, UIComponent) {}
DESCRIBE(TitanBattleSoloInfoContentWidget, UIComponent) {}

bool TitanBattleInfoPanel::Init() {
    const bool isSolo = JovUtility::IsTitanSoloMode();
    Widget(EWidget::SoloRoot)->SetActive(isSolo);
    Widget(EWidget::TeamRoot)->SetActive(!isSolo);
    if (isSolo) {
        AddWidget<TitanBattleSoloInfoContentWidget>(EWidget::SoloRoot);
    } else {
        AddWidget<TitanBattleInfoTeamContentWidget>(EWidget::TeamRoot);
    }
    OnClick(EWidget::ReturnBtn, EventID::BattleInfoPanel_Closed);
    // Starts hidden but already filled, so BattleInfoPanel_Opened only has to show it.
    SetActive(false);
    return true;
}

void TitanBattleInfoPanel::RegisterListener() {
    Listen(EventID::BattleInfoPanel_Opened, [this] { SetActive(true); });
    Listen(EventID::BattleInfoPanel_Closed, [this] { SetActive(false); });
}

bool TitanBattleInfoTeamContentWidget::Init() {
    AddWidget<BattleInfoTeamCell>(EWidget::Left, ECampType::Host);
    AddWidget<BattleInfoTeamCell>(EWidget::Right, ECampType::Enemy);
    return true;
}

bool TitanBattleSoloInfoContentWidget::Init() {
    // Both asks for the fighters of the two camps in one list, as there are no team columns in
    // solo mode.
    AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::List, ECampType::Both, true);
    return true;
}

} // namespace varno
