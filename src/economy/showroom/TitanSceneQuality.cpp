/*
 * Sets view distance, bloom and light by quality: High has all three at their fullest, Low loses
 * bloom and light, and levels between lose only bloom. With NONE or no camera, everything stays as
 * the scene has it.
 */
#include "economy/showroom/TitanSceneQuality.h"

#include "core/settings/GameSettings.h"

namespace varno {

DESCRIBE(TitanSceneQuality, Component) {
    fields("mLight", &TitanSceneQuality::mLight);
    fields("mCamera", &TitanSceneQuality::mCamera);
}

void TitanSceneQuality::OnCreated() {
    const EQuality quality = GameSettings::instance().Quality();
    if (!mCamera || quality == EQuality::NONE) return;
    mCamera->farthest = quality == EQuality::High ? 300 : 200;
    mAMBloom = mCamera->Object().Get<engine::Bloom>();
    if (mAMBloom) mAMBloom->SetEnabled(quality == EQuality::High);
    if (mLight) mLight->SetEnabled(quality != EQuality::Low);
}

} // namespace varno
