// A titan under its pilot's thumb, and its twin on another player's device.
#include "engine/actor/ActorController.h"
#include "engine/actor/MotionController.h"
#include "engine/animation/Animator.h"
#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Templates.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Runs each case for three titans, with a twin beside each. The twin's own motion is switched off;
// Pass moves it along and copies two animator integers to it, as a remote device would receive
// them. What BothShow finds on the twin therefore has to follow from those two numbers alone.
class TitanMotion : public testing::TestWithParam<const char*> {
protected:
    using Body = MotionController::Body;
    using Arms = MotionController::Arms;
    static constexpr float frame = 1 / 30.0f;

    struct Stick : InputSource {
        float MovementX() const override { return way.x; }
        float MovementY() const override { return way.y; }
        Vec2 way{};
    };

    void SetUp() override {
        auto& floor = GameObject::Create("floor").Add<BoxCollider>();
        floor.SetSize({900, 1, 900});
        floor.SetCenter({0, -0.5f, 0});
        titan = Templates::Clone(std::string("Titans/") + GetParam());
        motion = titan->Get<MotionController>();
        motion->input = &stick;
        motion->camera = &camera;
        // Cloned after input and camera are set, then disabled, so that the stick does not steer
        // it as well.
        twin = titan->Clone({.position = apart}).Get<MotionController>();
        twin->SetEnabled(false);
        twin->Object().Get<ActorController>()->useTransformPosition = true;
        // Lets both settle on the floor before a case measures anything.
        Pass(0.5f);
    }

    // Answers the way that it has gone.
    Vec3 Pass(float seconds) {
        const Vec3 before = titan->Position();
        // Rounding keeps the count exact in spite of float division: 0.5 seconds are 15 frames,
        // and Pass(frame) is one.
        for (auto frames = std::lround(seconds / frame); frames > 0; --frames) {
            Loop::Frame(frame);
            twin->Object().SetPosition(titan->Position() + apart);
            // Copied after the frame has run, so the twin shows a change one frame later than the
            // titan.
            for (const int32_t sent : {AnimatorHash("L0MotionPhase"), AnimatorHash("L1MotionPhase")}) {
                twin->Object().Get<Animator>()->SetInt(sent, titan->Get<Animator>()->Int(sent));
            }
        }
        return titan->Position() - before;
    }
    Vec3 Speed() {
        // The first second lets the speed settle. The way gone in the second one is then the speed
        // per second.
        Pass(1);
        return Pass(1);
    }
    bool BothShow(Body body, Arms arms, float after = 0.1f) {
        Pass(after);
        return motion->PosedBody() == body && motion->PosedArms() == arms && twin->PosedBody() == body &&
               twin->PosedArms() == arms;
    }
    int32_t Written(std::string_view name) const { return titan->Get<Animator>()->Int(AnimatorHash(name)); }

    const Vec3 apart{0, 0, 100};
    Stick stick;
    GameObject& camera = GameObject::Create("camera");
    Ref<GameObject> titan;
    Ref<MotionController> motion, twin;
};
INSTANTIATE_TEST_SUITE_P(Each, TitanMotion, testing::Values("anvil", "kestrel", "harrow"),
                         [](const auto& info) { return std::string(info.param); });

} // namespace

