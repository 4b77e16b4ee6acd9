/*
 * Lays effects over the player's view: a fade of the whole screen, an overlay and blood splashes.
 * The fader is opened at Init, and again by Fade if it is gone by then. The overlay is cloned once
 * and enabled again with each call, while a splash is a pooled copy of its own that its
 * ParticleRemover gives back.
 */
#include "view/effects/ScreenEffectCamera.h"

#include "core/objects/DelayHide.h"
#include "core/pool/ObjectPool.h"
#include "engine/picture/Camera.h"
#include "engine/time/Random.h"
#include "game/loading/BattlePrefabPreload.h"
#include "ui/Screens.h"
#include "view/effects/ParticleRemover.h"

namespace varno {

DESCRIBE(ScreenEffectCamera, Component) {}

void ScreenEffectCamera::Init() { mScreenFade = OpenScreen<ScreenFader>(); }

void ScreenEffectCamera::UnInit() {
    if (mScreenFade) CloseScreen<ScreenFader>();
}

void ScreenEffectCamera::Fade(ScreenFader::E_FadeType ee, float time) {
    if (!mScreenFade) mScreenFade = OpenScreen<ScreenFader>();
    if (mScreenFade) mScreenFade->Fade(ee, time);
}

void ScreenEffectCamera::PlayTitanBlood() {
    const auto overlay = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_TITAN_BLOOD_EFFECT);
    if (!overlay) return;
    if (!mTitanBloodG) mTitanBloodG = overlay->Clone(&Object()).GetOrAdd<DelayHide>();
    mTitanBloodG->Enable(0.5f);
}

void ScreenEffectCamera::PlayBloodEffect() {
    const Ref<Camera> camera = Camera::Main();
    const auto blood = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_CAMERA_BLOOD);
    if (!camera || !blood) return;

    Random& random = Random::Shared();
    const Area screen = camera->Pixels();
    // A screen 1920 pixels wide puts x between 576 and 1344.
    const Vec3 point{screen.width * random.Float(0.3f, 0.7f), screen.height * random.Float(0.3f, 0.7f), 1};
    GameObject& eye = camera->Object();
    // The roll is applied within the camera's own rotation, so the splash keeps facing along the
    // view and only turns about its axis.
    const Quat facing = eye.Rotation() * FromEuler(0, 0, random.Float(-180, 180));
    ObjectPool::Instantiate(*blood, camera->ScreenToWorld(point), facing, &eye).GetOrAdd<ParticleRemover>();
}

} // namespace varno
