#pragma once

#include "game/states/SceneState.h"

namespace varno {

// The island with one character on it, for trying things out without a server.
class LocalBattleState final : public SceneState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void OnSceneLoaded() override;
};

} // namespace varno
