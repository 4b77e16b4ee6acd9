#pragma once

// The time between matches. Entering it loads the lobby's scene, opens its screens, runs the steps that are due and
// adds the hangar; leaving it takes all of that down again.

#include "game/states/SceneState.h"
#include "lobby/shell/process/SequenceProcess.h"

namespace varno {

class LobbyState final : public SceneState {
public:
    LobbyState();

    void OnEnter() override;
    void OnExit() override;

private:
    void RegisterListener();
    void DoFirstLogin();
    void OnSceneLoaded() override;
    void StartWithoutNotice();

    SequenceProcess process;
    Subscriptions subscriptions;
};

} // namespace varno
