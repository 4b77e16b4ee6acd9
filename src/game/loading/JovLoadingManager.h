#pragma once

// Changes the scene.
//
//     JovLoadingManager::instance().LoadScene("LobbyScene", {this, &LobbyState::OnSceneLoaded});

#include "core/MonoSingleton.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Routine.h"

namespace varno {

class JovLoadingManager final : public MonoSingleton<JovLoadingManager> {
public:
    // By way of an empty scene, so that the old and the new one are never in memory together. Calls back when the new
    // one stands. False while it is busy: then nothing changes.
    bool LoadScene(const std::string& sceneName, const Callback<>& cb);
    bool IsBusy() const { return m_state != EState::e_State_None; }

    // Straight there, by the next frame. Who still waits for a callback gets none.
    void LoadSceneSync(const std::string& sceneName);

private:
    enum class EState { e_State_None, e_State_Loading_EmptyScene, e_State_Loading_UserScene, e_State_Wait };

    void Init() override;
    Routine LoadingService();
    void Advance();
    void Await(const std::string& sceneName, EState nextState);

    EState m_state = EState::e_State_None;
    EState m_nextState = EState::e_State_None;
    std::string m_loadableScene;
    Callback<> m_sceneLoadedCb;
    SceneChange m_async;
};

} // namespace varno
