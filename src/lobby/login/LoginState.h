#pragma once

// From the start, or a return to it, until the server has said who the player is. What follows is the game manager's
// choice.

#include "game/states/SceneState.h"
#include "net/session/SessionState.h"

namespace varno {

class LoginState final : public SceneState, public SessionState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void OnSceneLoaded() override;
};

} // namespace varno
