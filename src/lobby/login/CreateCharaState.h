#pragma once

// A new player chooses language, name and nation. It ends when the server has made the character.

#include "game/states/SceneState.h"

namespace varno {

class CreateCharaState final : public SceneState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void OnSceneLoaded() override;
};

} // namespace varno
