/*
 * Moves an actor through small worlds made of boxes and land, and checks where he ends up. Block
 * builds the surroundings, Put places him, and Go walks him for some seconds while a callback may
 * look at each frame. Places are given relative to site, so At() reads as if the world began
 * there. Each test runs at 15 and at 60 frames a second and must come to the same result within
 * its tolerance.
 */
#include "engine/actor/ActorController.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/time/Random.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Far out on a map, where floats are coarse, at frame rates from poor to good.
class Actor : public testing::TestWithParam<int> {
protected:
    static inline const Vec3 site{2500, 40, 2500};

    static BoxCollider& Block(Vec3 middle, Vec3 size, Vec3 turned = {}) {
        GameObject& object = GameObject::Create("block");
        object.SetPosition(site + middle);
        object.SetEuler(turned);
        auto& box = object.Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }
    // The slab is 1 thick with its middle at -0.5, so its top is at 0 and At().y is the height
    // above it.
    static void Floor() { Block({0, -0.5f, 0}, {200, 1, 200}); }

    Vec3 At() const { return actor.Object().Position() - site; }
    void Put(Vec3 place) { actor.SetPosition(site + place); }
    // Moves first, runs the frame and then calls back, so the callback sees the finished step.
    // Rounding keeps float error from costing a frame: 0.4 seconds are 6 frames at 15 a second and
    // 24 at 60.
    void Go(Vec3 speed, float seconds, const std::function<void()>& eachFrame = [] {}) {
        for (int i = 0; i < std::lround(seconds / frame); ++i) {
            actor.Move(speed * frame);
            Loop::Frame(frame);
            eachFrame();
        }
    }

    const float frame = 1.0f / static_cast<float>(GetParam());
    ActorController& actor = GameObject::Create("actor").Add<ActorController>();
};
INSTANTIATE_TEST_SUITE_P(AtFramesASecond, Actor, testing::Values(15, 60), testing::PrintToStringParamName());

} // namespace

TEST_P(Actor, StepsOntoWhatIsLowAndWalksUpWhatIsNotTooSteep) {
    Floor();
    const struct {
        // The limits lie between the rows: a step of 0.3 is climbed and one of 0.45 is not, a
        // slope of 48 degrees is walked and one of 55 is not.
        float height, slope;
        bool getsUp;
    } cases[] = {{0.3f, 0, true}, {0.45f, 0, false}, {0.6f, 0, false}, {0, 35, true},
                 {0, 48, true},   {0, 55, false},    {0, 75, false}};
    for (const auto& [height, slope, getsUp] : cases) {
        SCOPED_TRACE(testing::Message() << height << " m, " << slope << " degrees");
        // Both kinds begin near z = 2: the step has its front edge there, and the ramp comes out
        // of the floor there.
        const BoxCollider& block =
            slope > 0 ? Block({0, 0, 2}, {20, 0.1f, 60}, {-slope, 0, 0}) : Block({0, height / 2, 22}, {20, height, 40});
        Put({});
        // 5 a second for 2 seconds make 10, so who gets up is past 9. A failed ASSERT leaves only
        // the callback, and the walk goes on.
        Go({0, 0, 5}, 2, [&] { ASSERT_TRUE(actor.IsGrounded()) << "at " << At().z; });
        EXPECT_EQ(At().y > 0.25f, getsUp) << At().y;
        EXPECT_EQ(At().z > 9, getsUp) << At().z;
        Go({0, 0, -5}, 2, [&] { ASSERT_TRUE(actor.IsGrounded()) << "on the way down, at " << At().z; });
        EXPECT_NEAR(At().y, 0, 0.01f);
        block.Object().Destroy();
    }
}

TEST_P(Actor, IsStoppedByOthersButNotPushedByWhoComesIntoHim) {
    Floor();
    ActorController& other = GameObject::Create("other").Add<ActorController>();
    // The other one is placed through his object and does not walk by himself.
    other.useTransformPosition = true;
    const auto meet = [&](Vec3 place) {
        other.Object().SetPosition(site + place);
        Put({});
    };
    meet({0, 0, 2});
    Go({0, 0, 3}, 1);
    // Unhindered he would reach 3. He stops 0.7 short of the other's middle, which is twice the
    // radius of 0.35.
    EXPECT_NEAR(At().z, 1.3f, 0.05f);

    // Here they overlap from the start. Standing still he must not be shoved away, and walking he
    // must not be held.
    meet({0, 0, -0.2f});
    Go({}, 1);
    EXPECT_NEAR(At().z, 0, 0.01f);
    Go({0, 0, 3}, 1);
    EXPECT_NEAR(At().z, 3, 0.05f) << "he walks out of him";
}

