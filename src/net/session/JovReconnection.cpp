#include "net/session/JovReconnection.h"

#include "core/values/BattleTuning.h"
#include "net/session/JovLobbyClient.h"

namespace varno {

namespace {
constexpr int32_t longestPause = 300'000; // milliseconds
}

DESCRIBE(JovReconnection, Component) {}

void JovReconnection::OnFirstFrame() {
    // The start scene has come again, and brought another.
    if (this != &instance()) return Destroy();
    m_lobbyReconnection.Bind(JovLobbyClient::instance());
}

void JovReconnection::OnFrame() {
    m_lobbyReconnection.Update();
    if (JovUtility::s_cur_fight_scene_uid > 0) m_battleReconnection.Update();
}

void JovReconnection::Reset() {
    m_lobbyReconnection.Reset();
    m_battleReconnection.Reset();
}

void JovReconnection::OnPaused(bool paused) {
    if (paused) return m_timer.Start();
    const bool tooLong = m_timer.ElapsedTime() > longestPause;
    m_timer.Stop();
    if (!tooLong) return;
    Reset();
    m_lobbyReconnection.Notify();
}

} // namespace varno
