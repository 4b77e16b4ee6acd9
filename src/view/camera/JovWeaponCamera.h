#pragma once

// The second camera, which shows what is seen through a sight.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace engine {
class Camera;
class Renderer;
} // namespace engine

namespace varno {

class JovWeaponCamera final : public Component {
public:
    // Degrees: what the battle camera narrows to when the sight is raised.
    float mfFov = 60;

    void Toogle(bool bWeapon);

    void OnCreated() override;

private:
    void Switch(bool on);

    Ref<Camera> mWeaponCamera;
    Ref<Renderer> mRenderer;
};

} // namespace varno
