#pragma once

// When a drag ends near an enemy, the view is drawn on to him and keeps up with his run: gently, with a bounded
// acceleration that is the greater the nearer he is. The thumb always wins, and each shot makes it pause.

#include "view/camera/LockTargetMode.h"

namespace varno {

class ForecastLockTargetMode final : public LockTargetMode {
public:
    using LockTargetMode::LockTargetMode;

    // A drag has begun or ended.
    void CalcOnControlStateChanged();
    void Update(float deltaTime);
    void HandleShoot();
    // While it has a target, these are the camera's angles.
    void InputRot(Vec3 deltaEuler) { eulerAngles += deltaEuler; }
    Vec3 GetLockEuler() const { return eulerAngles; }

private:
    void OnTargetChanged() override;
    void Steer(float deltaTime);

    // Degrees, and degrees a second.
    Vec3 eulerAngles{0};
    Vec3 targetPreAngles{0};
    Vec3 velocity{0};
    float curTime = 0; // left of the pause
};

} // namespace varno
