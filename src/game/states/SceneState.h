#pragma once

// A state of the application that has a scene of its own.
//
//     void LobbyState::OnEnter() { LoadScene("LobbyScene"); }
//     void LobbyState::OnSceneLoaded() { OpenScreen<LobbyTopPanel>(); }

#include "core/StateMachine.h"
#include "engine/time/Routine.h"

namespace varno {

class SceneState : public State {
public:
    // Who overrides it calls it.
    void OnExit() override;

protected:
    // As soon as the loader is free: the state before this one may have left it busy.
    void LoadScene(std::string sceneName);
    // Not when the state has been left meanwhile.
    virtual void OnSceneLoaded() = 0;

private:
    Routine AskForScene(std::string sceneName, int32_t ofVisit);

    // Tells a late answer from one that is meant for this stay in the state.
    int32_t visit = 0;
};

} // namespace varno
