/*
 * Checks what a quality level does to the global screen and quality settings, and to a scene's
 * terrain, light and camera. The level is put into GameSettings first and then applied through
 * SceneQuality.
 */
#include "view/scene/SceneQuality.h"

#include "core/settings/GameSettings.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Quality.h"
#include "engine/platform/Screen.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

TEST(SceneQualityTest, ASceneWithoutTerrainLightOrCameraGetsTheRest) {
    GameSettings::instance().SetQuality(EQuality::Low);
    // Neither mTerrain nor mLight is set and the object has no camera, so the call must cope
    // without them and still apply the global values.
    GameObject::Create("quality").Add<SceneQuality>().SetCameraQuality();
    EXPECT_EQ(TheScreen().size.width, 1024);
    EXPECT_EQ(TheQuality().lodBias, 0.7f);
    EXPECT_EQ(TheQuality().boneWeights, 2);
}

TEST(SceneQualityTest, TerrainLightAndCameraFollowEachChange) {
    GameObject& map = GameObject::Create("map");
    map.Add<TerrainCollider>();
    const Camera& camera = map.Add<Camera>();
    SceneQuality& scene = map.Add<SceneQuality>();
    scene.mTerrain = &map.Add<Terrain>();
    scene.mLight = &map.Add<Light>();
    using enum EQuality;
    // High comes again at the end to show that what the lower levels took away returns. Middle
    // keeps the light but drops its shadows, and NONE gives the same as Low.
    for (const auto& [quality, density, lit, shadows, farthest] : {std::tuple{High, 1.0f, true, true, 600.0f},
                                                                   {Middle, 0.7f, true, false, 500.0f},
                                                                   {Low, 0.4f, false, false, 360.0f},
                                                                   {NONE, 0.4f, false, false, 360.0f},
                                                                   {High, 1.0f, true, true, 600.0f}}) {
        GameSettings::instance().SetQuality(quality);
        scene.ChangeQuality(quality);
        scene.SetCameraQuality();
        EXPECT_EQ(std::tuple(scene.mTerrain->detailObjectDensity, scene.mLight->Enabled(), Light::Now().shadows,
                             camera.farthest),
                  std::tuple(density, lit, shadows, farthest));
    }
}

} // namespace
