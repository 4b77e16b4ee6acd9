/*
 * Holds the steps that the reconnection machines share. The client's connected and closed
 * callbacks and the steps themselves move m_step, and a derived Update picks the step to run. A
 * lost link leads to an attempt, a wait, a fetch once the link is up, and back to E_NONE when the
 * answer ends the fetch. Timeouts lead to another attempt or to E_DEAD_CONNECTION, from which a
 * connected callback wakes the machine.
 */
#include "net/session/JovAbstractReconnection.h"

#include "core/values/GameStage.h"
#include "engine/time/Time.h"

namespace varno {

namespace {
constexpr int32_t maxReconnectionTimes = 5;
// Seconds.
constexpr float reconnectionTimeout = 10;
constexpr float fetchTimeout = 30;
} // namespace

void JovAbstractReconnection::Bind(JovBaseNetworkClient& client) {
    // Without this, a second Bind would leave the delegates on the earlier client.
    Unbind();
    m_client = &client;
    client.AddDelegateOnConnected({this, &JovAbstractReconnection::OnConnectedCallback});
    client.AddDelegateOnClosed({this, &JovAbstractReconnection::OnDisconnectedCallback});
}

void JovAbstractReconnection::Unbind() {
    if (!m_client) return;
    m_client->RemoveDelegateOnConnected({this, &JovAbstractReconnection::OnConnectedCallback});
    m_client->RemoveDelegateOnClosed({this, &JovAbstractReconnection::OnDisconnectedCallback});
}

void JovAbstractReconnection::Reset() {
    GiveUp();
    m_triedTimes = 0;
}

bool JovAbstractReconnection::IsMatchRunning() {
    return g_gameStage() == EGameStage::E_GAME_STAGE_LOADING || g_gameStage() == EGameStage::E_GAME_STAGE_BATTLE;
}

void JovAbstractReconnection::OnConnectedCallback() {
    m_disconnected = false;
    if (m_step == E_DEAD_CONNECTION) m_step = E_NONE;
    if (m_step == E_WAIT_FOR_BEING_CONNECTED) m_step = E_FETCH;
}

void JovAbstractReconnection::OnDisconnectedCallback() {
    m_disconnected = true;
    if (m_step != E_FETCH && m_step != E_WAIT_FOR_FETCH) return;
    // Lost again before it was of any use: one more attempt that has failed. The next one follows a moment later.
    fetch.Clear();
    m_step = E_WAIT_FOR_BEING_CONNECTED;
    // Counts 9 of the 10 seconds as gone, so WaitForBeingConnected books the failed attempt about
    // one second later.
    m_ticks = reconnectionTimeout - 1;
}

void JovAbstractReconnection::EstablishConnection() {
    m_client->Reconnect();
    m_ticks = 0;
    m_step = E_WAIT_FOR_BEING_CONNECTED;
}

bool JovAbstractReconnection::WaitForBeingConnected() {
    m_ticks += Time::Delta();
    if (m_ticks < reconnectionTimeout) return false;
    WaitingPanel::TryClose(spinner);
    // The count goes up before the test: timeouts 1 to 4 start another attempt, while the fifth
    // asks 5 < 5 and ends the machine.
    m_step = ++m_triedTimes < maxReconnectionTimes ? E_ESTABLISH_CONNECTION : E_DEAD_CONNECTION;
    return m_step == E_DEAD_CONNECTION;
}

void JovAbstractReconnection::BeginFetch() {
    m_ticks = 0;
    m_step = E_WAIT_FOR_FETCH;
}

bool JovAbstractReconnection::WaitForFetch() {
    m_ticks += Time::Delta();
    if (m_ticks < fetchTimeout) return false;
    GiveUp();
    return true;
}

void JovAbstractReconnection::EndFetch() {
    fetch.Clear();
    WaitingPanel::TryClose(spinner);
    m_step = E_NONE;
}

void JovAbstractReconnection::GiveUp() {
    EndFetch();
    // Replaces the E_NONE of EndFetch before Close, so that a closed callback finds a dead machine
    // and the next Update does not start to reconnect.
    m_step = E_DEAD_CONNECTION;
    if (m_client) m_client->Close();
}

} // namespace varno
