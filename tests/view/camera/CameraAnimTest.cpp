/*
 * Steps a camera shake update by update until it is still, and follows a CameraAnim through its
 * flight and its way back.
 */
#include "view/camera/CameraAnim.h"

#include "view/camera/CameraShake.h"

#include "support/Frames.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

TEST(CameraShake, ShakesAddUpAndDieAway) {
    const Quat level = FromEuler(0, 30, 0);
    CameraShake shake;
    // Two equal shakes of 2 may add up to 4 degrees. The loop ends when the rotation is exactly
    // level again, not nearly.
    shake.ShakeCamera(2, 0.5f, 0.2f);
    shake.ShakeCamera(2, 0.5f, 0.2f);
    int32_t updates = 0;
    for (Quat shaken; updates < 100 && (shaken = shake.UpdateShake(level)) != level; ++updates)
        EXPECT_LE(Angle(level, shaken), 4.01f);
    EXPECT_EQ(updates, 21);
}

TEST(CameraAnim, FliesFromTheCameraAroundThePilotAndBack) {
    GameObject& camera = GameObject::Create("camera");
    GameObject& pilot = GameObject::Create("pilot");
    camera.SetPosition({100, 2, -30});
    pilot.SetPosition({100, 0, 0});
    const Ref<CameraAnim> rig = CameraAnim::Create2();

    rig->StartAnimate(camera, pilot, 1);
    EXPECT_EQ(rig->Position(), camera.Position());
    RunFor(1.1);
    EXPECT_LT(glm::distance(rig->Position(), pilot.Position()), 10);
    // The 1 given at the start comes on top of Length: at Length + 0.8 it still plays, at Length +
    // 1.3 it is over.
    RunFor(rig->Length() - 0.3);
    EXPECT_TRUE(rig->IsPlaying());
    RunFor(0.5);
    EXPECT_FALSE(rig->IsPlaying());

    // Even a way of no duration counts as playing until time has passed.
    rig->StartLerpPosition(camera.Position(), 0);
    EXPECT_TRUE(rig->IsPlaying());
    EXPECT_EQ(rig->Position(), camera.Position());
    RunFor(0.1);
    EXPECT_FALSE(rig->IsPlaying());
}

} // namespace
