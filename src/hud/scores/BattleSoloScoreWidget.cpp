/*
 * Shows the host player's destroyed titans, kills and score, and sends the event that opens the
 * score table when touched. The three texts are rewritten together from the player's model,
 * whichever of the values has changed.
 */
#include "hud/scores/BattleSoloScoreWidget.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleSoloScoreWidget, UIComponent) {}

bool BattleSoloScoreWidget::Init() {
    OnClick(Object(), EventID::BattleInfoPanel_Opened);
    UpdateCounts();
    return true;
}

void BattleSoloScoreWidget::RegisterListener() {
    Follow(ProxyModelIndex::FightScenePM_remotePlayers_score, &BattleSoloScoreWidget::UpdateCounts);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_killCount, &BattleSoloScoreWidget::UpdateCounts);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_killTitanCount, &BattleSoloScoreWidget::UpdateCounts);
}

void BattleSoloScoreWidget::UpdateCounts() {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // The host's model may not be there yet, for instance when Init asks. The texts then keep what
    // they show until an update finds it.
    if (!host) return;
    Widget<Text>(EWidget::DestroyCountText)->SetString(NumericStringManager::GetNumber(host->killTitanCount));
    Widget<Text>(EWidget::KillCountText)->SetString(NumericStringManager::GetNumber(host->killCount));
    Widget<Text>(EWidget::ScoreText)->SetString(NumericStringManager::GetNumber(host->score));
}

} // namespace varno
