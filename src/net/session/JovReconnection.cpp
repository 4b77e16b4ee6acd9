#include "net/session/JovReconnection.h"

#include "core/values/BattleTuning.h"
#include "net/session/JovLobbyClient.h"

namespace varno {

namespace {
constexpr int64_t longestPause = 300 * Time::TicksPerSecond;
}

DESCRIBE(JovReconnection, Component) {}

void JovReconnection::OnFirstFrame() {
    // The start scene has come again, and brought another.
    if (this != &instance()) return Destroy();
    m_lobbyReconnection.Bind(JovLobbyClient::instance());
}

void JovReconnection::OnFrame() {
    lastFrame = Time::UtcTicks();
    m_lobbyReconnection.Update();
    if (JovUtility::s_cur_fight_scene_uid > 0) m_battleReconnection.Update();
}

void JovReconnection::Reset() {
    m_lobbyReconnection.Reset();
    m_battleReconnection.Reset();
}

// By UTC, since no other clock need go on in a phone that sleeps. A window that is minimised still plays its frames.
void JovReconnection::OnPaused(bool paused) {
    if (paused || Time::UtcTicks() - lastFrame <= longestPause) return;
    Reset();
    m_lobbyReconnection.Notify();
}

} // namespace varno
