#pragma once

// Stands in a map, and tells those who load a battle which one it is.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class SceneContextWrapper : public Component {
public:
    enum class EGameMode { E_GAME_MODE_VARNO, E_GAME_MODE_TITAN };
    enum class EGameplayMode {
        E_GAMEPLAY_MODE_SOLO_DEATH_MATCH,
        E_GAMEPLAY_MODE_TEAM_DEATH_MATCH,
        E_GAMEPLAY_MODE_STRONGHOLD
    };

    std::string MapName;
    Vec2 m_sceneSize{0};
    EGameMode m_mode = EGameMode::E_GAME_MODE_VARNO;
    EGameplayMode m_gameplayMode = EGameplayMode::E_GAMEPLAY_MODE_SOLO_DEATH_MATCH;
    // The places where items appear lie below it.
    Ref<GameObject> m_itemSpawnRoot;
};

// Marks the camera from which a map's maker looks at it.
class SceneViewCamera : public Component {};

} // namespace varno
