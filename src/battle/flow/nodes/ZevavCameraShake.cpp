/*
 * Reads three required numbers and passes them to the camera system. The blend factor is clamped,
 * so a lerp_coe of 1.5 counts as 1.
 */
#include "battle/flow/nodes/ZevavCameraShake.h"

#include "view/camera/CameraSystem.h"

namespace varno {

void ZevavCameraShake::OnInitialize() {
    m_amount = Args().GetParam<float>("amount");
    shakeDuration = Args().GetParam<float>("shake_duration");
    lerpCoe = Clamp01(Args().GetParam<float>("lerp_coe"));
}

void ZevavCameraShake::Apply() {
    if (syncState() == e_Local_Entity) CameraSystem::instance().ShakeCamera(m_amount, shakeDuration, lerpCoe);
}

} // namespace varno
