/*
 * Changes scenes through a small state machine that LoadingService moves on at the end of each
 * frame. A request of LoadScene passes through the empty scene and the wanted one, with a wait
 * after each, and returns to None, where its callback runs. LoadSceneSync goes past these states.
 */
#include "game/loading/JovLoadingManager.h"

#include "data/resource/ResourceManager.h"

namespace varno {

DESCRIBE(JovLoadingManager, Component) {}

namespace {
bool FetchSceneBundle(const std::string& sceneName) {
    return static_cast<bool>(ResourceManager::instance().GetScene("Scene/" + sceneName));
}
} // namespace

void JovLoadingManager::Init() { StartRoutine(LoadingService()); }

bool JovLoadingManager::LoadScene(const std::string& sceneName, const Callback<>& cb) {
    // The bundle is checked before anything is stored, so a scene that cannot be fetched also
    // leaves state and callback as they were.
    if (IsBusy() || !FetchSceneBundle(sceneName)) return false;
    m_loadableScene = sceneName;
    m_sceneLoadedCb = cb;
    m_state = EState::e_State_Loading_EmptyScene;
    return true;
}

void JovLoadingManager::LoadSceneSync(const std::string& sceneName) {
    if (!FetchSceneBundle(sceneName)) return;
    m_loadableScene = sceneName;
    m_sceneLoadedCb = {};
    Scenes::Load(sceneName);
}

Routine JovLoadingManager::LoadingService() {
    for (;;) {
        // A callback that throws must not end all loading for good.
        Objects::Guard(this, "LoadingService", [this] { Advance(); });
        co_await EndOfFrame();
    }
}

void JovLoadingManager::Advance() {
    switch (m_state) {
    case EState::e_State_None:
        // Taken out first: it may ask for the next scene.
        if (m_sceneLoadedCb) std::exchange(m_sceneLoadedCb, {})();
        break;
    case EState::e_State_Loading_EmptyScene:
        Await("EmptyScene", EState::e_State_Loading_UserScene);
        break;
    case EState::e_State_Loading_UserScene:
        Await(m_loadableScene, EState::e_State_None);
        break;
    case EState::e_State_Wait:
        // When this leads to None, the callback runs in the next Advance, one frame later.
        if (m_async.Done()) m_state = m_nextState;
        break;
    }
}

void JovLoadingManager::Await(const std::string& sceneName, EState nextState) {
    m_async = Scenes::Load(sceneName);
    m_nextState = nextState;
    m_state = EState::e_State_Wait;
}

} // namespace varno
