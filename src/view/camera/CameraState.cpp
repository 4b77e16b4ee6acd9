#include "view/camera/CameraState.h"

#include "engine/object/Class.h"

namespace varno {

void CameraLimitRange::Describe(Fields<CameraLimitRange>& fields) {
    fields("minPitchLimit", &CameraLimitRange::minPitchLimit);
    fields("maxPitchLimit", &CameraLimitRange::maxPitchLimit);
    fields("minYawLimit", &CameraLimitRange::minYawLimit);
    fields("maxYawLimit", &CameraLimitRange::maxYawLimit);
}

void TransitionInfo::Describe(Fields<TransitionInfo>& fields) {
    fields("stateType", &TransitionInfo::stateType);
    fields("transitionTime", &TransitionInfo::transitionTime);
    fields("levelsOut", &TransitionInfo::levelsOut);
    fields("initType", &TransitionInfo::initType);
    fields("initEuler", &TransitionInfo::initEuler);
}

void CameraState::Describe(Fields<CameraState>& fields) {
    fields("m_CameraOffset", &CameraState::m_CameraOffset);
    fields("m_FieldOfView", &CameraState::m_FieldOfView);
    fields("m_CullingMask", &CameraState::m_CullingMask);
    fields("m_TurnSpeed", &CameraState::m_TurnSpeed);
    fields("m_LockTarget", &CameraState::m_LockTarget);
    fields("m_SendPacket", &CameraState::m_SendPacket);
    fields("m_LimitRange", &CameraState::m_LimitRange);
    fields("m_LimitedByAttachObj", &CameraState::m_LimitedByAttachObj);
    fields("constLimit", &CameraState::constLimit);
    fields("isPitchLimitConst", &CameraState::isPitchLimitConst);
    fields("isYawLimitConst", &CameraState::isYawLimitConst);
    fields("m_CameraControlMode", &CameraState::m_CameraControlMode);
    fields("m_FollowSpeed", &CameraState::m_FollowSpeed);
    fields("m_X", &CameraState::m_X);
    fields("m_Y", &CameraState::m_Y);
    fields("m_Z", &CameraState::m_Z);
    fields("transitions", &CameraState::transitions);
}

DESCRIBE(CameraStateInventory, Component) { fields("items", &CameraStateInventory::m_items); }
DESCRIBE(CameraLimitInventory, Component) { fields("items", &CameraLimitInventory::m_items); }

} // namespace varno
