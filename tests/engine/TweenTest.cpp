/*
 * Runs tweens over frames of known length and compares what their setters were given. Start only
 * registers a tween; each frame that follows passes the eased value to the setter, and the one
 * that reaches the end also calls the completion and empties the Ref. The Screen type turns setter
 * and completion calls into one string, so a test checks their values, number and order at once.
 * Targets are Trackable, which lets a tween end when its target is gone.
 */
#include "engine/time/Tween.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Notes the values that it is given, in hundredths.
struct Screen : Trackable {
    void SetAlpha(float alpha) { told += std::to_string(std::lround(alpha * 100)) + " "; }
    void Arrive() { told += "arrived "; }
    // Empties the record as it returns it, so each check sees only what came since the last one.
    std::string Told() { return std::exchange(told, ""); }
    std::string told;
};

TEST(Tween, EasesFromEndToEnd) {
    struct Case {
        Ease ease;
        float quarter, half, threeQuarters;
    };
    // The values follow from the formulas: CubicIn at a quarter is 0.25^3 = 0.015625, CubicOut is
    // 1 - 0.75^3 = 0.578125, and SineIn is 1 - cos(22.5 degrees) = 0.07612.
    const Case cases[] = {
        {Ease::Linear, 0.25f, 0.5f, 0.75f},
        {Ease::SineIn, 0.07612f, 0.29289f, 0.61732f},
        {Ease::SineInOut, 0.14645f, 0.5f, 0.85355f},
        {Ease::CubicIn, 0.015625f, 0.125f, 0.421875f},
        {Ease::CubicOut, 0.578125f, 0.875f, 0.984375f},
        {Ease::ExponentialInOut, 0.015625f, 0.5f, 0.984375f},
    };
    for (const Case& each : cases) {
        // The ends are compared exactly, or a finished fade would stop just short. The exponential
        // formula alone gives 2^-10 / 2 at 0, about 0.0005, so its ends need a case of their own.
        EXPECT_EQ(Eased(each.ease, 0), 0);
        EXPECT_NEAR(Eased(each.ease, 0.25f), each.quarter, 1e-5f);
        EXPECT_NEAR(Eased(each.ease, 0.5f), each.half, 1e-5f);
        EXPECT_NEAR(Eased(each.ease, 0.75f), each.threeQuarters, 1e-5f);
        EXPECT_EQ(Eased(each.ease, 1), 1);
    }
}

// Frames of 0.1 s.
TEST(Tween, WritesEveryFrameUntilItArrives) {
    struct Case {
        float seconds;
        TweenAs as;
        const char* expected;
    };
    Screen screen;
    const Callback<> arrive(&screen, &Screen::Arrive);
    // Values run from 2 to 1 in hundredths. CubicIn at half way gives 2 - 0.125 = 1.875, told as
    // 188. A delayed tween writes its start value when the delay is over, one of no length writes
    // only its end, and one that goes back and forth does not arrive.
    const Case cases[] = {
        {0.4f, {.then = arrive}, "175 150 125 100 arrived "},
        {0.4f, {.ease = Ease::CubicIn, .then = arrive}, "198 188 158 100 arrived "},
        {0.2f, {.delay = 0.3f, .then = arrive}, "200 150 100 arrived "},
        {0, {.then = arrive}, "100 arrived "},
        {0.2f, {.backAndForth = true, .then = arrive}, "150 100 150 200 150 100 150 200 "},
    };
    for (const Case& each : cases) {
        const Ref<Tween> tween = Tween::Start(2, 1, each.seconds, {&screen, &Screen::SetAlpha}, each.as);
        RunFor(0.8);
        EXPECT_EQ(screen.Told(), each.expected);
        // The Ref empties itself once the tween has arrived. The one that goes back and forth must
        // be ended by hand, or it would write into later checks.
        EXPECT_EQ(bool(tween), each.as.backAndForth);
        if (tween) tween->End();
    }
}

TEST(Tween, CanBePausedRestartedAndEnded) {
    Screen screen;
    const Ref<Tween> tween =
        Tween::Start(0, 1, 0.4f, {&screen, &Screen::SetAlpha}, {.then = {&screen, &Screen::Arrive}});
    RunFor(0.2);
    tween->Pause();
    EXPECT_FALSE(tween->Playing());
    // Time spent in a pause is not made up for afterwards.
    RunFor(0.5);
    EXPECT_EQ(screen.Told(), "25 50 ");
    // Begins anew from 0 and plays again, so pausing does not outlast it.
    tween->Restart();
    RunFor(0.3);
    EXPECT_EQ(screen.Told(), "25 50 75 ");
    // Ends where it is: neither the final value is written nor the completion called.
    tween->End();
    EXPECT_FALSE(tween);
    RunFor(0.3);
    EXPECT_EQ(screen.Told(), "");
}

