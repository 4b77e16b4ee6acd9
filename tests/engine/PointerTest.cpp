// Which object hears what of a finger, a mouse or a wheel.
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/ui/Mask.h"
#include "engine/ui/control/Button.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "engine/ui/pointer/Pointers.h"
#include "support/Screens.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

std::string told;

// Notes "cell:down", with a "!" when the player did not end it himself.
void Tell(const Component& component, std::string_view what, const PointerEvent& event) {
    told += fmt::format("{}:{}{} ", component.Object().Name(), what, event.interrupted ? "!" : "");
}

class Presser : public Component, public TakesPress {
public:
    void OnPointerDown(PointerEvent& event) override {
        Tell(*this, "down", event);
        event.waitsForDrag = waitsForDrag;
        if (hidesObject) Object().SetActive(false);
    }
    void OnPointerUp(PointerEvent& event) override { Tell(*this, "up", event); }
    void OnHidden() override { told += Object().Name() + ":hidden "; }
    bool waitsForDrag = true;
    bool hidesObject = false;
};
DESCRIBE(Presser, Component) {}

class Clicker : public Component, public TakesClick {
public:
    void OnPointerClick(PointerEvent& event) override { Tell(*this, "click", event); }
};
DESCRIBE(Clicker, Component) {}

class Dragger : public Component, public TakesDrag {
public:
    void OnPotentialDrag(PointerEvent& event) override { Tell(*this, "potential", event); }
    void OnDragBegin(PointerEvent& event) override { Tell(*this, "begin", event); }
    void OnDrag(PointerEvent& event) override { Tell(*this, fmt::format("drag{}", event.movement.x), event); }
    void OnDragEnd(PointerEvent& event) override { Tell(*this, "end", event); }
};
DESCRIBE(Dragger, Component) {}

class Enterer : public Component, public TakesEntry {
public:
    void OnPointerEnter(PointerEvent& event) override { Tell(*this, "enter", event); }
    void OnPointerExit(PointerEvent& event) override { Tell(*this, "exit", event); }
};
DESCRIBE(Enterer, Component) {}

class Roller : public Component, public TakesWheel {
public:
    void OnWheel(PointerEvent& event) override { Tell(*this, fmt::format("wheel{}", event.wheel.y), event); }
};
DESCRIBE(Roller, Component) {}

class HalfDisc : public Image {
public:
    bool IsHit(Vec2 point, const Ref<Camera>&) const override {
        if (broken) throw GameError("broken");
        return point.x < 50;
    }
    bool broken = false;
};
DESCRIBE(HalfDisc, Image) {}

class PointerTest : public testing::Test, protected TestCanvas {
protected:
    // What was told in the next frame.
    static std::string Next() {
        told.clear();
        Loop::Frame(0);
        return told;
    }
    static std::string Press(Vec2 at, int32_t touch = 1) {
        Input::ReportPress(touch, at);
        return Next();
    }
    static std::string Move(Vec2 to, int32_t touch = 1) {
        Input::ReportMove(touch, to);
        return Next();
    }
    static std::string Release(int32_t touch = 1) {
        Input::ReportRelease(touch);
        return Next();
    }
};

class PointerOnList : public PointerTest {
protected:
    PointerOnList() {
        list.Add<Dragger>();
        list.Add<Roller>();
        list.Add<Clicker>();
        cell.Add<Presser>();
        cell.Add<Clicker>();
        cell.Add<Enterer>();
    }
    GameObject& list = AddImage("list", {0, 0, 400, 400});
    GameObject& cell = AddImage("cell", {0, 0, 400, 100}, &list);
    GameObject& icon = AddImage("icon", {10, 10, 80, 80}, &cell);
};

TEST_F(PointerOnList, TheInnermostTakesEachKindOfEvent) {
    EXPECT_EQ(Press({50, 50}), "cell:enter cell:down list:potential ");
    EXPECT_EQ(Move({60, 50}), "");
    EXPECT_EQ(Release(), "cell:up cell:click cell:exit ");
    EXPECT_EQ(Press({50, 300}), "list:potential ");
    EXPECT_EQ(Release(), "list:click ");

    Input::ReportMove(Input::Mouse, {50, 50});
    Input::ReportWheel({0, -2});
    EXPECT_EQ(Next(), "list:wheel-2 ");
}

