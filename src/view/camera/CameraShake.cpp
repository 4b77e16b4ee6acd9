#include "view/camera/CameraShake.h"

#include "engine/time/Random.h"

namespace varno {

void CameraShake::ShakeCamera(float amount, float duration, float coe) {
    startAmount = shakeAmount += amount;
    startDuration = shakeDuration += duration;
    lerpCoe = coe;
}

Quat CameraShake::UpdateShake(Quat rotation) {
    constexpr float spent = 0.01f, smoothAmount = 5;
    if (shakeDuration <= spent) return rotation;

    const Vec3 offset = Random::Shared().InBall() * shakeAmount;
    shakeAmount = shakeDuration / startDuration * startAmount;
    shakeDuration = Lerp(shakeDuration, 0.0f, lerpCoe);
    return Lerp(rotation, rotation * FromEuler(offset.x, offset.y, 0), lerpCoe * smoothAmount);
}

} // namespace varno
