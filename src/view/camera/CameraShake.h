#pragma once

// Rattles the view: a titan's step, an explosion nearby. Shakes add up.
//
//     cameraShake.ShakeCamera(6, 1, 0.2f);
//     camera.SetRotation(cameraShake.UpdateShake(rotation));

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

class CameraShake {
public:
    // The amount is in degrees. The duration is no time: each update takes the part `coe` of what is left of it.
    void ShakeCamera(float amount, float duration, float coe);
    Quat UpdateShake(Quat rotation);

private:
    float shakeAmount = 0, shakeDuration = 0;
    float startAmount = 0, startDuration = 0;
    float lerpCoe = 0.2f;
};

} // namespace varno