TEST_F(PointerOnList, ADragTakesTheFingerAwayFromTheCell) {
    Press({50, 50});
    EXPECT_EQ(Move({64, 50}), "");
    EXPECT_EQ(Move({65, 50}), "cell:up! list:begin list:drag1 ");
    EXPECT_EQ(Next(), "");
    EXPECT_EQ(Move({65, 200}), "cell:exit list:drag0 ");
    // Back where it began, this is still no click.
    Input::ReportMove(1, {50, 50});
    EXPECT_EQ(Release(), "cell:enter list:drag-15 list:end cell:exit ");
}

TEST_F(PointerOnList, WhoTakesThePressDecidesWhenADragBegins) {
    cell.Get<Presser>()->waitsForDrag = false;
    cell.Add<Dragger>();
    Press({50, 50});
    EXPECT_EQ(Move({51, 50}), "cell:begin cell:drag1 ");
    // It keeps its press, and a short way is still a click.
    EXPECT_EQ(Release(), "cell:up cell:click cell:end cell:exit ");
    Press({50, 50});
    Move({350, 50});
    EXPECT_EQ(Release(), "cell:up cell:end cell:exit ");
}

TEST_F(PointerOnList, WhatIsHiddenIsLetGoOf) {
    Press({50, 50});
    told.clear();
    cell.SetActive(false);
    EXPECT_EQ(told, "cell:up! cell:exit! cell:hidden ");
    cell.SetActive(true);
    EXPECT_EQ(Release(), "");

    Press({50, 50});
    Move({90, 50});
    told.clear();
    root.SetActive(false);
    EXPECT_EQ(told, "list:end! cell:exit! cell:hidden ");
    root.SetActive(true);

    Press({50, 50}, 2);
    told.clear();
    Release(), Release(2);

    // By the press itself, while another finger comes down elsewhere.
    GameObject& other = AddImage("other", {500, 0, 100, 100});
    other.Add<Presser>();
    cell.Get<Presser>()->hidesObject = true;
    Input::ReportPress(1, {50, 50});
    EXPECT_EQ(Press({550, 50}, 2), "cell:enter cell:down cell:up! cell:exit! cell:hidden list:potential other:down ");
    Release(1), Release(2);
    cell.Get<Presser>()->hidesObject = false;
    cell.SetActive(true);

    Press({50, 50}, 2);
    told.clear();
    list.Destroy();
    EXPECT_EQ(told, "");
    EXPECT_EQ(Next(), "cell:up! cell:exit! cell:hidden ");
    EXPECT_EQ(Release(2), "");
}

class Vanisher : public Component, public TakesEntry {
public:
    void OnPointerEnter(PointerEvent&) override { Object().SetActive(false); }
};
DESCRIBE(Vanisher, Component) {}

TEST_F(PointerOnList, WhatHidesUnderTheFingerIsNotPressed) {
    cell.Add<Vanisher>();
    EXPECT_EQ(Press({50, 50}), "cell:enter cell:exit! cell:hidden list:potential ");
    EXPECT_EQ(Release(), "");
}

TEST_F(PointerOnList, EachFingerIsOnItsOwn) {
    GameObject& other = AddImage("other", {500, 0, 100, 100});
    other.Add<Presser>();
    Input::ReportPress(1, {50, 50});
    Input::ReportPress(2, {550, 50});
    EXPECT_EQ(Next(), "cell:enter cell:down list:potential other:down ");
    Input::ReportMove(1, {150, 50});
    EXPECT_EQ(Release(2), "cell:up! list:begin list:drag100 other:up ");
    EXPECT_EQ(Press({550, 50}, 3), "other:down ");
    EXPECT_EQ(Release(), "list:end cell:exit ");
}

TEST_F(PointerOnList, WhatAWindowHasCoveredMeanwhileIsNotClicked) {
    Press({50, 50});
    GameObject& popup = GameObject::Create("popup");
    popup.Add<Canvas>().depth = 1;
    AddImage("shade", {0, 0, 800, 600}, &popup);
    EXPECT_EQ(Release(), "cell:up cell:exit ");
}

