/*
 * Restores the link to the lobby. While all is well, Update asks for the player's status at
 * intervals; after a drop it reconnects, logs in again and waits for the player's model or the
 * trigger for creating a character. Running out of attempts or time leads to
 * E_NOTIFY_DEAD_CONNECTION, which holds the box back while a match runs. Confirming the box
 * changes to the login state.
 */
#include "net/session/JovLobbyClientReconnection.h"

#include "core/StateMachine.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "core/values/GameStage.h"
#include "engine/time/Time.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/AccountRequests.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

constexpr float keepAliveInterval = 30; // seconds

void OnReturnToLogin() {
    MessageBox::ClearStack();
    Hooks<SessionHooks>().ChangeState(EStateType::LoginState);
}

} // namespace

void JovLobbyClientReconnection::Update() {
    switch (m_step) {
    case E_NONE:
        if (!m_disconnected) return KeepAlive();
        m_step = E_ESTABLISH_CONNECTION;
        break;
    case E_ESTABLISH_CONNECTION:
        EstablishConnection();
        // The battle has a link of its own, so no spinner covers it; a match that is still loading
        // does get one.
        if (g_gameStage() != EGameStage::E_GAME_STAGE_BATTLE) WaitingPanel::TryOpen(spinner);
        break;
    case E_WAIT_FOR_BEING_CONNECTED:
        // WaitForBeingConnected has just set E_DEAD_CONNECTION. Replacing it is what gets the
        // player told, since the dead step does nothing.
        if (WaitForBeingConnected()) m_step = E_NOTIFY_DEAD_CONNECTION;
        break;
    case E_FETCH:
        SyncPlayerPM();
        break;
    case E_WAIT_FOR_FETCH:
        if (WaitForFetch()) m_step = E_NOTIFY_DEAD_CONNECTION;
        break;
    case E_NOTIFY_DEAD_CONNECTION:
        if (IsMatchRunning()) break;
        // Leaves this step before Notify, so that the box is shown once and not in each frame.
        m_step = E_DEAD_CONNECTION;
        Notify();
        break;
    case E_DEAD_CONNECTION:
        break;
    }
}

void JovLobbyClientReconnection::KeepAlive() {
    // The timer stands still during a match or without a player's model, and later goes on from
    // where it stopped.
    if (IsMatchRunning() || !Models().PlayerPM()) return;
    m_retryStatusTicks += Time::Delta();
    if (m_retryStatusTicks < keepAliveInterval) return;
    m_retryStatusTicks = 0;
    FetchPlayerGameStatus();
}

void JovLobbyClientReconnection::OnConnectedCallback() {
    JovAbstractReconnection::OnConnectedCallback();
    // Closed as soon as the link is up, so the fetch that follows runs without a spinner.
    WaitingPanel::TryClose(spinner);
    m_retryStatusTicks = 0;
}

void JovLobbyClientReconnection::SyncPlayerPM() {
    fetch.Listen(ProxyModelIndex::PlayerPM, this, &JovLobbyClientReconnection::OnReceivePlayerPM);
    // Who is still choosing a name gets no model, and is back all the same.
    fetch.Listen(ProxyModelIndex::PlayerPM_createCharacterTrigger, this, [this] { EndFetch(); });
    BeginFetch();
    LobbyLogin();
}

void JovLobbyClientReconnection::OnReceivePlayerPM() {
    const auto status = static_cast<fb::PlayerGameStatus>(Models().PlayerPM()->status);
    // Set before the broadcast below, so that its listeners can tell whether a match is waiting.
    // LOADING and FIGHT give true, other statuses false.
    JovUtility::s_is_reconnect_to_battle =
        status == fb::PlayerGameStatus::LOADING || status == fb::PlayerGameStatus::FIGHT;
    EndFetch();
    EventManager::instance().BroadCast(EventID::Lobby_Reconnected);
}

// JovReconnection also calls this directly after a long pause, without passing through Update.
void JovLobbyClientReconnection::Notify() {
    EventManager::instance().BroadCast(EventID::CreateCharaPanel_Closed);
    MessageBox::Show(MessageBox::notice, SessionText::ConnectionLost, EMsgBtnType::Confirm, &OnReturnToLogin);
}

} // namespace varno
