#pragma once

// The top of the application. It follows what the servers say of the player from one state to the next: login,
// character creation, lobby and battle. The start scene brings it along.
//
//     GameManager::instance().ChangeState(EStateType::LoginState);

#include "core/MonoSingleton.h"
#include "core/StateMachine.h"
#include "core/events/Subscriptions.h"
#include "proxymodel/MessageListener.h"

namespace varno {

class GameManager final : public MonoSingleton<GameManager> {
public:
    void ChangeState(const StateType& stateType);
    // A link to a battle is about to open. What has come of an earlier one no longer counts.
    void ExpectModels() { received = {}; }

    void OnFrame() override;
    void OnStep() override;

    StateMachine stateMachine;
    // The player has chosen to leave his match.
    bool leaveFight = false;
    // His character is new. The lobby reads and clears it.
    bool isFirstLogin = false;

private:
    // Which models of the next battle have come.
    struct Received {
        bool fightScenePm = false;
        bool fightPlayerPm = false;
        bool titanScenePm = false;
        bool varnoScenePm = false;
    };

    void Init() override;
    void UnInit() override;

    void OnGameInitialized();
    void OnReceivePlayerPM();
    void OnUpdatePlayerPM();
    void OnNeedCreateCharactor();
    void OnReceiveFightScenePM();
    void OnReceiveFightPlayerPM();
    void OnReceiveTitanScenePM();
    void OnReceiveVarnoScenePM();
    void TryStartScene();
    void OnSettlementQuit();
    void WaitForLeave();

    bool IsInBattle() const { return stateMachine.IsIn(EStateType::BattleState); }

    MessageListener msgListener;
    Subscriptions subscriptions;
    Received received;
    bool isTitanMode = true;
    float secondsLeaving = 0;
};

} // namespace varno
