#pragma once

// Brings lost links back without the player's help: it runs the machine of the lobby and that of the battle. After the
// application has stood still for long it does not even try. The start scene holds it.

#include "core/MonoSingleton.h"
#include "engine/time/Time.h"
#include "net/session/JovAsyncClientReconnection.h"
#include "net/session/JovLobbyClientReconnection.h"

namespace varno {

class JovReconnection final : public MonoSingleton<JovReconnection> {
public:
    // Once the battle's client has its peer, and before it connects.
    void BindAsyncClient(JovBaseNetworkClient& client) { m_battleReconnection.Bind(client); }
    void UnbindAsyncClient() { m_battleReconnection.Unbind(); }
    // Closes the battle's link, and does not bring it back.
    void ResetAsyncClient() { m_battleReconnection.Reset(); }
    // The same for both links.
    void Reset();

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnPaused(bool paused) override;

private:
    void UnInit() override { Reset(); }

    JovLobbyClientReconnection m_lobbyReconnection;
    JovAsyncClientReconnection m_battleReconnection;
    int64_t lastFrame = Time::UtcTicks();
};

} // namespace varno
