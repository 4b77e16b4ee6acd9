#pragma once

// The way from the queue to a battle server: opens the link that the lobby's server names, confirms the match, and asks
// for its models until they come and the game leaves the lobby. It also offers to go back to a match that still runs.

#include "net/link/HostInfo.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleHandOver final : public UIComponent, public IUpdatable {
public:
    // The player is asked in the next frame whether he wants to go back.
    static void MarkReconnection();

    void UpdateFloat(float deltaTime) override;

private:
    enum class EMatchState { E_MATCH_STATE_NONE, E_MATCH_STATE_WAIT_CONFIRM, E_MATCH_STATE_WAIT_FIGHTSCENE_PM };

    void RegisterListener() override;
    void RemoveListener() override { StopWatchingLink(); }

    void OnRequestLoginBattleServer();
    void LookForMatch();
    void DoLoginBattleServer(bool reconnect);
    void StopWatchingLink();
    void OnBattleServerConnected();
    void OnBattleServerDisconnected();
    void OnPlayerStatusUpdate();

    void WaitFor(EMatchState state);
    void SendRequestOfState() const;
    void Resend(float deltaTime);
    void Abandon();

    void OnRequestReconnection();
    void OfferToRejoin();
    void EnterPreviousBattle();
    void GiveupPreviousBattle();
    void GiveUp();

    static inline bool s_processReconnect = false;

    EMatchState m_matchState = EMatchState::E_MATCH_STATE_NONE;
    int32_t fightUid = 0;
    Shared<HostInfo> m_battleHostInfo = MakeShared<HostInfo>();
    float secondsSinceRequest = 0;
    int32_t resends = 0;
    bool watchesLink = false;
    // To reach the match, over this link of the lobby.
    bool hasTried = false;
    bool m_giveupBattle = false;
    bool m_ReconnectionBoxShown = false;
};

} // namespace varno
