/*
 * Moves the application between login, character creation, lobby and battle as models and events
 * come in. Init subscribes the handlers, and each model of a match sets a flag in `received`;
 * TryStartScene opens the battle once the needed set is complete. Leaving takes two steps:
 * OnSettlementQuit sends the request and sets leaveFight, then either the player's status or the
 * count in WaitForLeave brings the lobby. State changes made here pass through ChangeState, which
 * also clears stale flags.
 */
#include "game/states/GameManager.h"

#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "core/values/BattleTuning.h"
#include "engine/time/Time.h"
#include "game/GameHooks.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/BattleRequests.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/FightMode.h"
#include "game/utility/LeftFight.h"
#include "game/utility/PlayerStatus.h"
#include "game/world/JovGameplayFramework.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "ui/window/ExceptTouchPanel.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

namespace varno {

DESCRIBE(GameManager, Component) {}

namespace {
// What was still on its way when a login failed logs nobody in.
bool IsLoginOver() {
    // Both conditions are needed. With a live lobby link the login is still going on, and outside
    // LoginState a lost link must not hold back the models.
    return GameManager::instance().stateMachine.IsIn(EStateType::LoginState) &&
           !JovLobbyClient::instance().IsConnected();
}
} // namespace

void GameManager::Init() {
    msgListener.Init();
    Hooks<GameHooks>().CreateDailyTime();
    subscriptions.Listen(EventID::GameInitialized, this, &GameManager::OnGameInitialized);
    subscriptions.Listen(EventID::Settlement_Quit, this, &GameManager::OnSettlementQuit);
    subscriptions.Listen(ProxyModelIndex::FightPlayerPM, this, &GameManager::OnReceiveFightPlayerPM);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, &GameManager::OnReceiveFightScenePM);
    subscriptions.Listen(ProxyModelIndex::TitanScenePM, this, &GameManager::OnReceiveTitanScenePM);
    subscriptions.Listen(ProxyModelIndex::VarnoScenePM, this, &GameManager::OnReceiveVarnoScenePM);
    subscriptions.Listen(ProxyModelIndex::PlayerPM, this, &GameManager::OnReceivePlayerPM);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_status, this, &GameManager::OnUpdatePlayerPM);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_createCharacterTrigger, this, &GameManager::OnNeedCreateCharactor);
}

void GameManager::UnInit() {
    msgListener.UnInit();
    Hooks<GameHooks>().DestroyDailyTime();
    SettingManager::instance().Save();
    subscriptions.Clear();
}

void GameManager::OnFrame() {
    const float deltaTime = Time::Delta();
    stateMachine.Update(deltaTime);
    Hooks<GameHooks>().UpdateDailyTime(deltaTime);
    UIWindowManager::instance().Update(deltaTime);
    Hooks<GameHooks>().UpdateVipSystem(deltaTime);
    // Runs after the state machine, so it judges by the state that this frame's update has left.
    WaitForLeave();
}

// His word or the answer may be lost with the match's link, so the lobby is told too. If neither hears him, he goes all
// the same.
void GameManager::WaitForLeave() {
    constexpr float patience = 1, longestWait = 5;
    const float before = secondsLeaving;
    // Falls back to zero as soon as he is no longer leaving or no longer in battle, so each leave
    // counts from the start.
    secondsLeaving = leaveFight && IsInBattle() ? secondsLeaving + Time::RealDelta() : 0;
    // True in the one frame that crosses the limit: a step from 0.95 to 1.05 gives up the fight,
    // and the next, from 1.05 to 1.15, does not repeat it. Past 5 seconds the lobby is opened
    // without an answer.
    if (before <= patience && secondsLeaving > patience) GiveUpCurrentFight();
    if (secondsLeaving > longestWait) ChangeState(EStateType::LobbyState);
}

void GameManager::OnStep() { stateMachine.FixedUpdate(Time::Step()); }

void GameManager::ChangeState(const StateType& stateType) {
    // What came again during a battle must not count for the next one.
    if (IsInBattle() && &stateType != &EStateType::BattleState) received = {};
    stateMachine.ChangeState(stateType);
}

void GameManager::OnGameInitialized() {
    // Made before the change of state, so that these windows exist when the login is entered.
    MessageBox::CreateWindow();
    WaitingPanel::CreateWindow();
    ExceptTouchPanel::CreateWindow();
    CreateScreen(EScreen::MarqueePanel);
    ChangeState(EStateType::LoginState);
}