TEST(Tween, EndsSilentlyWithItsTarget) {
    LogCapture log;
    auto screen = std::make_unique<Screen>();
    bool arrived = false;
    Screen other;
    // The completion belongs to another object that lives on, so only the loss of the setter's
    // target can keep it from being called.
    const Ref<Tween> tween =
        Tween::Start(0, 1, 0.2f, {screen.get(), &Screen::SetAlpha}, {.then = {&other, [&arrived] { arrived = true; }}});
    RunFor(0.1);
    screen.reset();
    RunFor(0.3);
    EXPECT_FALSE(tween);
    EXPECT_FALSE(arrived);
    EXPECT_TRUE(log.Lines().empty());
}

// The completion of one starts the next, and a setter may end its own tween or fail.
TEST(Tween, CallbacksMayStartAndEndOthers) {
    Faults::Expect("a tween: broken");
    LogCapture log;
    Screen screen;
    Ref<Tween> fade;
    fade = Tween::Start(0, 1, 0.2f, {&screen, &Screen::SetAlpha},
                        {.then = {&screen, [&] {
                                      // The finished tween has let go of its Ref before the
                                      // completion runs. The Ref can therefore take the next tween
                                      // here without losing it afterwards.
                                      EXPECT_FALSE(fade);
                                      fade = Tween::Start(1, 0, 0.2f, {&screen, &Screen::SetAlpha});
                                  }}});
    // Fails in its first frame and is ended for it. Otherwise the second frame would log the same
    // fault again.
    const Ref<Tween> failing = Tween::Start(0, 1, 1, {&screen, [](float) { throw GameError("broken"); }});
    RunFor(0.2);
    EXPECT_EQ(screen.Told(), "50 100 ");
    EXPECT_TRUE(fade);
    EXPECT_FALSE(failing);
    EXPECT_EQ(log.Lines().size(), 1u);
    RunFor(0.3);
    EXPECT_EQ(screen.Told(), "50 0 ");

    // Ends the tween while its own setter is running, so the loop must not touch it as if it were
    // still alive when the setter returns.
    fade = Tween::Start(0, 1, 1, {&screen, [&](float) { fade->End(); }});
    RunFor(0.2);
    EXPECT_FALSE(fade);
}

TEST(Tween, MovesAndTurnsObjects) {
    GameObject& parent = GameObject::Create("parent");
    parent.SetPosition({10, 0, 0});
    GameObject& object = GameObject::Create("object", &parent);
    object.SetEuler({0, 350, 0});
    // Targets are places in the world: the object starts at (10, 0, 0) through its parent, so
    // after half the time it is at height 2.
    Tween::Move(object, {10, 4, 0}, 0.4f);
    // The later of two on one target has the last word, and begins where the first has brought it.
    Tween::Move(object, {20, 2, 0}, 0.2f, {.delay = 0.2f});
    // From 350 to 30 the short way leads through 0, 40 degrees in all, so half way is 10 and not
    // 190.
    Tween::Turn(object, FromEuler(0, 30, 0), 0.4f);
    RunFor(0.2);
    EXPECT_EQ(object.Position(), Vec3(10, 2, 0));
    EXPECT_NEAR(object.Euler().y, 10, 0.01f);
    RunFor(0.1);
    // Both tweens are active at 0.3 s. The second began at (10, 2, 0) and is half way to x = 20.
    EXPECT_EQ(object.Position().x, 15);
    RunFor(0.1);
    EXPECT_EQ(object.Position(), Vec3(20, 2, 0));
    EXPECT_NEAR(object.Euler().y, 30, 0.01f);
}

TEST(Tween, BlendsColoursThroughItsSetter) {
    struct Image : Trackable {
        Color color;
    } image;
    const Color red{1, 0, 0, 0.5f};
    // The colour at the start is captured by value. Reading image.color in the setter instead
    // would blend from the last result each frame and bend the course.
    Tween::Start(0, 1, 0.2f,
                 {&image, [&image, from = image.color, red](float part) { image.color = Lerp(from, red, part); }});
    RunFor(0.1);
    EXPECT_EQ(image.color, (Color{1, 0.5f, 0.5f, 0.75f}));
    RunFor(0.1);
    EXPECT_EQ(image.color, red);
}

} // namespace
