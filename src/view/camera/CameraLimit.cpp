#include "view/camera/CameraLimit.h"

#include "core/values/AngleUtility.h"
#include "view/camera/CameraUtility.h"

namespace varno {

void CameraLimit::ChangeLimitRange(const CameraLimitRange* range, const CameraState& state) {
    if (!range) return;
    if (!state.constLimit || !state.isPitchLimitConst) pitchLimit = {range->minPitchLimit, range->maxPitchLimit};
    if (!state.constLimit || !state.isYawLimitConst) yawLimit = {range->minYawLimit, range->maxYawLimit};
}

void CameraLimit::ResetLimitRange(const CameraState& state) {
    const CameraLimitRange* range = CameraUtility::GetLimit(state.m_LimitRange);
    if (!range) return;
    pitchLimit = {range->minPitchLimit, range->maxPitchLimit};
    yawLimit = {range->minYawLimit, range->maxYawLimit};
}

Vec3 CameraLimit::LimitEuler(Vec3 euler, Vec3 turn, Vec3 reference) const {
    return {pitchLimit.Limit(reference.x, euler.x, turn.x), yawLimit.Limit(reference.y, euler.y, turn.y),
            euler.z + turn.z};
}

// It is the difference that is kept in range, so that south is a direction like any other. The turn is not brought into
// a circle before: a flick beyond the zenith ends at the limit above, not at that below.
float CameraLimit::AngleLimit::Limit(float referenceAngle, float angle, float turn) const {
    if (max - min >= 360) return AngleUtility::RestrictAngle_NP180(angle + turn);
    const float difference = DeltaAngle(referenceAngle, angle) + turn;
    return AngleUtility::RestrictAngle_NP180(referenceAngle + std::min(std::max(difference, min), max));
}

} // namespace varno