TEST_P(TitanMotion, WalksStrafesAndSlidesAsTheCameraLooks) {
    // The camera looks straight down and is turned to the right. Pushing the stick forward must
    // still lead along x, so the heading may not come from the downward view.
    camera.SetEuler({90, 90, 0});
    const struct {
        Vec2 stick;
        bool runs;
        Vec3 speed;
    } cases[] = {{{0, 1}, true, {6, 0, 0}},          {{1, 0}, true, {0, 0, -6}},   {{0, -1}, false, {-3, 0, 0}},
                 {{1, 1}, true, {4.24f, 0, -4.24f}}, {{0, 0.5f}, true, {3, 0, 0}}, {{0, 0}, true, {0, 0, 0}}};
    for (const auto& [way, runs, speed] : cases) {
        stick.way = way;
        motion->defaultToRun = runs;
        EXPECT_LT(glm::distance(Speed(), speed), 0.05f) << way.x << ", " << way.y;
        // He keeps facing where the camera is turned, also while going sideways or back.
        EXPECT_LT(Angle(titan->Forward(), Right), 1);
    }

    stick.way = {-0.3f, 0};
    motion->slides = true;
    EXPECT_TRUE(BothShow(Body::Slides, Arms::Hold));
    // The slide keeps its direction and full speed after the stick is let go: 9 in half a second
    // is 18 a second, though the stick was pushed by just 0.3.
    stick.way = {};
    EXPECT_LT(glm::distance(Pass(0.5f), Vec3(0, 0, 9)), 0.05f);
    motion->slides = false;
    EXPECT_LT(glm::length(Pass(1)), 1);

    stick.way = {0, 1};
    motion->moves = false;
    std::string told;
    // The camera's callback is added first, so the expected order cannot come from the order of
    // adding. Both must also run while moves is false.
    titan->Get<ActorController>()->afterUpdateLast.Add(motion.Get(), [&] { told += "camera "; });
    motion->afterUpdate.Add(motion.Get(), [&] { told += "motion "; });
    EXPECT_EQ(Pass(frame), Vec3(0));
    EXPECT_EQ(told, "motion camera ");
}

TEST_P(TitanMotion, FightsAndOthersSeeTheSame) {
    motion->SetAiming(true, 2);
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Aim));
    motion->Charge(2);
    // Three seconds on the charge is still shown; it lasts until the attack.
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Charge, 3));
    motion->Attack(2, true);
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Fire));
    EXPECT_EQ(Written("L1MotionForm"), 2);
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Aim, 0.3f));

    motion->Reload(2, 2);
    // The reload takes 2 seconds: it still shows at 1.9 and has given way to aiming at 2.2.
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Reload, 1.9f));
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Aim, 0.3f));
    motion->Reload(2, 2);
    motion->StopReload();
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Aim));
    motion->Equip();
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Equip));

    EXPECT_TRUE(motion->Activate("Melee", 1, 3));
    // Refused, because the first strike is still running. The arms go back to aiming afterwards
    // without another SetAiming.
    EXPECT_FALSE(motion->Activate("Melee"));
    EXPECT_TRUE(BothShow(Body::Strikes, Arms::Hold));
    EXPECT_EQ(Written("L0MotionForm"), 3);
    EXPECT_EQ(Written("L0MotionParameter"), 1);
    EXPECT_TRUE(BothShow(Body::Moves, Arms::Aim, 1));

    // The fault has to be announced before the call that raises it.
    Faults::Expect("has no motion 'Dance'");
    EXPECT_FALSE(motion->Activate("Dance"));
}

TEST_P(TitanMotion, EveryStrikeOfAHeldButtonIsSeen) {
    int32_t begun = 0, seen = 0;
    for (int32_t frames = 0; frames < 100; ++frames) {
        // Read before the frame, so that a strike counts once, when the twin passes from not
        // striking to striking. Two strikes with no other pose between them would be seen as one
        // and fail the comparison.
        const bool struck = twin->PosedBody() == Body::Strikes;
        begun += motion->Activate("Melee");
        Pass(frame);
        seen += !struck && twin->PosedBody() == Body::Strikes;
    }
    EXPECT_GE(begun, 3);
    EXPECT_EQ(seen, begun);
}

TEST_P(TitanMotion, KneelsWithoutAPilotAndFallsWhenDestroyed) {
    stick.way = {0, 1};
    motion->slides = true;
    motion->SetDeathFlag(true);
    // The flag wins over both the stick and the slide, and a strike is refused under it.
    EXPECT_TRUE(BothShow(Body::Kneels, Arms::Hold));
    EXPECT_FALSE(motion->Activate("Melee"));
    EXPECT_EQ(Speed(), Vec3(0));

    motion->SetDeathFlag(false);
    // Slides is still set, yet he walks at 6 and not at the sliding speed: the slide does not
    // resume by itself.
    EXPECT_NEAR(Speed().z, 6, 0.05f);

    motion->Activate("Destroy");
    // Destruction outranks kneeling, even when the flag comes after it, and it still shows three
    // seconds later.
    motion->SetDeathFlag(true);
    EXPECT_TRUE(BothShow(Body::Destroyed, Arms::Hold, 3));
    EXPECT_EQ(Speed(), Vec3(0));
}
