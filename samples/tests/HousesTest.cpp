// A pilot at every door and on every staircase of the island.
#include "engine/actor/ActorController.h"
#include "engine/model/Model.h"
#include "engine/object/Objects.h"
#include "engine/scene/Scenes.h"
#include "samples/src/island/SwingingDoor.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

class Houses : public testing::Test {
protected:
    // A coarse step: at the 6 m/s of RunTo it makes 0.4 m a frame.
    static constexpr float frame = 1 / 15.0f;

    void SetUp() override {
        Scenes::Load("varno_town");
        Loop::Frame(frame);
        houses = Objects::Find("Houses");
        actor = &GameObject::Create("pilot").Add<ActorController>();
    }

    // At a run, straight on. Answers how far from there it ends.
    float RunTo(Vec3 goal) {
        const auto way = [&] { return ProjectOnPlane(goal - actor->Object().Position(), Up); };
        // Gives up after 45 frames, which is 3 s or at most 18 m, so that a blocked way ends the
        // run instead of hanging the test.
        for (int i = 0; i < 45 && glm::length(way()) > 0.05f; ++i) {
            actor->Move(ClampLength(way(), 6 * frame));
            Loop::Frame(frame);
        }
        // The way above is level, but this distance counts height too. A run that ends under or
        // over its goal is therefore noticed.
        return glm::distance(actor->Object().Position(), goal);
    }

    Ref<GameObject> houses;
    Ref<ActorController> actor;
};

TEST_F(Houses, ADoorLetsThroughOnlyWhenItIsOpen) {
    int32_t doors = 0;
    for (const GameObject* house : houses->Children()) {
        for (const GameObject* door : house->Children()) {
            if (!door->Name().starts_with("Door")) continue;
            SCOPED_TRACE(house->Name() + "/" + door->Name());
            ++doors;
            // Both places share z 0.7 and lie on either side of the door, 2.3 m apart in x, so the
            // straight run leads through the opening.
            const Vec3 inside = door->PointToWorld({-0.9f, 0, 0.7f});
            Vec3 outside = door->PointToWorld({1.4f, 0.5f, 0.7f});
            // Starts half a metre up and is then lowered by the distance to the ground, so the
            // pilot begins on its feet.
            outside.y -= actor->GroundDistance(outside);
            actor->SetPosition(outside);
            // The shut door has to stop the pilot more than a metre short.
            EXPECT_GT(RunTo(inside), 1);
            EXPECT_TRUE(SwingingDoor::UseFrom(actor->Object().Position()));
            // Longer than the 0.4 s or so that the leaf needs to swing open.
            RunFor(0.5);
            EXPECT_LT(RunTo(inside), 0.1f);
        }
    }
    // Without this the test would also pass if no door were found.
    EXPECT_GT(doors, 100);
}

TEST_F(Houses, StairsLeadUpAndDown) {
    int32_t stairs = 0;
    for (const GameObject* house : houses->Children()) {
        for (const Solid& solid : house->Get<Model>()->solids->solids) {
            if (solid.form != Solid::Form::Wedge || !solid.solid || solid.size.x > 2.5f) continue;
            SCOPED_TRACE(house->Name());
            ++stairs;
            // From the middle of the wedge to half a metre past its upper end. For a height of 3
            // and a length of 4 that is (0, 1.5, 2.5) before the turn, and its negative leads to
            // the foot.
            const Vec3 rise = solid.turn * Vec3(0, solid.size.y / 2, solid.size.z / 2 + 0.5f);
            const Vec3 foot = house->PointToWorld(solid.at - rise), head = house->PointToWorld(solid.at + rise);
            actor->SetPosition(foot);
            EXPECT_LT(RunTo(head), 0.2f);
            EXPECT_LT(RunTo(foot), 0.3f);
        }
    }
    EXPECT_GT(stairs, 50);
}

} // namespace
