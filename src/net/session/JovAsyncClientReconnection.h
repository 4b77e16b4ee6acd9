#pragma once

// Brings a battle's link back, and the battle with it: the server is asked for the whole scene. When that fails, or the
// match is over by then, the player goes to the lobby.

#include "net/session/JovAbstractReconnection.h"

namespace varno {

class JovAsyncClientReconnection final : public JovAbstractReconnection {
public:
    JovAsyncClientReconnection() : JovAbstractReconnection(WaitingID::BattleReconnection) {}

    void Update() override;

private:
    void OnDisconnectedCallback() override;
    void FetchFightScene();
    void OnReceiveFightSceneData();
    void OnReceiveGameSystemStatus();
};

} // namespace varno
