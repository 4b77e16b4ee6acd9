#pragma once

// Brings the lobby's link back, and keeps it alive while it is there. When that fails the player logs in anew, but is
// not told so before a running match is over.

#include "net/session/JovAbstractReconnection.h"

namespace varno {

class JovLobbyClientReconnection final : public JovAbstractReconnection {
public:
    JovLobbyClientReconnection() : JovAbstractReconnection(WaitingID::LobbyReconnection) {}

    void Update() override;
    // The box that leads to the login screen.
    void Notify();

private:
    void OnConnectedCallback() override;
    void KeepAlive();
    void SyncPlayerPM();
    void OnReceivePlayerPM();

    float m_retryStatusTicks = 0; // seconds since the last sign of life
};

} // namespace varno