TEST_P(Actor, JumpsOntoALedgeAndFallsOffIt) {
    Floor();
    Block({0, 0.5f, 3}, {4, 1, 4});
    Put({});
    actor.AddImpulse(Up * 4.5f);
    EXPECT_TRUE(actor.HasPendingImpulse());
    float top = 0;
    Go({}, 1.2f, [&] { top = std::max(top, At().y); });
    // 4.5 squared over twice 9.81 is 1.03, and the height must not depend on the frame rate.
    EXPECT_NEAR(top, 1.03f, 0.03f);

    actor.AddImpulse(Up * 4.5f);
    Go({0, 0, 3}, 1);
    // The ledge reaches from z = 1 to 5 with its top at 1, so 3 forward during the jump lands him
    // on it.
    EXPECT_NEAR(At().y, 1, 0.01f);
    // On the ground a downward speed remains, so it must not be taken for falling.
    EXPECT_TRUE(actor.IsGrounded() && !actor.HasPendingImpulse() && actor.AccumulatedVelocity().y < 0);

    // His middle is 0.15 beyond the edge at 5, less than his radius.
    Put({0, 1, 5.15f});
    Go({}, 0.5f);
    EXPECT_NEAR(At().y, 1, 0.01f) << "half a foot is on it";
    bool fell = false;
    Go({0, 0, 3}, 1, [&] { fell = fell || !actor.IsGrounded(); });
    EXPECT_TRUE(fell);
    EXPECT_NEAR(At().y, 0, 0.01f);
}

TEST_P(Actor, NobodyLeavesAClosedRoom) {
    Floor();
    // The underside is at 2.2, just where the walls end, so there is no gap to slip through.
    Block({0, 2.25f, 0}, {6, 0.1f, 6});
    for (const float side : {-2.0f, 2.0f}) {
        Block({side, 1.1f, 0}, {0.1f, 2.2f, 4.1f});
        Block({0, 1.1f, side}, {4.1f, 2.2f, 0.1f});
    }
    // A narrow corner to be squeezed in, and a crate under the low ceiling.
    Block({1.2f, 1.1f, 0.8f}, {0.1f, 2.2f, 2.8f}, {0, 25, 0});
    Block({-1.4f, 0.15f, -1.4f}, {1, 0.3f, 1});
    Put({});
    // A fixed seed makes a failing run come again.
    Random random(7);
    for (int run = 0; run < 150; ++run) {
        actor.bodyShapeMask = 1 << random.Int(0, 4);
        actor.SetYaw(FromEuler(0, random.Float(0, 360), 0));
        if (actor.IsGrounded() && run % 3 == 0) actor.AddImpulse(Up * 6.0f);
        // At 30 a second and 15 frames he moves 2 in one frame, twenty times the thickness of a
        // wall.
        Go(actor.Object().Forward() * random.Float(2, 30), 0.4f);
        const Vec3 at = At();
        // The walls' inner faces are at 1.95, so a middle within 1.9 is still in the room.
        ASSERT_TRUE(std::abs(at.x) < 1.9f && std::abs(at.z) < 1.9f && at.y > -0.01f && at.y < 1.8f)
            << "run " << run << ": " << at.x << ", " << at.y << ", " << at.z;
    }
}

TEST_P(Actor, NobodyFallsThroughTheLand) {
    GameObject& object = GameObject::Create("land");
    // Switched off until size and heights are filled in, so that the land becomes active complete.
    object.SetActive(false);
    object.SetPosition(site - Vec3(100, 0, 100));
    auto& land = object.Add<TerrainCollider>();
    land.extent = {200, 200};
    // 41 points over 200 make cells of 5, with up to 6 of height between neighbours.
    land.columns = land.rows = 41;
    land.heights.resize(41 * 41);
    Random random(3);
    for (float& height : land.heights) height = random.Float(0, 6);
    object.SetActive(true);

    const auto aboveLand = [&] { return At().y + site.y - land.HeightAt(At().x + site.x, At().z + site.z); };
    // Starts high above, on and below the surface. Even from 20 below he has to come up onto it.
    for (const float start : {180.0f, 0.0f, -0.05f, -0.5f, -20.0f}) {
        Put({0, land.HeightAt(site.x, site.z) - site.y + start, 0});
        // A fall of 180 takes about 6 seconds, so 8 are enough to land.
        Go({}, start > 0 ? 8 : 1);
        EXPECT_NEAR(aboveLand(), 0, 0.3f) << start;
        for (int run = 0; run < 8; ++run) {
            Go(FromEuler(0, random.Float(0, 360), 0) * Forward * 8.0f, 1, [&] { ASSERT_GT(aboveLand(), -0.3f); });
        }
    }
}

