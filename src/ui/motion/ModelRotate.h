#pragma once

#include "core/Engine.h"
#include "engine/physics/Collider.h"
#include "engine/picture/Camera.h"

namespace varno {

// Lets the player turn a shown model with a finger that begins on it. It turns on for a while when the finger lets go.
// The screen that shows the model calls UpdateModel each frame.
class ModelRotate final : public Component {
public:
    void Init(const Ref<Camera>& camera) { cameraObj = camera; }
    // Only colliders of exactly this class can be grabbed.
    void SetColliderType(const Class& type, const Ref<Camera>& camera);

    void UpdateModel();

    // Its steps: what lies under that point of the screen is what a touch may turn; turning, in degrees a second; the
    // way after the finger has gone; letting go.
    void SetTarget(Vec3 pos);
    void UpdateRotate(float rotate);
    void UpdateRotateWhenEnd();
    void ResetTarget() { objRotate = nullptr; }

    void OnFrame() override;
    void OnFocused(bool focused) override;

private:
    static constexpr float speedRotatePhone = -20; // degrees a second for each pixel of a frame
    static constexpr float speedSubCell = 300;     // degrees a second, each second

    Ref<GameObject> objHit;
    Ref<GameObject> objRotate;
    Ref<Camera> cameraObj;
    const Class* colliderType = nullptr;
    float nowSpeed = 0;
};

} // namespace varno