TEST_F(PointerOnList, AControlOutOfUseSilencesItsObject) {
    int32_t clicks = 0;
    Button& button = cell.Add<Button>();
    button.clicked.Add(&button, [&] { ++clicks; });
    Press({50, 50});
    EXPECT_EQ(Release(), "cell:up cell:click cell:exit ");
    EXPECT_EQ(clicks, 1);
    // The list is dragged all the same.
    button.SetInteractable(false);
    EXPECT_EQ(Press({50, 50}), "list:potential ");
    EXPECT_EQ(Release(), "");
    // Out of use while it is pressed: the press ends, and that is all.
    button.SetInteractable(true);
    Press({50, 50});
    button.SetInteractable(false);
    EXPECT_EQ(Release(), "cell:up cell:exit ");
    EXPECT_EQ(clicks, 1);
}

class DoubleTouch : public PointerTest {
protected:
    static constexpr Vec2 place{50, 50};
    static constexpr double haste = 0.2;

    DoubleTouch() {
        GameObject& below = AddImage("below", {0, 0, 400, 400});
        below.Add<Clicker>();
        below.Add<Dragger>();
        Button& button = AddImage("button", {0, 0, 100, 100}).Add<Button>();
        button.clicked.Add(&button, [&button] { button.Object().SetActive(false); });
    }
    static std::string Tap(Vec2 at, double pause, int32_t touch = 1) {
        Loop::Frame(pause);
        const std::string pressed = Press(at, touch);
        return pressed + Release(touch);
    }
};

TEST_F(DoubleTouch, ItsSecondHalfClicksNothing) {
    EXPECT_EQ(Tap(place, 1), "");
    EXPECT_EQ(Tap(place + Vec2(15, 15), haste), "below:potential ") << "a thumb strays";
    EXPECT_EQ(Tap(place, haste), "below:potential ") << "nor does a third touch";
    EXPECT_EQ(Tap(place - Vec2(30, 0), haste), "below:potential below:click ") << "that is another place";
    EXPECT_EQ(Tap(place, 0.5), "below:potential below:click ");
    // A list may be dragged at once.
    Loop::Frame(haste);
    Press(place);
    EXPECT_EQ(Move(place + Vec2(0, 100)), "below:begin below:drag0 ");
    EXPECT_EQ(Release(), "below:end ");
}

TEST_F(DoubleTouch, GoesOnUntilHeHasSeenWhatCame) {
    Tap(place, 1);
    // A server takes its time, and brings the next question under his finger.
    GameObject& shade = AddImage("shade", {0, 0, 400, 400});
    for (int32_t i = 0; i < 6; ++i) EXPECT_EQ(Tap(place, haste), "");
    shade.SetActive(false);
    for (int32_t i = 0; i < 9; ++i) EXPECT_EQ(Tap(place, 0.3), "below:potential ");
    EXPECT_EQ(Tap(place, 0.5), "below:potential below:click ") << "he has paused";
}

TEST_F(DoubleTouch, GetsThroughAfterAllToWhoGoesOnAndOn) {
    Tap(place, 1);
    int32_t touches = 1;
    while (touches < 20 && Tap(place, 0.3) == "below:potential ") ++touches;
    EXPECT_EQ(touches, 12);
}

TEST_F(DoubleTouch, CountsEverySecondTimeForWhoGoesOnWithTheSameButton) {
    int32_t claimed = 0;
    Button& claim = AddImage("claim", {0, 0, 100, 100}).Add<Button>();
    claim.clicked.Add(&claim, [&] { ++claimed; });
    for (int32_t i = 0; i < 5; ++i) Tap(place, 0.3);
    EXPECT_EQ(claimed, 3);
    // Unless each click costs something.
    claim.pause = 3;
    Tap(place, 1);
    for (int32_t i = 0; i < 8; ++i) Tap(place, 0.3);
    EXPECT_EQ(claimed, 4);
}

