/*
 * Runs frames by hand to see how two screen effects change over time: the fader's veil, and the
 * sky and camera background under water. Both reach the scene through shared singletons.
 */
#include "engine/land/Sky.h"
#include "engine/picture/Camera.h"
#include "engine/ui/Image.h"
#include "ui/Screens.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/ScreenEffectCamera.h"
#include "view/effects/UnderWaterEffect.h"

#include "support/Windows.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

TEST(ScreenEffects, AFlashHoldsFadesAndBeginsAnewWithTheNext) {
    TestWindows windows;
    ScreenEffectCamera::instance().Fade(ScreenFader::E_BLACK, 1);
    const Ref<Image> veil = FindScreen<ScreenFader>()->Object().GetBelow<Image>();
    RunFor(1);
    // The black fade of 1 is over by now, so the veil must be set up anew and not stay hidden.
    ScreenEffectCamera::instance().Fade(ScreenFader::E_WHITE, 3);
    RunFor(0.25, 0.01);
    EXPECT_EQ(veil->Color(), Color());
    RunFor(1.55, 0.01);
    EXPECT_NEAR(veil->Color().a, 0.875f, 0.02f);
    EXPECT_TRUE(veil->Shown());
    RunFor(1.6);
    EXPECT_FALSE(veil->Shown());

    ScreenEffectCamera::DestroyInstance();
    RunFor(0.1);
    EXPECT_FALSE(FindScreen<ScreenFader>());
}

TEST(ScreenEffects, TheAirComesBackAfterADive) {
    Sky& sky = GameObject::Create("sky").Add<Sky>();
    CameraSystem::instance().CreateBattleCamera();
    Camera& camera = *CameraSystem::instance().Camera();
    // Gathers what a dive may change, so that one comparison covers it all.
    const auto air = [&] { return std::tuple(sky.open, sky.fogDensity, sky.horizon.Rgb(), camera.background); };
    const auto above = air();

    camera.Object().SetPosition(Up * -1000.0f);
    // At the jump, and again after a reconnection.
    for (int32_t i = 0; i < 2; ++i) {
        // The second effect starts while the air is already that of the water. If it kept this as
        // the state to return to, the last check would fail.
        UnderWaterEffect::AddToMainCamera();
        RunFor(0.1);
        EXPECT_FALSE(sky.open);
    }
    camera.Object().SetPosition(Up * 1000.0f);
    RunFor(0.1);
    EXPECT_EQ(air(), above);
}

} // namespace
