/*
 * Puts together the bar of a titan match from a clock and two team cells, the host's on the left
 * and the enemy's on the right. The clock redraws when the countdown in the model changes, and
 * once at the end of its setup; the cells keep their own scores up to date.
 */
#include "hud/scores/BattleTitanTeamWidget.h"

#include "core/events/EventID.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "hud/scores/BattleTitanTeamCell.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleTitanTeamWidget, UIComponent) {}
DESCRIBE(BattleTitanSceneTimeWidget, UIComponent) {}

bool BattleTitanTeamWidget::Init() {
    AddWidget<BattleTitanSceneTimeWidget>(EWidget::TimeWidget);
    AddWidget<BattleTitanTeamCell>(EWidget::LeftWidget, ECampType::Host);
    AddWidget<BattleTitanTeamCell>(EWidget::RightWidget, ECampType::Enemy);
    OnClick(EWidget::Btn, EventID::BattleInfoPanel_Opened);
    return true;
}

void BattleTitanSceneTimeWidget::RegisterListener() {
    Follow(ProxyModelIndex::TitanScenePM_fightCountdown, &BattleTitanSceneTimeWidget::UpdateTimeText);
}

void BattleTitanSceneTimeWidget::UpdateTimeText() {
    Widget<Text>(EWidget::Time)->SetString(NumericStringManager::GetTime(Models().TitanScenePM()->fightCountdown));
}

} // namespace varno
