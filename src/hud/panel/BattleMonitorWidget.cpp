/*
 * Places the read-only displays of a match and keeps its two numbers, players left and kills, up
 * to date. Init fetches both texts and fills them once, and RegisterListener then ties each
 * refresh to the model fields it reads, so between changes nothing is polled.
 */
#include "hud/panel/BattleMonitorWidget.h"

#include "battle/player/FakePlayerManager.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "hud/panel/PanelWidgets.h"
#include "hud/status/BattleHostHpWidget.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleMonitorWidget, UIComponent) {}

bool BattleMonitorWidget::Init() {
    AddPanelWidgets(*this, m_window);
    aliveCountText = Widget<Text>(EWidget::AliveNumText);
    killedCountText = Widget<Text>(EWidget::KillNumText);
    AddWidget<BattleHostHpWidget>(EWidget::HpWidget)->SetPlayer(JovUtility::GetHostPlayerId());
    RefreshAliveCount();
    RefreshKillCount();
    return true;
}

void BattleMonitorWidget::RegisterListener() {
    Listen(EventID::Battle_FakeRemainUpdate, &BattleMonitorWidget::RefreshAliveCount);
    Follow(ProxyModelIndex::FightScenePM_remainPlayer, &BattleMonitorWidget::RefreshAliveCount);
    Follow(ProxyModelIndex::FightPlayerPM_killCount, &BattleMonitorWidget::RefreshKillCount);
}

void BattleMonitorWidget::RefreshAliveCount() {
    // Two sources are added: with 12 from FakePlayerManager and 30 from the scene record the text
    // reads 42. Without an instance of the manager its part is 0. Either part can change alone,
    // which is why this method is registered for both.
    const int32_t invented = FakePlayerManager::HasInstance() ? FakePlayerManager::instance().miRemain : 0;
    aliveCountText->SetString(NumericStringManager::GetNumber(invented + Models().FightScenePM()->remainPlayer));
}

void BattleMonitorWidget::RefreshKillCount() {
    killedCountText->SetString(NumericStringManager::GetNumber(Models().FightPlayerPM()->killCount));
}

} // namespace varno