TEST_P(Actor, SlidesAlongWallsAndDucksUnderBeams) {
    Floor();
    BoxCollider& wall = Block({1, 1, 0}, {0.1f, 2, 40});
    // The underside is at 1.4 and the beam reaches from z = 5 to 7: too low to stand under, high
    // enough to crouch.
    Block({0, 1.6f, 6}, {4, 0.4f, 2});
    Put({});
    Go({3, 0, 3}, 1);
    // The wall's face is at 0.95, and his radius of 0.35 keeps him at 0.6. Only the part of the
    // speed that goes into the wall is lost.
    EXPECT_NEAR(At().x, 0.6f, 0.02f);
    EXPECT_NEAR(At().z, 3, 0.05f);
    EXPECT_NEAR(glm::distance(actor.Velocity(), Vec3(0, 0, 3)), 0, 0.2f);

    Go({0, 0, 3}, 1);
    EXPECT_LT(At().z, 5);
    actor.bodyShapeMask = ActorController::Crouching;
    Go({0, 0, 3}, 0.4f);
    EXPECT_GT(At().z, 5.5f);
    // The same place is asked about in both shapes: he could not stand up here, but he may stay
    // crouched.
    EXPECT_TRUE(actor.TestOverlap(site + At(), {}, 0.85f, ActorController::Standing));
    EXPECT_FALSE(actor.TestOverlap(site + At(), {}, 0.85f, ActorController::Crouching));

    actor.IgnoreCollision(wall);
    Go({3, 0, 0}, 1);
    EXPECT_GT(At().x, 3);
}

TEST_P(Actor, WhoFallsIntoACleftStandsThere) {
    Block({-1, 0, 0}, {0.1f, 10, 10}, {0, 0, 15});
    Block({1, 0, 0}, {0.1f, 10, 10}, {0, 0, -15});
    Put({0.3f, 3, 0});
    Go({}, 3);
    Go({}, 1, [&] { ASSERT_TRUE(actor.IsGrounded()); });
    // There is no floor, so only the slabs can hold him. Their lower ends are about 4.8 below the
    // middle, and being above -4 means that he was caught between them.
    EXPECT_GT(At().y, -4);
}

TEST_P(Actor, OthersMayPlaceItAndTheCameraHearsLast) {
    Floor();
    Put({0, 5, 0});
    actor.Object().Get<RigidBody>()->SetKinematic(false);
    actor.useTransformPosition = true;
    std::string told;
    actor.afterUpdateLast.Add(&actor, [&] { told += "last "; });
    actor.afterUpdate.Add(&actor, [&] { told += "once "; });
    actor.Object().Move({2 * frame, 0, 0});
    // The walk at 9 is ignored while others place him. The shift of 2 * frame within one frame
    // reads as a speed of 2.
    Go({0, 0, 9}, frame);
    // The last one was added first, so the order does not come from adding.
    EXPECT_EQ(told, "once last ");
    EXPECT_NEAR(actor.Velocity().x, 2, 0.05f);
    Go({0, 0, 9}, 1);
    EXPECT_NEAR(actor.GroundDistance(site + At()), 5, 0.001f);

    actor.useTransformPosition = false;
    // A step that is not a number must leave no trace: he falls the 5 to the floor and keeps only
    // the shift made above.
    actor.Move(Vec3(std::nanf("")));
    Go({}, 2);
    EXPECT_NEAR(glm::length(At()), 2 * frame, 0.01f);
}

// A pilot in a titan is hidden, and asks whether he can get out.
TEST_P(Actor, WhoIsHiddenStillFindsGroundAndWalls) {
    Floor();
    Block({5, 1, 0}, {1, 2, 1});
    // The queries must work without his own shape being active in the world.
    actor.Object().SetActive(false);
    EXPECT_NEAR(actor.GroundDistance(site + Up), 1, 0.001f);
    EXPECT_TRUE(actor.TestOverlap(site + Vec3(5, 0, 0), {}, 0.85f, ActorController::Swimming));
    EXPECT_FALSE(actor.TestOverlap(site, {}, 0.85f, ActorController::Swimming));
}

TEST_P(Actor, WhoIsThrownIntoWaterComesToRest) {
    Put({0, 5, 0});
    actor.AddImpulse({10, 0, 0});
    Go({}, 0.4f);
    actor.gravity = actor.forceGrounding = false;
    for (float seconds = 0; seconds < 3; seconds += frame) {
        // Feeds his own speed back, damped a little each frame. After 3 seconds e^-6 of it is
        // left, about 0.025 of the 10. If the impulse still added to it, he would not come to
        // rest.
        Go(ProjectOnPlane(actor.Velocity(), Up) * std::exp(-2 * frame), frame);
    }
    EXPECT_LT(glm::length(actor.Velocity()), 0.1f);
}

// The clone already carries the copied shape and must not be given a second.
TEST_P(Actor, ItsCloneHasOneShape) { EXPECT_EQ(actor.Object().Clone().GetAllBelow<Collider>().size(), 1u); }
