#pragma once

// How far the camera may turn just now.

#include "view/camera/CameraState.h"

namespace varno {

class CameraLimit {
public:
    // But for the axes that this state keeps as they are. None changes nothing.
    void ChangeLimitRange(const CameraLimitRange* range, const CameraState& state);
    // To the state's own.
    void ResetLimitRange(const CameraState& state);
    // Where a turn ends that begins at these angles. The limits count from `reference`.
    Vec3 LimitEuler(Vec3 euler, Vec3 turn, Vec3 reference) const;

private:
    struct AngleLimit {
        float min = -180, max = 180;
        float Limit(float referenceAngle, float angle, float turn) const;
    };
    AngleLimit pitchLimit, yawLimit;
};

} // namespace varno
