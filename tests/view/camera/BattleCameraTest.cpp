// The camera behind a plain object, as it is behind the plane.
#include "engine/physics/BoxCollider.h"
#include "view/camera/CameraLimit.h"
#include "view/camera/CameraSystem.h"
#include "view/camera/CameraUtility.h"

#include "support/Frames.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

// Hangs the shared camera system behind a bare object at the origin and turns it level. The camera
// then stands at negative z and looks towards positive z.
struct CameraBehind : testing::Test {
    CameraBehind() {
        system.CreateBattleCamera();
        system.Attach(target, ECameraStateType::HumanNormal);
        TurnTo(0, 0);
    }

    // The input is a difference, so the present angles are subtracted to reach absolute ones. The
    // 0.2 seconds let the turn arrive.
    void TurnTo(float pitch, float yaw) {
        system.InputCamera(Vec3(pitch, yaw, 0) - system.EulerAngles(), false);
        RunFor(0.2);
    }
    // The collider keeps its default size of one unit, so the scale is the size: a wall of depth 1
    // at z -1.5 has its near face at -1.
    static GameObject& Block(Vec3 middle, Vec3 size) {
        GameObject& block = GameObject::Create("block");
        block.SetPosition(middle);
        block.SetLocalScale(size);
        block.Add<BoxCollider>();
        return block;
    }
    Vec3 Place() const { return system.CameraTrans()->Position(); }

    CameraSystem& system = CameraSystem::instance();
    GameObject& target = GameObject::Create("target");
};

TEST_F(CameraBehind, HasARecordForEveryStateAndKeepsItsStateWithoutOne) {
    for (int32_t i = 0; i < static_cast<int32_t>(ECameraStateType::Count); ++i)
        EXPECT_TRUE(CameraUtility::GetState(static_cast<ECameraStateType>(i))) << i;
    for (int32_t i = 0; i < static_cast<int32_t>(ECameraLimitType::Count); ++i)
        EXPECT_TRUE(CameraUtility::GetLimit(static_cast<ECameraLimitType>(i))) << i;
    // Count has no record and stands for any such state. The change is refused and the old state
    // stays.
    system.ChangeState(ECameraStateType::Count);
    EXPECT_EQ(system.CameraStateType(), ECameraStateType::HumanNormal);
}

TEST_F(CameraBehind, DragsArriveInFullAndTheEyeSnapsBack) {
    system.InputCamera(10, 0, 0, false);
    RunFor(0.02, 0.01);
    // Comes 0.02 seconds after the first drag. What is left of that one must be kept, so that both
    // add up to 20.
    system.InputCamera(10, 0, 0, false);
    RunFor(0.2);
    EXPECT_NEAR(system.EulerAngles().y, 20, 0.01f);

    // The extra input turns what is shown and leaves the camera's own angles at 20, to which the
    // view returns on release.
    system.InputExtra(30, 0);
    RunFor(0.1);
    EXPECT_GT(system.ShowEuler().y, 21);
    EXPECT_NEAR(system.EulerAngles().y, 20, 0.01f);
    system.SetIsControllingExtra(false);
    RunFor(0.1);
    EXPECT_NEAR(system.ShowEuler().y, 20, 0.01f);
}

TEST_F(CameraBehind, AQuickSwipeCountsInFullAndAFlickUpLooksUp) {
    const float speed = CameraUtility::GetState(ECameraStateType::HumanNormal)->m_TurnSpeed;
    // Divided by the turn speed, the drag is worth exactly 300 degrees, which is kept as 300 - 360
    // = -60.
    system.InputCamera(300 / speed, 0, 0, true);
    RunFor(0.2);
    EXPECT_NEAR(system.EulerAngles().y, -60, 0.01f);

    const float highest = CameraUtility::GetLimit(ECameraLimitType::HumanNormalStand)->minPitchLimit;
    // A smaller pitch looks higher. From 50 a flick of 300 leads to -250, which is the same angle
    // as 110 and would pass for looking down. So the limit has to work on the full sum, before it
    // is wrapped.
    for (const float flick : {200, 300, 500}) {
        TurnTo(50, 0);
        system.InputCamera(0, -flick / speed, 0, true);
        RunFor(0.2);
        EXPECT_NEAR(system.EulerAngles().x, highest, 0.01f) << flick;
    }
    TurnTo(0, 0);
    // The extra view has the same upper limit. DeltaAngle makes the pitch comparable if it comes
    // as 360 minus something.
    system.InputExtra(0, -1e4f);
    RunFor(0.1);
    EXPECT_NEAR(DeltaAngle(0, system.ShowEuler().x), highest, 0.01f);
}

TEST(CameraLimit, SouthIsADirectionLikeAnyOther) {
    CameraLimit limit;
    const CameraLimitRange range{.minYawLimit = -30, .maxYawLimit = 30};
    limit.ChangeLimitRange(&range, {});
    // 30 to either side of 175 is 145 to 205, across the seam at 180. -170 is 190 and may stay.
    // Turned on by 70 it is 260, which is cut to 205, given as -155.
    EXPECT_NEAR(limit.LimitEuler({0, -170, 0}, Vec3(0), {0, 175, 0}).y, -170, 0.01f);
    EXPECT_NEAR(limit.LimitEuler({0, -170, 0}, {0, 70, 0}, {0, 175, 0}).y, -155, 0.01f);
}

