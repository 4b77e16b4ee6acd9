/*
 * Turns a battle's result from the models into the end of the game and, after a delay, into a
 * result window. The subscriptions made in Init only store values, stop the game or raise flags,
 * while UpdateLogic, called with the frame time, does the searching, the waiting and the opening.
 * EndTheGame starts the delay for both kinds of match. A titan panel is finished once it opens,
 * but a normal one is kept in settlementPanel until TryFinalSettle has a rank and word of the
 * video.
 */
#include "hud/results/SettlementSystem.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/titan/JovSequence.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/GameStage.h"
#include "engine/base/Log.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/telemetry/UserStatData.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "game/world/JovGameplayFramework.h"
#include "hud/panel/BattleMainPanel.h"
#include "hud/panel/BattleTopPanel.h"
#include "hud/results/BattleRewardPop.h"
#include "hud/results/FirstWeapon.h"
#include "hud/results/SceneId.h"
#include "hud/results/SettlementPanel.h"
#include "hud/results/titan/TitanSettlementPanel.h"
#include "hud/team/TeamNamePanel.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

bool TakesNormalResults() {
    if (JovUtility::IsTitanMode()) Log::Error("Error: Receive Normal Result in Titan Mode");
    return !JovUtility::IsTitanMode();
}

// RunningSceneId gives an optional, so with no scene running the comparison fails and the result
// is refused and logged.
bool IsOfThisScene(int64_t resultId) {
    if (RunningSceneId() == resultId) return true;
    Log::Error("SettlementPanel::::OnResultUpdate::::::Failded {}, {}", resultId, Models().FightScenePM()->sceneUUId);
    return false;
}

} // namespace

void SettlementSystem::Init() {
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_titanResult, this, &SettlementSystem::OnTitanResultUpdate);
    subscriptions.Listen(ProxyModelIndex::PilotPM_newPlayer2thTitanFightTrigger, this,
                         [this] { needShowAgainBtn = false; });
    subscriptions.Listen(ProxyModelIndex::PilotPM, this, [this](const ProxyModelUpdateEvent& wholePilot) {
        if (BringsFirstWeapon(wholePilot)) needShowAgainBtn = false;
    });
    subscriptions.Listen(ProxyModelIndex::FightScenePM_result, this, &SettlementSystem::OnResultUpdate);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_resultAmend, this, &SettlementSystem::OnAmendUpdate);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_advFightRewardCash2, this, &SettlementSystem::OnAdvRewardUpdate);
    // The events only raise a flag. UpdateLogic does the search later, so several of them before
    // that frame lead to a single search.
    const auto look = [this] { mayHaveMissed = true; };
    subscriptions.Listen(EventID::Battle_Start, this, look);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, look);
    subscriptions.Listen(ProxyModelIndex::PlayerPM, this, look);
}

// The rank is reset so that an amendment left unsettled here cannot complete the panel of the next
// battle.
void SettlementSystem::Uninit() {
    teamRank = -1;
    settlementPanel = nullptr;
    isStart = mayHaveMissed = false;
    subscriptions.Clear();
}

// Handles a result that is already in the models as if it had just arrived. isGameEnd is read
// first because the handlers set it through EndTheGame; when it is already set, the game is not
// ended a second time, but a normal match still takes its amendment again.
void SettlementSystem::FindMissedResult() {
    const std::optional<int64_t> scene = RunningSceneId();
    if (!scene) return;
    const bool isKnown = JovGameplayFramework::instance().isGameEnd;
    if (JovUtility::IsTitanMode()) {
        if (!isKnown && Models().TitanScenePM()->titanResult->sceneuuid() == *scene) OnTitanResultUpdate();
        return;
    }
    if (Models().FightScenePM()->result->sceneuuid() != *scene) return;
    if (!isKnown) OnResultUpdate();
    // What a video would bring was told with it.
    receiveAdv = true;
    // receiveAdv has to be set before this call, which may settle the panel at once.
    OnAmendUpdate();
}

void SettlementSystem::OnResultUpdate() {
    if (!TakesNormalResults() || !IsOfThisScene(Models().FightScenePM()->result->sceneuuid())) return;
    // Without a team the host's own result decides the match. In a team isDecided waits for
    // OnAmendUpdate.
    if (!JovUtility::IsTeamMode()) JovGameplayFramework::instance().isDecided = true;
    EndTheGame({BattleMainPanel::windowPath, TeamNamePanel::windowPath, BattleTopPanel::windowPath});
}

