/*
 * Fills one team's column in the score table with its member list and the sum of its players'
 * scores. ScoreOfSide adds the sum up afresh at the start and whenever a score changes or a player
 * is substituted, so no running total is kept here.
 */
#include "hud/scores/BattleInfoTeamCell.h"

#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "game/utility/FightMode.h"
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/scores/SideScore.h"

namespace varno {

DESCRIBE(BattleInfoTeamCell, UIComponent) {}

void BattleInfoTeamCell::Initialize(const Ref<UIWindow>& window, ECampType camp) {
    // Init picks the members and the score by campType, so it has to be set before the base class
    // starts.
    campType = camp;
    UIComponent::Initialize(window);
}

bool BattleInfoTeamCell::Init() {
    AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::MemberRoot, campType, true);
    // There the strongholds decide, not what the players have scored.
    Widget(EWidget::ScoreRoot)->SetActive(!JovUtility::IsTitanStrongholdMode());
    UpdateScoreText();
    return true;
}

void BattleInfoTeamCell::RegisterListener() {
    Listen(EventID::Actor_Score_Update, &BattleInfoTeamCell::UpdateScoreText);
    Listen(EventID::Player_Substitute, &BattleInfoTeamCell::UpdateScoreText);
}

void BattleInfoTeamCell::UpdateScoreText() {
    Widget<Text>(EWidget::ScoreText)->SetString(NumericStringManager::GetNumber(ScoreOfSide(campType)));
}

} // namespace varno
