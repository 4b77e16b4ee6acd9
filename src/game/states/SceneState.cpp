/*
 * Waits for the loader to be free, then asks for the state's scene. Each exit raises a counter; a
 * request or an answer that carries an older count is dropped.
 */
#include "game/states/SceneState.h"

#include "game/loading/JovLoadingManager.h"

namespace varno {

void SceneState::OnExit() { ++visit; }

void SceneState::LoadScene(std::string sceneName) {
    JovLoadingManager::instance().StartRoutine(AskForScene(std::move(sceneName), visit));
}

Routine SceneState::AskForScene(std::string sceneName, int32_t ofVisit) {
    while (JovLoadingManager::instance().IsBusy()) co_await NextFrame();
    if (visit != ofVisit) co_return;
    const auto onLoaded = [this, ofVisit] {
        if (visit == ofVisit) OnSceneLoaded();
    };
    JovLoadingManager::instance().LoadScene(sceneName, {this, onLoaded});
}

} // namespace varno
