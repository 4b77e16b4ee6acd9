/*
 * Ties the fields of a map's context to the keys that set them. The camera marker has no fields,
 * so its description is empty.
 */
#include "view/scene/SceneContextWrapper.h"

namespace varno {

DESCRIBE(SceneContextWrapper, Component) {
    fields("MapName", &SceneContextWrapper::MapName);
    fields("m_sceneSize", &SceneContextWrapper::m_sceneSize);
    fields("m_mode", &SceneContextWrapper::m_mode);
    fields("m_gameplayMode", &SceneContextWrapper::m_gameplayMode);
    fields("m_itemSpawnRoot", &SceneContextWrapper::m_itemSpawnRoot);
}

DESCRIBE(SceneViewCamera, Component) {}

} // namespace varno