void GameManager::OnReceivePlayerPM() {
    if (IsLoginOver()) return;
    if (JovUtility::IsPlayerInFight()) {
        WaitingPanel::TryClose(WaitingID::EnterLoading);
        // This does not end the method: outside a battle it goes on to the lobby or the privacy
        // panel, with the dialog announced on the way.
        if (!IsInBattle()) EventManager::instance().BroadCast(EventID::ReconnectDialog_WillOpen);
    }
    // During a battle a fresh PlayerPM must not open the lobby, so it is treated as a mere change
    // of status.
    if (IsInBattle()) return OnUpdatePlayerPM();
    const Shared<HostInfo>& lobby = JovLobbyClient::instance().hostInfo();
    if (lobby && lobby->isFromEUROPA && !Models().PlayerPM()->confirmGDRP) {
        Hooks<GameHooks>().OpenPrivacyPanel();
    } else {
        ChangeState(EStateType::LobbyState);
    }
}

void GameManager::OnUpdatePlayerPM() {
    // Nothing to do while the status agrees with the current stage. If it says fight but no battle
    // is open, a reconnection is requested. If it says lobby, the state changes only when
    // leaveFight is set; until then the battle stays open.
    if (JovUtility::PlayerGameStatus2GameStage() == g_gameStage()) return;
    if (JovUtility::IsPlayerInFight() && !IsInBattle()) {
        EventManager::instance().BroadCast(EventID::OnReconnection_Request);
    } else if (leaveFight && JovUtility::IsPlayerInLobby()) {
        ChangeState(EStateType::LobbyState);
    }
}

void GameManager::OnNeedCreateCharactor() {
    if (IsLoginOver()) return;
    isFirstLogin = true;
    ChangeState(EStateType::CreateCharaState);
}

void GameManager::OnReceiveFightScenePM() {
    received.fightScenePm = true;
    // The mode is fixed when the fight scene arrives. If the mode's own model comes first,
    // TryStartScene may still see the previous mode, which does no harm because it also demands
    // fightScenePm.
    isTitanMode = JovUtility::IsTitanMode();
    TryStartScene();
}

void GameManager::OnReceiveFightPlayerPM() {
    received.fightPlayerPm = true;
    TryStartScene();
}

void GameManager::OnReceiveTitanScenePM() {
    received.titanScenePm = true;
    TryStartScene();
}

void GameManager::OnReceiveVarnoScenePM() {
    received.varnoScenePm = true;
    TryStartScene();
}

void GameManager::TryStartScene() {
    // The order of arrival does not matter. In a titan match, FightScenePM and TitanScenePM alone
    // return below, and FightPlayerPM then completes the set; a VarnoScenePM would not count
    // towards it.
    const bool modeIsThere = isTitanMode ? received.titanScenePm : received.varnoScenePm;
    if (!received.fightPlayerPm || !received.fightScenePm || !modeIsThere) return;
    // Cleared before the state changes, so the next match has to bring a full set of its own.
    received = {};
    WaitingPanel::TryClose(WaitingID::WaitFightScenePM);
    // The models may outlive their link. The lobby then offers to go back to the match.
    const bool canBePlayed = JovUtility::IsPlayerInFight() && JovAsyncClient::instance().IsConnected();
    // A match with an id below zero is played without the lobby's knowing.
    if (canBePlayed || JovUtility::s_cur_fight_scene_uid < 0) ChangeState(EStateType::BattleState);
    // Sent whenever the set is complete, even if no battle was opened.
    Analytics::Event("MatchingReceiveFightScene");
}

void GameManager::OnSettlementQuit() {
    JovGameplayFramework::instance().ProcessEvent(e_ClientGameplayEvt_EndGame);
    JovAsyncClient::instance().IsConnected() ? LeaveFight() : GiveUpCurrentFight();
    JovStatisticUtil::instance().EndFight(EEndFightReason::E_REASON_LEAVE_FIGHT);
    // Lets OnUpdatePlayerPM open the lobby, and starts the count in WaitForLeave.
    leaveFight = true;
    JovUtility::leftFight = JovUtility::s_cur_fight_scene_uid;
    // Otherwise he goes when the lobby says that he is back.
    if (!JovUtility::IsPlayerInFight()) ChangeState(EStateType::LobbyState);
}

} // namespace varno