TEST_F(CameraBehind, StandsStillBeforeAWallAndGlidesBackWithoutIt) {
    const Vec3 free = Place();
    GameObject& wall = Block({0, 0, -1.5f}, {20, 20, 1});
    // Checked every 0.02 seconds, as a camera that trembles before the wall could pass a single
    // look. It stands 0.2 before the face at -1, and is there from the first check on.
    for (int32_t i = 0; i < 20; ++i) {
        RunFor(0.02, 0.01);
        EXPECT_NEAR(Place().z, -0.8f, 0.005f);
    }
    wall.SetActive(false);
    // Forward it goes at once, back it glides: about half the way after a quarter of a second.
    RunFor(0.25, 0.01);
    EXPECT_NEAR(Place().z, (free.z - 0.8f) / 2, 0.2f);
    RunFor(0.3);
    EXPECT_NEAR(Place().z, free.z, 0.005f);
}

TEST_F(CameraBehind, StaysOnItsSideOfWhatTheHeadNearlyTouches) {
    // The underside is at 0.1, close above the target. Looking down by 45 degrees would lift the
    // camera through it.
    GameObject& ceiling = Block({0, 0.2f, 0}, {20, 0.2f, 20});
    TurnTo(45, 0);
    EXPECT_LT(Place().y, 0.1f);

    ceiling.SetActive(false);
    // Now a wall close behind, with its face at -0.1.
    Block({0, 0, -0.2f}, {20, 20, 0.2f});
    TurnTo(0, 0);
    RunFor(1);
    EXPECT_GT(Place().z, -0.1f);
}

TEST_F(CameraBehind, OfATitanKeepsItsDistanceFromRoofsAndWalls) {
    target.SetPosition({0, 5, 0});
    system.ChangeState(ECameraStateType::TitanNormal);
    TurnTo(0, 0);
    RunFor(1);
    const Vec3 free = Place();
    // The top of the roof is at free.y - 0.8 + 0.5, and the camera keeps 1.5 above it, so it rises
    // by 1.2.
    GameObject& roof = Block(free - Up * 0.8f, {6, 1, 6});
    RunFor(1);
    EXPECT_NEAR(Place().y, free.y - 0.3f + 1.5f, 0.01f);
    roof.SetActive(false);
    RunFor(1);
    EXPECT_NEAR(Place().y, free.y, 0.01f);

    // The near face is at free.x + 0.5. Keeping 2.5 from it pushes the camera 2 to the left and
    // leaves its depth alone.
    GameObject& wall = Block(free + Right * 1.0f, {1, 20, 40});
    RunFor(1);
    EXPECT_NEAR(Place().x, free.x + 0.5f - 2.5f, 0.01f);
    EXPECT_NEAR(Place().z, free.z, 0.01f);
    // He walks right along it, and has it beside him alone.
    for (const float middle : {free.z, 19.0f}) {
        // The face is at 1.8, and the full distance of 2.5 would lead to -0.7. The camera goes no
        // further than 0, straight behind him. In its second place the wall spans z from -1 to 39.
        wall.SetPosition({2.3f, 5, middle});
        RunFor(1);
        EXPECT_NEAR(Place().x, 0, 0.01f);
        EXPECT_NEAR(Place().z, free.z, 0.01f);
    }
    wall.SetActive(false);
    RunFor(1);
    EXPECT_NEAR(Place().x, free.x, 0.01f);
}

TEST_F(CameraBehind, OfATitanStaysAsHighOverARoofBeforeAWallThatItTouches) {
    system.ChangeState(ECameraStateType::TitanNormal);
    TurnTo(0, 0);
    Block({0, -0.5f, -4}, {80, 1, 12});
    // The wall stands askew, so each step of the walk changes its distance from the camera. The
    // height over the roof, whose top is at 0, has to stay at 1.5 for all 100 steps.
    Block({0, 0, -8}, {80, 20, 1}).SetRotation(FromEuler({0, -21, 0}));
    RunFor(1);
    for (int32_t i = 0; i < 100; ++i) {
        target.SetPosition(target.Position() + Right * 0.05f);
        RunFor(0.02, 0.02);
        EXPECT_NEAR(Place().y, 1.5f, 0.01f) << i;
    }
}

TEST_F(CameraBehind, GivesItselfToTheSummonFlightAndComesBack) {
    const Vec3 behind = Place();
    system.StartSummonAnim(target, 0);
    RunFor(0.1);
    EXPECT_GT(Place().z, 0);
    RunFor(system.SummonAnimLength() + 0.1, 0.01);
    // The target is at the origin, so the length is the camera's distance from it, whatever side
    // it ends on.
    EXPECT_NEAR(glm::length(Place()), glm::length(behind), 0.05f);
}

} // namespace
