#pragma once

#include "engine/ui/Rectangle.h"
#include "ui/UIWindowManager.h"
#include "view/camera/CameraSystem.h"

namespace varno {

// Where the battle's camera shows that point of the world, in this rectangle. None when it is behind the camera.
inline std::optional<Vec2> OverWorldPoint(const Rectangle& rectangle, Vec3 point) {
    const Ref<Camera> camera = CameraSystem::instance().Camera();
    if (!camera) return std::nullopt;
    const Vec3 onScreen = camera->WorldToScreen(point);
    if (onScreen.z <= 0) return std::nullopt;
    return rectangle.ScreenToLocal(Vec2(onScreen), UIWindowManager::instance().m_uiCamera);
}

} // namespace varno
