/*
 * Drives an Animator by parameters, triggers and frames and checks the bone poses, states, events
 * and faults that come of it. The fixture builds the bones first and then sets a controller, whose
 * states the tests name by hash. Some tests put small YAML files into Content, which must happen
 * before the controller or template that uses them is asked for. The last tests turn to AimSolver,
 * which bends one bone towards a target, and to ClipPlayer, which plays a clip without a
 * controller.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/AimSolver.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Faults.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "support/Frames.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Writes down the events in the order they come, so that a test can compare the whole list.
class ClipListener final : public Component {
public:
    void Equip() { heard.push_back("equip"); }
    void UnEquip() { heard.push_back("unequip"); }
    void Execute(const std::string& what) { heard.push_back(what); }
    std::vector<std::string> heard;
};

// The game's own controllers and clips, on a bare skeleton of a pilot's measures.
class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        const auto bone = [](std::string name, GameObject& parent, Vec3 place) -> GameObject& {
            GameObject& made = GameObject::Create(std::move(name), &parent);
            made.SetLocalPosition(place);
            return made;
        };
        GameObject& hips = bone("Hips", figure, {0, 0.95f, 0});
        GameObject& chest = bone("Chest", hips, {0, 0.08f, 0});
        bone("Head", chest, {0, 0.47f, 0});
        // x mirrors the left side into the right. hand and foot are set in both rounds and so end
        // as the right ones.
        for (const auto& [side, x] : {std::pair<std::string, float>{"L", -1}, {"R", 1}}) {
            GameObject& arm = bone("Arm" + side, chest, {0.245f * x, 0.38f, 0});
            hand = &bone("Hand" + side, bone("Forearm" + side, arm, {0, -0.3f, 0}), {0, -0.31f, 0});
            GameObject& thigh = bone("Thigh" + side, hips, {0.105f * x, -0.04f, 0});
            // At rest the foot is at 0.95 - 0.04 - 0.42 - 0.41 = 0.08, just under the 0.085 that
            // the walking test takes for standing.
            foot = &bone("Foot" + side, bone("Shin" + side, thigh, {0, -0.42f, 0}), {0, -0.41f, 0});
        }
        animator.SetController("AnimatorControllerMan");
    }
    void Set(std::string_view name, float value) { animator.SetFloat(AnimatorHash(name), value); }
    void Fire(std::string_view name) { animator.SetTrigger(AnimatorHash(name)); }
    bool Plays(std::string_view state) const {
        // A state's name begins with its layer: Base is layer 0, and other names are looked up on
        // layer 1.
        return animator.PlayingOn(state.starts_with("Base") ? 0 : 1).state == AnimatorHash(state);
    }

    GameObject& figure = GameObject::Create("figure");
    Animator& animator = figure.Add<Animator>();
    GameObject *hand = nullptr, *foot = nullptr;
};

} // namespace

DESCRIBE(ClipListener, Component) {
    fields.Call("EquipWeapon", &ClipListener::Equip);
    fields.Call("UnEquipWeapon", &ClipListener::UnEquip);
    fields.Call("ExecuteEvent", &ClipListener::Execute);
}

namespace {

TEST_F(AnimatorTest, AFootOnTheGroundStaysThereWhicheverWayTheFigureGoes) {
    for (const Vec3& velocity : {Vec3(0, 0, 1.5f), Vec3(0, 0, 5), Vec3(0, 0, -2), Vec3(2, 0, 0), Vec3(-3, 0, 3)}) {
        float slid = 0, gone = 0;
        for (int32_t frame = 0; frame < 300; ++frame) {
            const Vec3 before = foot->Position();
            figure.Move(velocity / 100.0f);
            Loop::Frame(0.01);
            // The first second lets the gait settle. After it a frame counts if the foot is low
            // both before and after it.
            if (frame < 100 || std::max(before.y, foot->Position().y) > 0.085f) continue;
            slid += glm::distance(before, foot->Position());
            gone += glm::length(velocity) / 100;
        }
        // The comparison is strict, so a foot that never came down fails as well, with 0 < 0.
        EXPECT_LT(slid, gone * 0.3f) << velocity.x << ' ' << velocity.z;
    }
    figure.Move({500, 0, 0});
    RunFor(0.5, 0.02);
    EXPECT_TRUE(Plays("Base.Idle"));
}

TEST_F(AnimatorTest, TheWeaponPointsWhereThePilotLooksInEveryStance) {
    Set("WeaponState", 1);
    Set("IsAim", 1);
    Set("Pitch", -30);
    // The first posture needs a hand below 1.75; after that each must hold it more than 0.25 lower
    // than the one before.
    float above = 2;
    for (const float posture : {0.0f, 1.0f, 2.0f}) {
        Set("PostureState", posture);
        RunFor(0.5);
        EXPECT_LT(Angle(hand->Forward(), FromEuler(-30, 0, 0) * Forward), 1);
        EXPECT_LT(hand->Position().y, above - 0.25f);
        above = hand->Position().y;
    }
}

TEST_F(AnimatorTest, EventsComeOnceEachEvenWhenAFrameIsLongerThanTheirClip) {
    ClipListener& listener = figure.Add<ClipListener>();
    // Frames of 0.25 s can step over a whole clip; the events must be the same as with short ones.
    for (const double frame : {0.01, 0.25}) {
        Set("CurWeaponSlot", 1);
        Set("NextWeaponSlot", 2);
        Fire("ChangeWeapon");
        RunFor(1, frame);
        Set("IsGrounded", 0);
        RunFor(1, frame);
        Set("IsGrounded", 1);
        RunFor(1, frame);
        EXPECT_THAT(std::exchange(listener.heard, {}), ElementsAre("unequip", "equip", "OnAnimatorLand"));
    }
}

TEST_F(AnimatorTest, AnEventAtTheEndOfAClipIsNotRepeatedWhileItsLastPoseIsHeld) {
    Content::SetText("animation/Falls.yaml",
                     "fall: { keys: [at: 0, at: 0.5], events: [{ at: 0.5, call: ExecuteEvent, with: lies }] }");
    Content::SetText("animation/Faller.yaml",
                     "{ clips: Falls, bones: [Hips], layers: [{ name: Base, states: [{ name: A, clip: fall }] }] }");
    ClipListener& listener = figure.Add<ClipListener>();
    animator.SetController("Faller");
    RunFor(1);
    EXPECT_THAT(listener.heard, ElementsAre("lies"));
}

TEST_F(AnimatorTest, LeavesTheBonesOfARiderAlone) {
    GameObject& rider = figure.Clone();
    rider.SetParent(figure.Child("Hips/Chest").Get());
    rider.Get<Animator>()->SetEnabled(false);
    // Sets the controller again now that a second set of bones with the same names hangs below the
    // chest.
    animator.SetController("AnimatorControllerMan");
    Set("PostureState", 1);
    RunFor(1);
    EXPECT_GT(Angle(figure.Child("Hips/ThighL")->LocalRotation(), Quat(1, 0, 0, 0)), 10);
    EXPECT_EQ(rider.Child("Hips/ThighL")->LocalRotation(), Quat(1, 0, 0, 0));
}

TEST_F(AnimatorTest, AReloadLastsUntilItIsToldToEndAndOldTriggersCountForNothing) {
    for (const auto& [controller, end] :
         {std::pair{"AnimatorControllerMan", 1.5}, {"AnimatorControllerWoman", 2.167}}) {
        animator.SetController(controller);
        Set("WeaponState", 1);
        // No reload is running yet, so this trigger must not end the one that follows.
        Fire("EndReload");
        RunFor(0.1);
        Fire("Reload");
        // One frame of 0.05 s makes a third of the transition, which thus takes 0.15 s.
        RunFor(0.05, 0.05);
        EXPECT_EQ(animator.PlayingOn(1).leaving, AnimatorHash("UpperBody.Hold"));
        EXPECT_NEAR(animator.PlayingOn(1).transition, 1 / 3.0f, 0.01f);
        RunFor(3);
        EXPECT_TRUE(Plays("UpperBody.Reload"));
        Fire("EndReload");
        // ReloadEnd must still play 0.1 s before the given time is over, and Hold must be back 0.2
        // s after it.
        RunFor(end - 0.1);
        EXPECT_TRUE(Plays("UpperBody.ReloadEnd"));
        RunFor(0.3);
        EXPECT_TRUE(Plays("UpperBody.Hold"));
    }
}

TEST_F(AnimatorTest, RestsWhileHiddenAndBeginsAnewWhenShown) {
    GameObject& copy = figure.Clone({.hidden = true});
    EXPECT_FALSE(copy.Get<Animator>()->Ready());
    copy.SetActive(true);
    EXPECT_TRUE(copy.Get<Animator>()->Ready());

    Set("PostureState", 2);
    RunFor(1);
    figure.SetActive(false);
    figure.SetActive(true);
    RunFor(0.1);
    // Posture 2 had a second to take hold, yet 0.1 s after showing the hips are near standing
    // height: the old pose was not kept.
    EXPECT_NEAR(figure.Child("Hips")->Position().y, 0.93f, 0.02f);

    // Damped by 0.2 s over a step of 0.2 s, the value covers 1 - 1/e of the way: 10 * 0.632 =
    // 6.32.
    animator.SetFloat(AnimatorHash("Yaw"), 10, 0.2f, 0.2f);
    EXPECT_NEAR(animator.Float(AnimatorHash("Yaw")), 6.32f, 0.01f);
}

TEST_F(AnimatorTest, ADamagedFileIsOneLineThatNamesIt) {
    // late has keys that run backwards, stuck loops without any length, and odd moves a bone that
    // the controllers below don't list.
    Content::SetText("animation/Few.yaml",
                     "{ still: { keys: [at: 0] }, late: { keys: [at: 1, at: 0] },"
                     "  stuck: { loop: true, keys: [at: 0] }, odd: { keys: [{ at: 0, Tail: [0, 0, 0] }] } }");
    // Where A has a condition, a B without one follows, so that the missing fallback isn't the
    // fault that is found. The row for that very fault has no B.
    const std::pair<std::string, std::string> cases[] = {
        {"{ name: A, clip: late }", "'late'"},
        {"{ name: A, clip: stuck }", "'stuck'"},
        {"{ name: A, clip: odd }", "no bone 'Tail'"},
        {"{ name: A, clip: gone }", "no clip 'gone'"},
        {"{ name: A, when: [Sped > 1] }, { name: B }", "no parameter 'Sped'"},
        {"{ name: A, when: [Speed =< 1] }, { name: B }", "no comparison"},
        {"{ name: A, when: [Speed > 1] }", "must always fit"},
        {"{ name: A, after: [C] }, { name: B }", "no state 'C'"},
        {"{ name", "Broken8.yaml"},
    };
    // The number goes into the file name, and the last row expects Broken8, so rows added or
    // removed before it shift that name.
    int32_t count = 0;
    for (const auto& [states, problem] : cases) {
        const std::string name = fmt::format("Broken{}", count++);
        Content::SetText("animation/" + name + ".yaml",
                         "{ clips: Few, bones: [Hips], layers: [{ name: Base, states: [" + states + "] }] }");
        animator.SetController(name);
        // Asking again for the same broken file must not report it a second time.
        animator.SetController(name);
        RunFor(0.2);
        EXPECT_FALSE(animator.Ready());
        EXPECT_THAT(Faults::Take(), ElementsAre(AllOf(HasSubstr(name), HasSubstr(problem))));
    }
}

TEST_F(AnimatorTest, TheAimSolverTurnsOneBoneByItsWeight) {
    Set("WeaponState", 1);
    Set("IsAim", 1);
    AimSolver& solver = figure.Add<AimSolver>();
    solver.bone = figure.Child("Hips/Chest");
    solver.pointer = hand;
    solver.IKPosition = {6, 4, 8};
    const auto missAt = [&](float weight) {
        solver.aimWeight = weight;
        RunFor(0.5);
        return Angle(hand->Forward(), solver.IKPosition - hand->Position());
    };
    EXPECT_LT(missAt(1), 0.5f);
    // The two calls may run in either order; each sets its weight and gives the pose half a second
    // to follow.
    EXPECT_NEAR(missAt(0.5f), missAt(0) / 2, 1.5f);
}

TEST(ClipPlayerTest, OpensADoorAndClosesItFromWhereItIs) {
    Content::SetText("templates/TestDoor.yaml", R"(
components: [ClipPlayer: { clip: { keys: [{ at: 0, Leaf: [0, 0, 0], self.move: [0, 0, 0] }, { at: 1, Leaf: [0, 90, 0], self.move: [0, 2, 0] }] } }]
position: [5, 0, 0]
children: [name: Leaf]
)");
    const Ref<GameObject> door = Templates::Clone("TestDoor");
    ClipPlayer& player = *door->Get<ClipPlayer>();
    const auto opening = [&] { return Angle(door->Child("Leaf")->Forward(), Forward); };

    player.Play();
    RunFor(1.5);
    EXPECT_FALSE(player.Playing());
    EXPECT_NEAR(opening(), 90, 0.1f);
    // The clip's move is added to the template's place: (5, 0, 0) + (0, 2, 0).
    EXPECT_EQ(door->Position(), Vec3(5, 2, 0));

    player.speed = -2;
    player.SetTime(0.5f);
    player.Sample();
    EXPECT_NEAR(opening(), 45, 0.1f);
    // Play goes on from 0.5 s, and backwards at double speed that takes 0.25 s: still playing
    // after 0.2 s, done after 0.3 s.
    player.Play();
    RunFor(0.2);
    EXPECT_TRUE(player.Playing());
    RunFor(0.1);
    EXPECT_FALSE(player.Playing());
    EXPECT_NEAR(opening(), 0, 0.1f);
}

} // namespace
