/*
 * Switches the sight's camera and renderer on and off together, and hands mfFov to the battle
 * camera when the sight is raised.
 */
#include "view/camera/JovWeaponCamera.h"

#include "engine/base/Log.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Renderer.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(JovWeaponCamera, Component) { fields("mfFov", &JovWeaponCamera::mfFov); }

void JovWeaponCamera::OnCreated() {
    mWeaponCamera = Object().Get<Camera>();
    mRenderer = Object().GetBelow<Renderer>();
    // Off until Toogle raises the sight; the camera must have been found by now, while the
    // renderer may be absent.
    Switch(false);
    if (const Ref<Camera> mainCamera = Camera::Main()) mWeaponCamera->farthest = mainCamera->farthest;
}

void JovWeaponCamera::Toogle(bool bWeapon) {
    Log::Info("Weapon Aim: {}", bWeapon);
    Switch(bWeapon);
    // Lowering the sight sets no field of view here.
    if (bWeapon) CameraSystem::instance().SetNextFieldOfView(mfFov);
}

void JovWeaponCamera::Switch(bool on) {
    mWeaponCamera->SetEnabled(on);
    if (mRenderer) mRenderer->SetEnabled(on);
}

} // namespace varno
