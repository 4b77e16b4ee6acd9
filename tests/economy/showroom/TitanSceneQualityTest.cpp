/*
 * Applies three quality levels in turn to one hangar and compares view distance, light and bloom.
 */
#include "economy/showroom/TitanSceneQuality.h"

#include "core/settings/GameSettings.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(TitanSceneQuality, LetsTheHangarBloomAtTheHighestOnly) {
    GameObject& object = GameObject::Create("hangar");
    const Light& light = object.Add<Light>();
    const engine::Bloom& bloom = object.Add<engine::Bloom>();
    Camera& camera = object.Add<Camera>();
    TitanSceneQuality& hangar = object.Add<TitanSceneQuality>();
    hangar.mLight = object.Get<Light>();
    hangar.mCamera = &camera;
    using enum EQuality;
    // High stands before Low so that the last row has to undo it: the distance goes from 300 back
    // to 200, and both light and bloom go off.
    for (const auto& [quality, farthest, lit, blooms] :
         {std::tuple{Middle, 200.0f, true, false}, {High, 300.0f, true, true}, {Low, 200.0f, false, false}}) {
        GameSettings::instance().SetQuality(quality);
        // The level is read here, so the call is repeated after each change.
        hangar.OnCreated();
        EXPECT_EQ(std::tuple(camera.farthest, light.Enabled(), bloom.Enabled()), std::tuple(farthest, lit, blooms));
    }
}

} // namespace
} // namespace varno
