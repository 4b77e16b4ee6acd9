/*
 * Applies the quality setting to a map. Terrain, picture and far distance come from one row of a
 * table, while the resolution and the light depend on the quality itself. On creation the
 * component makes itself known to the CameraSystem and applies the current setting; the camera's
 * far distance is a separate step.
 */
#include "view/scene/SceneQuality.h"

#include "core/settings/GameSettings.h"
#include "core/system/SystemUtility.h"
#include "engine/object/Layers.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Quality.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(SceneQuality, Component) {
    fields("mTerrain", &SceneQuality::mTerrain);
    fields("mLight", &SceneQuality::mLight);
}

namespace {

struct QualityLevel {
    float pixelError, detailDensity, detailDistance, farClip;
    engine::Quality picture;
};

// Null until a quality is chosen.
const QualityLevel* LevelOf(EQuality quality) {
    // The number of the quality picks the row, so the rows must stand in the order of EQuality.
    static constexpr QualityLevel levels[] = {
        {20, 1.0f, 180, 600, {.lodBias = 1.0f, .anisotropicFiltering = true, .boneWeights = 4, .textureLimit = 0}},
        {30, 0.7f, 180, 500, {.lodBias = 0.8f, .anisotropicFiltering = true, .boneWeights = 4, .textureLimit = 0}},
        {40, 0.4f, 120, 360, {.lodBias = 0.7f, .anisotropicFiltering = false, .boneWeights = 2, .textureLimit = 1}},
    };
    // A negative number would become a huge size_t, so the one comparison below catches both ends.
    const auto index = static_cast<size_t>(quality);
    return index < std::size(levels) ? &levels[index] : nullptr;
}

uint32_t LitLayers() {
    uint32_t mask = 0;
    for (const char* name : {"Player", "Enemy", "Default", "Vehicle", "Weapon"}) {
        // A name without a layer is left out, as a shift by a negative number is undefined. Layers
        // 0 and 8 alone would give 1 + 256 = 257.
        if (const int32_t layer = Layers::Find(name); layer >= 0) mask |= 1u << layer;
    }
    return mask;
}

} // namespace

void SceneQuality::OnCreated() {
    CameraSystem::instance().mSceneQuality = this;
    ChangeQuality(GameSettings::instance().Quality());
}

void SceneQuality::ChangeQuality(EQuality quality) {
    // This happens even when no quality is chosen yet; all that follows needs a row.
    SystemUtility::SetResolution(quality);
    const QualityLevel* level = LevelOf(quality);
    if (!level) return;
    if (mTerrain) {
        mTerrain->heightmapPixelError = level->pixelError;
        mTerrain->detailObjectDensity = level->detailDensity;
        mTerrain->detailObjectDistance = level->detailDistance;
        mTerrain->Flush();
    }
    // Low turns the light off and leaves its other values alone. High has light with shadows, and
    // what lies between has light without them.
    if (mLight) mLight->SetEnabled(quality != EQuality::Low);
    if (mLight && quality != EQuality::Low) {
        mLight->shadows = quality == EQuality::High;
        mLight->layerMask = LitLayers();
    }
    TheQuality() = level->picture;
}

// ChangeQuality does not touch the camera, so the far distance follows a new setting when this is
// called.
void SceneQuality::SetCameraQuality() {
    const Ref<Camera> camera = Camera::Main();
    const QualityLevel* level = LevelOf(GameSettings::instance().Quality());
    if (camera && level) camera->farthest = level->farClip;
}

} // namespace varno