TEST_F(DoubleTouch, MayBeginWithWhatIsGoneBeforeTheRelease) {
    Loop::Frame(1);
    Press(place);
    Objects::Find("window/button")->SetActive(false);
    Loop::Frame(0.1);
    Release();
    EXPECT_EQ(Tap(place, haste), "below:potential ");
}

TEST_F(DoubleTouch, CountsForWhoAsksForNoPause) {
    Tap(place, 1);
    int32_t pages = 0;
    Button& next = AddImage("next", {0, 0, 100, 100}).Add<Button>();
    next.clicked.Add(&next, [&] { ++pages; });
    next.pause = 0;
    for (int32_t i = 0; i < 6; ++i) Tap(place, 0.3);
    EXPECT_EQ(pages, 0) << "what he clicked before asks for one";
    Loop::Frame(1);
    for (int32_t i = 0; i < 5; ++i) Tap(place, 0.1);
    EXPECT_EQ(pages, 5);
    // So does what is held.
    AddImage("stick", {0, 0, 100, 100}).Add<Presser>();
    EXPECT_EQ(Tap(place, 0.1), "stick:down stick:up ");
}

TEST_F(DoubleTouch, IsNoneWithKeysNorAfterATouchThatMissed) {
    constexpr int32_t key = Pointers::FirstKey;
    Tap(place, 1, key);
    EXPECT_EQ(Tap(place, haste, key), "below:potential below:click ");
    // The button was missed by a little.
    GameObject& view = AddImage("view", {200, 200, 100, 100});
    view.Add<Presser>();
    Button& button = AddImage("late", {240, 200, 60, 100}).Add<Button>();
    bool isClicked = false;
    button.clicked.Add(&button, [&] { isClicked = true; });
    EXPECT_EQ(Tap({235, 250}, 1), "view:down view:up ");
    Tap({245, 250}, haste);
    EXPECT_TRUE(isClicked);
    isClicked = false;
    EXPECT_EQ(Tap({270, 305}, 1), "below:potential below:click ");
    Tap({270, 295}, haste);
    EXPECT_TRUE(isClicked);
}

TEST_F(PointerTest, TheForemostTouchableGraphicIsMeant) {
    Faults::Expect("HalfDisc::IsHit");
    GameObject& popup = GameObject::Create("popup");
    Canvas& front = popup.Add<Canvas>();
    front.depth = 1;
    for (GameObject* each : {&AddImage("back", {0, 0, 100, 100}), &AddImage("front", {0, 0, 100, 100}),
                             &AddImage("inPopup", {0, 0, 100, 100}, &popup)}) {
        each->Add<Clicker>();
    }
    const auto tap = [](Vec2 at = {80, 50}) {
        Loop::Frame(1);
        Press(at);
        return Release();
    };
    EXPECT_EQ(tap(), "inPopup:click ");
    front.depth = -1;
    EXPECT_EQ(tap(), "front:click ");
    Objects::Find("window/front")->Get<Image>()->touchable = false;
    EXPECT_EQ(tap(), "back:click ");

    // A shape of its own; when that fails it costs one touch and no more.
    GameObject& disc = GameObject::Create("disc", &root);
    disc.Add<Clicker>();
    HalfDisc& shape = disc.Add<HalfDisc>();
    shape.Rect().SetAnchors({0, 0}, {0, 0});
    shape.Rect().SetSize({200, 200});
    EXPECT_EQ(tap(), "back:click ");
    EXPECT_EQ(tap({49, 50}), "disc:click ");
    shape.broken = true;
    LogCapture log;
    EXPECT_EQ(tap({49, 50}), "back:click ");
    EXPECT_TRUE(log.Contains("HalfDisc::IsHit of 'disc': broken"));
}

TEST_F(PointerTest, NothingIsTouchedOutsideAMask) {
    GameObject& view = AddImage("view", {0, 0, 100, 100});
    view.Add<Mask>();
    AddImage("long", {0, 0, 100, 500}, &view).Add<Clicker>();
    Press({50, 50});
    EXPECT_EQ(Release(), "long:click ");
    Press({50, 150});
    EXPECT_EQ(Release(), "");
}

} // namespace
