/*
 * Shows or hides the whole battle screen by a group of conditions that events switch on and off.
 * Each listener sets one condition, and the group calls back with the result, which goes to
 * SetActive. The two maps are optional and get their time from this panel, as long as the host
 * player is valid.
 */
#include "hud/panel/BattleMainPanel.h"

#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "hud/map/BattleMap.h"
#include "hud/panel/PanelWidgets.h"

namespace varno {

DESCRIBE(BattleMainPanel, UIComponent) {}
DESCRIBE(BattleTitanMainPanel, BattleMainPanel) {}

bool BattleMainPanel::Init() {
    AddPanelWidgets(*this, m_window);
    miniMap = OptionalWidget<BattleMap>(EWidget::MiniMap);
    bigMap = OptionalWidget<BattleMap>(EWidget::BigMap);
    InitCondition();
    return true;
}

void BattleMainPanel::UpdateFloat(float deltaTime) {
    if (!JovUtility::IsHostPlayerValid()) return;
    if (miniMap) miniMap->UpdateLogic(deltaTime);
    if (bigMap) bigMap->UpdateLogic(deltaTime);
}

void BattleMainPanel::InitCondition() {
    activeCondition.reset(SmartReferencePool::Fetch<ConditionGroup>());
    ConditionGroup& group = *activeCondition;
    // The items have to exist before the expression below refers to them.
    group.Resize(Count);
    group.OnValueChanged = {this, [this](bool shown) { SetActive(shown); }};
    const Condition plays =
        group.Item(InfoPanelClosed) & group.Item(PackPanelClosed) & group.Item(Alive) & group.Item(SettlementNotReady);
    // The panel is shown while all four hold, or as soon as he watches a team mate. If he is dead
    // and watches, Alive is false but WatchStart is true, so the screen is there.
    const Condition root = plays | group.Item(WatchStart);
    // A fight begins with these four true and WatchStart not set. They are set before the root, so
    // the first check sees the complete state.
    for (const auto condition : {InfoPanelClosed, PackPanelClosed, Alive, SettlementNotReady}) Set(condition, true);
    group.SetRoot(root);
    group.Check();
}

void BattleMainPanel::RegisterListener() {
    Listen(EventID::Settlement_Ready, [this] {
        Set(SettlementNotReady, false);
        // The big map is closed separately, because the panel itself stays visible if WatchStart
        // is true.
        SetActiveSafely(bigMap, false);
    });
    Listen(EventID::Watch_Next_Teammate, [this] { Set(WatchStart, true); });
    Listen(EventID::PackPanel_Opened, [this] { Set(PackPanelClosed, false); });
    Listen(EventID::PackPanel_Closed, [this] { Set(PackPanelClosed, true); });
    Listen(EventID::BattleInfoPanel_Opened, [this] { Set(InfoPanelClosed, false); });
    Listen(EventID::BattleInfoPanel_Closed, [this] { Set(InfoPanelClosed, true); });
    Listen(EventID::Actor_Dead, [this](int32_t uid) {
        // The event comes for every actor, and only the host's own death hides his screen. The
        // same goes for his return below.
        if (uid == JovUtility::GetHostPlayerId()) Set(Alive, false);
    });
    Listen(EventID::Actor_Reborn, [this](int32_t uid) {
        if (uid == JovUtility::GetHostPlayerId()) Set(Alive, true);
    });
}

} // namespace varno
