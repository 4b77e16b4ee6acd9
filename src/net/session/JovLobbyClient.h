#pragma once

// The client of the lobby, whose server keeps all that belongs to the player.

#include "net/link/JovBaseNetworkClient.h"

namespace varno {

class JovLobbyClient final : public MonoSingleton<JovLobbyClient, JovBaseNetworkClient> {
public:
    JovLobbyClient();

private:
    void Init() override;
    void UnInit() override;
    void OnPeerConnected() override;
};

} // namespace varno
