// How reports of fingers and keys become what a frame sees of them.
#include "engine/platform/Input.h"
#include "engine/base/EnumNames.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Content.h"
#include "engine/platform/NamedInput.h"
#include "engine/platform/Screen.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

// "2 moved 10,5" for each touch of the next frame.
std::string NextTouches() {
    // Reports wait until a frame takes them in, so the frame has to run before the touches are
    // read. A further call shows what was still waiting.
    Loop::Frame(0);
    std::string text;
    for (const Touch& touch : Input::Touches()) {
        text += fmt::format("{} {} {},{}; ", touch.id, EnumName(touch.phase), touch.position.x, touch.position.y);
    }
    return text;
}

std::string NextStrokes() {
    Loop::Frame(0);
    std::string text;
    for (const Stroke& stroke : Input::Strokes()) {
        // A stroke of text prints its key as 0, so a typed "w" comes out as "Text 0w", while a key
        // prints as its number, 119 for 'w'.
        text += fmt::format("{} {}{}; ", EnumName(stroke.kind), stroke.key, stroke.text);
    }
    return text;
}

TEST(Input, ATouchChangesOnceAFrame) {
    // Two quick taps and a glide, all between two frames.
    Input::ReportPress(1, {10, 20});
    Input::ReportRelease(1);
    Input::ReportPress(1, {11, 20});
    Input::ReportMove(1, {15, 20});
    // Moves between two frames merge: 15 is skipped and the frame sees 30, a movement of 30 - 11 =
    // 19 from where the second tap began.
    Input::ReportMove(1, {30, 20});
    EXPECT_EQ(NextTouches(), "1 Began 10,20; ");
    EXPECT_EQ(NextTouches(), "1 Ended 10,20; ");
    EXPECT_EQ(NextTouches(), "1 Began 11,20; ");
    EXPECT_EQ(NextTouches(), "1 Moved 30,20; ");
    EXPECT_EQ(Input::Touches()[0].movement, Vec2(19, 0));

    Input::ReportPress(2, {5, 5});
    EXPECT_EQ(NextTouches(), "1 Stationary 30,20; 2 Began 5,5; ");
    EXPECT_EQ(Input::Touches()[0].movement, Vec2(0));
    Input::ReportRelease(1);
    // Touch 7 was not pressed, so its release must leave no trace.
    Input::ReportRelease(7);
    // An ended touch is listed for one frame and is gone in the next.
    EXPECT_EQ(NextTouches(), "1 Ended 30,20; 2 Stationary 5,5; ");
    EXPECT_EQ(NextTouches(), "2 Stationary 5,5; ");
}

TEST(Input, TheMouseMovesWithoutATouch) {
    Input::ReportMove(Input::Mouse, {3, 4});
    Input::ReportWheel({0, 1});
    Input::ReportWheel({0, 1});
    EXPECT_EQ(NextTouches(), "");
    EXPECT_EQ(Input::MousePosition(), Vec2(3, 4));
    EXPECT_EQ(Input::Wheel(), Vec2(0, 2));
    EXPECT_EQ(NextTouches(), "");
    EXPECT_EQ(Input::Wheel(), Vec2(0));
}

TEST(Input, TheWheelIsASecondFingerOfThePressedMouse) {
    TheScreen().size = {1000, 500};
    Input::ReportPress(Input::Mouse, {100, 50});
    EXPECT_EQ(NextTouches(), "-1 Began 100,50; ");
    Input::ReportWheel({0, 1});
    EXPECT_EQ(NextTouches(), "-1 Stationary 100,50; -3 Began 350,50; ");
    // Two more steps carry the second finger from 350 to 450, 50 a step.
    Input::ReportWheel({0, 2});
    EXPECT_EQ(NextTouches(), "-1 Stationary 100,50; -3 Moved 450,50; ");
    // A hundred steps back would carry it far past the mouse, but it stops at 101, one to the
    // right of it.
    Input::ReportWheel({0, -100});
    EXPECT_EQ(NextTouches(), "-1 Stationary 100,50; -3 Moved 101,50; ");
    Input::ReportRelease(Input::Mouse);
    // The mouse is already released, so this turn neither moves the second finger nor begins a new
    // one; both end together.
    Input::ReportWheel({0, 1});
    EXPECT_EQ(NextTouches(), "-1 Ended 100,50; -3 Ended 101,50; ");
    EXPECT_EQ(NextTouches(), "");
}

TEST(Input, KeysComeInOrder) {
    Input::ReportKeyDown('w');
    Input::ReportText("w");
    // No key up came in between, so this second down counts as a repeat.
    Input::ReportKeyDown('w');
    Input::ReportKeyDown(Key::Escape);
    Input::ReportKeyUp(Key::Escape);
    EXPECT_EQ(NextStrokes(), "Down 119; Text 0w; Repeated 119; Down 27; Up 27; ");
    EXPECT_TRUE(Input::WentDown('w'));
    // Pressed and released within one frame, it still counts as gone down though it is no longer
    // held.
    EXPECT_TRUE(Input::WentDown(Key::Escape));
    EXPECT_TRUE(Input::Held('w'));
    EXPECT_FALSE(Input::Held(Key::Escape));
    EXPECT_EQ(NextStrokes(), "");
    EXPECT_FALSE(Input::WentDown('w'));
    EXPECT_TRUE(Input::Held('w'));
}

TEST(Input, OnlyACapturedMouseTravels) {
    for (const bool captured : {false, true}) {
        Input::CaptureMouse(captured);
        Input::ReportTravel({3, 1});
        Input::ReportTravel({4, -2});
        Loop::Frame(0);
        EXPECT_EQ(Input::MouseTravel(), captured ? Vec2(7, -1) : Vec2(0));
    }
    Loop::Frame(0);
    EXPECT_EQ(Input::MouseTravel(), Vec2(0));
}

TEST(Input, NamesStandForKeys) {
    Content::SetText("input.yaml", "{Duck: {keys: [c, ctrl]}, Across: {keys: [d], against: [a]}}");
    const auto next = [](std::string_view name) {
        Loop::Frame(0);
        return fmt::format("{}{}{}{}", NamedInput::WentDown(name) ? "down " : "", NamedInput::Held(name) ? "held " : "",
                           NamedInput::WentUp(name) ? "up " : "", NamedInput::Axis(name));
    };
    Input::ReportKeyDown(Key::Ctrl);
    EXPECT_EQ(next("Duck"), "down held 1");
    EXPECT_EQ(next("Duck"), "held 1");
    EXPECT_EQ(next("Nothing"), "0");
    Input::ReportKeyUp(Key::Ctrl);
    EXPECT_EQ(next("Duck"), "up 0");
    // The key under "against" pulls the axis to -1 without making the name itself down or held.
    Input::ReportKeyDown('a');
    EXPECT_EQ(next("Across"), "-1");
    // With both keys held the axis is 1 - 1 = 0, yet the name went down, since 'd' is one of its
    // keys.
    Input::ReportKeyDown('d');
    EXPECT_EQ(next("Across"), "down held 0");
}

} // namespace
