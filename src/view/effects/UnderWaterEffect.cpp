#include "view/effects/UnderWaterEffect.h"

#include "data/StaticDataManager.h"
#include "engine/land/Sky.h"
#include "engine/picture/Camera.h"
#include "view/camera/CameraSystem.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(UnderWaterEffect, Component) { fields("underwaterColor", &UnderWaterEffect::underwaterColor); }

void UnderWaterEffect::AddToMainCamera() {
    // Not Camera::Main(): behind the loading screen that is a camera of the windows, and lies below the sea.
    if (const Ref<GameObject> camera = CameraSystem::instance().CameraTrans()) camera->GetOrAdd<UnderWaterEffect>();
}

void UnderWaterEffect::OnFirstFrame() {
    underwaterLevel = StaticDataManager::instance().GetFightSceneConfig()->SwimHeight();
}

void UnderWaterEffect::OnLateFrame() {
    const bool underWater = Object().Position().y < underwaterLevel;
    if (underWater == defaultAir.has_value()) return;
    if (underWater) {
        defaultAir = CurrentAir();
        SetAir({.background = underwaterColor, .fogColor = underwaterColor, .fog = true, .fogDensity = 0.02f});
    } else {
        SetAir(*defaultAir);
        defaultAir.reset();
    }
}

UnderWaterEffect::Air UnderWaterEffect::CurrentAir() const {
    const Color background = Object().Get<Camera>()->background;
    const Ref<Sky> sky = Sky::Active();
    if (!sky) return {.background = background};
    return {background, sky->horizon, sky->fog, sky->fogDensity, sky->open};
}

void UnderWaterEffect::SetAir(const Air& air) {
    Object().Get<Camera>()->background = air.background;
    const Ref<Sky> sky = Sky::Active();
    if (!sky) return;
    sky->horizon = air.fogColor;
    sky->fog = air.fog;
    sky->fogDensity = air.fogDensity;
    sky->open = air.openSky;
}

} // namespace varno
