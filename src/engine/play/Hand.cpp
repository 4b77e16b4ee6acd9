// The steps of fingers and keys. They take as long as a person would, so that a script can be watched, and so that a
// game which only works for very quick fingers shows it.
#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/play/Steps.h"
#include "engine/play/Thing.h"
#include "engine/time/Time.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {

// In seconds.
constexpr double tapTime = 0.1, quickPause = 0.23, glanceTime = 0.3, moveTime = 0.3, letterTime = 0.06;

int32_t ReadFinger(Words& words) { return ToInteger(words.Option("with", 1)); }

int32_t FramesIn(double seconds) { return std::max(1, ToInteger(std::round(seconds * Time::TargetFrameRate()))); }

std::optional<Vec2> WhereIs(int32_t finger) {
    for (const Touch& touch : Input::Touches()) {
        if (touch.id == finger && touch.phase != Touch::Phase::Ended) return touch.position;
    }
    return {};
}

Vec2 WhereIsPressed(int32_t finger) {
    if (const std::optional<Vec2> place = WhereIs(finger)) return *place;
    throw GameError(fmt::format("finger {} is not on the screen", finger));
}

void PutDown(int32_t finger, Words& words) {
    if (WhereIs(finger)) throw GameError(fmt::format("finger {} is on the screen already", finger));
    const Thing thing = Thing::Read(words);
    Play::AwaitAttention(thing.Place());
    Input::ReportPress(finger, thing.Place());
    // One that has only just been lifted needs a frame more.
    while (!WhereIs(finger) && !Loop::Quitting()) Play::Frame()();
}

void Slide(int32_t finger, Words& words) {
    const double seconds = words.Option("over", moveTime);
    const Vec2 from = WhereIsPressed(finger);
    const bool by = words.Take("by");
    if (!by && !words.Take("to")) throw GameError("'to' or 'by' is missing");
    const Vec2 to = by ? from + words.Pixels() : Thing::Read(words).Middle();
    const int32_t frames = FramesIn(seconds);
    for (int32_t i = 1; i <= frames && !Loop::Quitting(); ++i) {
        Input::ReportMove(finger, Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        Play::Frame()();
    }
}

void TouchStep(Words& words) {
    const int32_t finger = ReadFinger(words);
    const double seconds = words.Option("for", tapTime);
    PutDown(finger, words);
    // Whatever the first touch has brought there.
    const bool isHasty = words.Take("twice");
    const double times = isHasty ? 2 : words.AtNumber() ? words.Number() : 1;
    words.Take("times");
    const Vec2 place = WhereIsPressed(finger);
    Play::Wait(seconds);
    Play::Release(finger);
    for (int32_t touched = 1; touched < times; ++touched) {
        Play::Wait(isHasty ? tapTime : quickPause);
        Input::ReportPress(finger, place);
        Play::Wait(tapTime);
        Play::Release(finger);
    }
    Play::Wait(glanceTime);
}

void DragStep(Words& words) {
    const int32_t finger = ReadFinger(words);
    PutDown(finger, words);
    Slide(finger, words);
    Play::Release(finger);
    Play::Wait(glanceTime);
}

void ReleaseStep(Words& words) {
    const int32_t finger = ReadFinger(words);
    WhereIsPressed(finger);
    Play::Release(finger);
}

void RollStep(Words& words) {
    Input::ReportMove(Input::Mouse, Thing::Read(words).Place());
    const bool up = words.Take("up");
    if (!up && !words.Take("down")) throw GameError("'up' or 'down' is missing");
    Input::ReportWheel({0, up ? words.Number() : -words.Number()});
    Play::Wait(glanceTime);
}

void PushMouseStep(Words& words) {
    const int32_t frames = FramesIn(words.Option("over", moveTime));
    const Vec2 way = words.Pixels();
    if (!Input::MouseCaptured()) throw GameError("the mouse is not captured");
    for (int32_t i = 0; i < frames && !Loop::Quitting(); ++i) {
        Input::ReportTravel(way / static_cast<float>(frames));
        Play::Frame()();
    }
}

int32_t ReadKey(Words& words) {
    const std::string name = words.Name();
    if (const std::optional<int32_t> key = Key::Named(name)) return *key;
    throw GameError(fmt::format("there is no key '{}'", name));
}

void HoldKey(int32_t key) {
    Input::ReportKeyDown(key);
    Play::Frame()();
}

void LetGoKey(int32_t key) {
    if (!Input::Held(key)) throw GameError("that key is not held");
    Input::ReportKeyUp(key);
    Play::Frame()();
}

void HoldStep(Words& words) {
    const int32_t key = ReadKey(words);
    HoldKey(key);
    if (!words.Take("for")) return;
    Play::Wait(words.Number());
    LetGoKey(key);
}

void StrikeStep(Words& words) {
    const int32_t key = ReadKey(words);
    HoldKey(key);
    LetGoKey(key);
    Play::Wait(glanceTime);
}

void TypeStep(Words& words) {
    const std::string text = words.Text();
    for (std::string_view rest = text; !rest.empty();) {
        const char* letter = rest.data();
        TakeCharacter(rest);
        Input::ReportText({letter, rest.data()});
        Play::Wait(letterTime);
    }
}

} // namespace

void AddStepsOfTheHand() {
    Script::AddStep("touch", TouchStep);
    Script::AddStep("press", [](Words& words) { PutDown(ReadFinger(words), words); });
    Script::AddStep("move", [](Words& words) { Slide(ReadFinger(words), words); });
    Script::AddStep("release", ReleaseStep);
    Script::AddStep("drag", DragStep);
    Script::AddStep("roll", RollStep);
    Script::AddStep("push the mouse by", PushMouseStep);
    Script::AddFact("the mouse is captured", [](Words&) { return Input::MouseCaptured(); });
    Script::AddStep("strike", StrikeStep);
    Script::AddStep("hold", HoldStep);
    Script::AddStep("let go", [](Words& words) { LetGoKey(ReadKey(words)); });
    Script::AddStep("type", TypeStep);
}

} // namespace engine