void SettlementSystem::OnTitanResultUpdate() {
    if (!JovUtility::IsTitanMode()) return Log::Error("Error: Receive Titan Result in Normal Mode");
    const Shared<const pb::TitanFightResultDTO> result = Models().TitanScenePM()->titanResult;
    // On purpose nothing is shown of another match: in the middle of this one, its logo would say that this is over.
    if (!IsOfThisScene(result->sceneuuid())) return;
    JovGameplayFramework::instance().isDecided = true;
    JovSequence::instance().SequenceStopCorountine();
    EndTheGame({BattleTitanMainPanel::windowPath});
    // The logo is created after EndTheGame, since the closing of windows there does not list it
    // among those that stay.
    UIWindowManager::instance().CreateWindow(result->iswin() ? winPath : losePath, false);
    EventManager::instance().BroadCast(EventID::EVT_GET_TITAN_RESULT);
}

// Every call restarts the delay from 0. isGameEnd is set before the broadcasts, so listeners
// already find the game ended.
void SettlementSystem::EndTheGame(std::initializer_list<std::string_view> windowsThatStay) {
    EventManager& events = EventManager::instance();
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendMove(*host, Vec2(0));
    JovGameplayFramework::instance().isGameEnd = true;
    events.BroadCast(EventID::EVT_FIGHT_RESULT);
    UserStatData::instance().Upload();
    events.BroadCast(EventID::Battle_Stop_AutoRun);
    UIWindowManager::instance().CloseAllWindow(windowsThatStay);
    events.BroadCast(EventID::Settlement_Ready);
    isStart = true;
    curTime = 0;
}

// May come before the panel is open. The amounts and the rank then wait in the fields until
// UpdateLogic opens it and tries again.
void SettlementSystem::OnAmendUpdate() {
    const Shared<const pb::FightAmendResultDTO> amend = Models().FightScenePM()->resultAmend;
    if (!TakesNormalResults() || RunningSceneId() != amend->sceneuuid()) return;
    amendCoin = amend->amendcash2();
    amendExp = amend->amendexp();
    teamRank = amend->endrank();
    JovGameplayFramework::instance().isDecided = true;
    TryFinalSettle();
}

void SettlementSystem::OnAdvRewardUpdate() {
    if (Models().PlayerPM()->advFightRewardCash2 != BattleRewardPop::granted) receiveAdv = true;
}

void SettlementSystem::UpdateLogic(float deltaTime) {
    // A frame later, when everybody shows how he stands.
    const bool isPlayed = g_gameStage() == EGameStage::E_GAME_STAGE_BATTLE;
    // The flag is cleared only in the battle stage; raised earlier, it is kept until then.
    if (isPlayed && std::exchange(mayHaveMissed, false)) FindMissedResult();
    // Time is added only while isStart is set. With frames of 0.5 the sum is 3.0 after six, which
    // still waits, and the seventh opens the window.
    if (!isStart || (curTime += deltaTime) <= delayShowTime) return;
    isStart = false;
    if (JovUtility::IsTitanMode()) {
        const Ref<TitanSettlementPanel> panel = OpenScreen<TitanSettlementPanel>();
        // The button is withheld for one panel at most, as the exchange puts the flag back to
        // true.
        if (panel) panel->Show(std::exchange(needShowAgainBtn, true));
        return;
    }
    settlementPanel = OpenScreen<SettlementPanel>();
    if (settlementPanel) settlementPanel->ShowResult();
    TryFinalSettle();
}

// Does nothing until the panel, a rank of at least 1 and receiveAdv are all there. FinalSettle
// adds its amounts at each call, so the panel is let go afterwards and cannot be settled twice.
void SettlementSystem::TryFinalSettle() {
    if (!settlementPanel || teamRank < 1 || !receiveAdv) return;
    settlementPanel->SetActive(true);
    settlementPanel->FinalSettle(teamRank, amendCoin, amendExp);
    settlementPanel = nullptr;
    teamRank = -1;
    receiveAdv = false;
}

} // namespace varno
