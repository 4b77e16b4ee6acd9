// The sticks, and the controls that come and go.
#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "core/objects/Inventory.h"
#include "core/values/BattleTuning.h"
#include "engine/base/Faults.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "engine/ui/Image.h"
#include "hud/controls/AutoRunWidget.h"
#include "hud/controls/DesktopFingers.h"
#include "hud/controls/Joystick.h"
#include "hud/panel/HidableWidget.h"
#include "support/Windows.h"
#include "ui/touch/UIEventListener.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using enum EClickProcess;
using enum EHideFlagType;

// Drives real widgets with reported fingers. Press and Move hand a position to Input and run one
// frame, the stick broadcasts its state on the bus, and the listener keeps the latest state in
// told, which the tests then read.
class Sticks : public testing::Test, protected TestWindows, public Trackable {
protected:
    Sticks() {
        // Play runs this function for each frame, so it is set before any test starts waiting or
        // striking keys. It moves the windows and then the loop on by the same sixtieth of a
        // second.
        Play::Frame() = [this] {
            manager.Update(1.f / 60);
            Loop::Frame(1.0 / 60);
        };
        for (const auto id : {EventID::Joystick_Move_StateChanged, EventID::Joystick_Move_DragUpdate}) {
            // The context is copied, so that a test can read it after the broadcast is over. Both
            // events write to the same place, and the later one wins.
            subscriptions.Listen(id, this, [this](JoystickContext* context) { told = *context; });
        }
    }
    GameObject& Add(std::string name, GameObject& parent, Vec2 size, Vec2 at = {}) {
        GameObject& object = GameObject::Create(std::move(name), &parent);
        object.SetLayer(parent.Layer());
        Rectangle& rectangle = object.Add<Image>().Rect();
        rectangle.SetSize(size);
        rectangle.SetAnchoredPosition(at);
        return object;
    }
    // In the middle of the screen, with a radius of 100.
    Joystick& Start(bool alwaysVisible) {
        GameObject& area = Add("Area", window->Object(), {1000, 1000});
        ring = &Add("OuterCircle", area, {200, 200});
        knob = &Add("InnerCircle", *ring, {50, 50});
        area.Add<GameObjectInventory>().m_items = {knob, ring};
        Joystick& stick = area.Add<Joystick>();
        stick.Initialize(window, EJoystickType::Move, alwaysVisible);
        // The hidden stick needs an area that wakes it. The fixed one takes presses without this.
        if (!alwaysVisible) stick.RegisterTrigger(area);
        Play::Frame()();
        return stick;
    }
    // The offset counts from the middle of the screen. Frame()() fetches the frame function and
    // then calls it, so the stick has already answered when Press or Move returns.
    static void Press(Vec2 offset, int32_t finger = 1) { Input::ReportPress(finger, middle + offset), Play::Frame()(); }
    static void Move(Vec2 offset, int32_t finger = 1) { Input::ReportMove(finger, middle + offset), Play::Frame()(); }

    static constexpr Vec2 middle{960, 540};
    const Ref<UIWindow> window = manager.CreateWindow("Widgets/Window", false);
    Ref<GameObject> ring, knob;
    Subscriptions subscriptions;
    JoystickContext told;
};

TEST_F(Sticks, OneAppearsUnderTheThumbAndItsKnobStaysInTheRing) {
    Start(false);
    EXPECT_FALSE(ring->Active());
    Press({-200, 100});
    EXPECT_TRUE(ring->Active());
    EXPECT_NEAR(ring->LocalPosition().x, -200, 0.1);

    // Three units from the press are too few to count as a drag, so the state stays invalid.
    Move({-197, 100});
    EXPECT_FALSE(told.isValid);
    // From -200 to 100 is a way of 300, three times the radius, hence a rate of 3. The rate may
    // pass 1, but the knob stops at the ring's edge, 100 from its middle.
    Move({100, 100});
    EXPECT_TRUE(told.isValid);
    EXPECT_FLOAT_EQ(told.rate, 3);
    EXPECT_FLOAT_EQ(knob->LocalPosition().x, 100);
    // Once a drag has begun, coming back to its start does not make it invalid again. It merely
    // has no direction.
    Move({-200, 100});
    EXPECT_TRUE(told.isValid);
    EXPECT_EQ(told.direction, Vec2(0)) << "back where it began";

    Play::Release();
    EXPECT_TRUE(told.state == EInputState::Up && told.isValid && !told.isCanceled);
    EXPECT_FALSE(ring->Active());
}

TEST_F(Sticks, AFixedOneMeasuresFromItsMiddle) {
    Start(true);
    // The press is off the middle so that the two ways of measuring differ. From the middle, (60,
    // 80) is 100 long: rate 1, direction 0.8 upwards. From the press it would be 80 long, with a
    // rate of 0.8 and a direction straight up.
    Press({60, 0});
    Move({60, 80});
    EXPECT_NEAR(told.rate, 1, 0.001);
    EXPECT_NEAR(told.direction.y, 0.8, 0.001);
}

TEST_F(Sticks, QuickTapsAreCountedAndSlowOnesAreNot) {
    Start(true);
    // The third quick tap is a first click again, as counting starts over after two.
    for (const EClickProcess release : {FirstClickUp, SecondClickUp, FirstClickUp}) {
        Press({});
        Play::Release();
        EXPECT_EQ(told.clickProcess, release);
    }
    // A pause of 0.2 seconds breaks the chain, so the next press is a first one. Holding that
    // press for 0.2 seconds makes its release no click at all.
    Play::Wait(0.2);
    Press({});
    EXPECT_EQ(told.clickProcess, FirstClickDown);
    Play::Wait(0.2);
    Play::Release();
    EXPECT_EQ(told.clickProcess, None);
}

TEST_F(Sticks, WhatEndsAPressWithoutTheThumbCancelsIt) {
    Joystick& stick = Start(true);
    EventManager& bus = EventManager::instance();
    // The stick's own SetActive(false) stands last, because nothing in the loop switches it on
    // again.
    const std::function<void()> ends[] = {[&] { bus.BroadCast(EventID::Joystick_Force_Cancel); },
                                          [&] { bus.BroadCast(EventID::Joystick_Enable, EJoystickType::Move, false); },
                                          [&] { stick.SetActive(false); }};
    for (const auto& end : ends) {
        // The second way leaves the stick disabled, so the rounds start by enabling it.
        bus.BroadCast(EventID::Joystick_Enable, EJoystickType::Move, true);
        Play::Frame()();
        Press({});
        ASSERT_TRUE(told.state == EInputState::Down && !told.isCanceled);
        end();
        // The finger is still down and moving here. A stick that kept following it would report a
        // new drag in place of the cancelled end.
        Move({50, 0});
        EXPECT_TRUE(told.state == EInputState::Up && told.isCanceled);
        // Lifts the finger, so that the next round starts with a fresh press.
        Play::Release();
    }
}

TEST_F(Sticks, HeldAtTheTopForASecondAndLetGoAboveHeRunsOn) {
    JovUtility::s_cur_fight_scene_uid = 1;
    Start(true);
    GameObject& object = Add("AutoRun", window->Object(), {10, 10}, {0, 300});
    // UpArea is 200 high around a point 300 above the middle, so it spans 200 to 400. A thumb at
    // 120 is past the stick's radius of 100 but short of the area.
    object.Add<GameObjectInventory>().m_items = {&Add("UpArea", object, {200, 200})};
    AutoRunWidget& autoRun = object.Add<AutoRunWidget>();
    autoRun.Initialize(window);
    bool runs = false;
    subscriptions.Listen(EventID::Battle_Start_AutoRun, this, [&] { runs = true; });

    struct Case {
        double held;
        float height;
        bool runs;
    };
    // The first case fails on time, the second on place, and the third meets both. It must stay
    // last, since runs is not reset between the cases.
    for (const Case& each : {Case{0.5, 300, false}, Case{1.2, 120, false}, Case{1.2, 300, true}}) {
        Press({});
        Move({0, each.height});
        autoRun.StartUpdate();
        Play::Wait(each.held);
        EXPECT_EQ(object.Active(), each.held > 1);
        Play::Release();
        EXPECT_EQ(runs, each.runs);
        EXPECT_FALSE(object.Active());
    }
}

TEST_F(Sticks, KeysAndACapturedMouseAreFurtherFingers) {
    DesktopFingers& fingers = GameObject::Create("fingers").Add<DesktopFingers>();
    // Keys and mouse act on the same stick, so told shows the doings of both.
    fingers.moveArea = fingers.lookArea = &Start(false).Object();
    std::string clicked;
    for (const char* name : {"Crouch", "Stand", "Spare"}) {
        // The list's size is read before the button joins it, giving heights of 0, 100 and 200. At
        // 90 high the buttons do not overlap.
        GameObject& button = Add(name, window->Object(), {90, 90}, {800, 100.f * fingers.buttons.size()});
        UIEventListener::OfButton(button).SetEvent(UIEventType::PointerClick, this,
                                                   [&clicked, name](UIEvent*) { clicked += name; });
        // All three answer to "Crouch", whatever their objects are called. With the first one
        // inactive, the key must click the next active one and stop there, so clicked is "Stand"
        // without "Spare".
        fingers.buttons.push_back({"Crouch", &button});
    }
    fingers.buttons[0].control->SetActive(false);

    Input::ReportKeyDown('w');
    Input::ReportKeyDown('d');
    Play::Strike('c');
    Play::Wait(0.1);
    EXPECT_EQ(clicked, "Stand");
    EXPECT_TRUE(told.state == EInputState::Down && Input::MouseCaptured());
    // Two keys at right angles give a direction of length 1, so each part is 0.707.
    EXPECT_NEAR(told.direction.x, 0.707, 0.001);
    Input::ReportKeyUp('w');
    Input::ReportKeyUp('d');
    Play::Wait(0.1);
    EXPECT_EQ(told.state, EInputState::Up);

    // Far beyond the edge of the screen.
    for (int32_t i = 0; i < 10; ++i) Input::ReportTravel({500, 0}), Play::Frame()();
    Play::Wait(0.1);
    // Ten steps of 500 add up to 5000. A finger held back at the edge of the screen would stop
    // well before that.
    EXPECT_FLOAT_EQ(told.moveVec.x, 5000);
    Play::Strike(Key::Escape);
    Play::Wait(0.4);
    EXPECT_TRUE(told.state == EInputState::Up && !Input::MouseCaptured());
}

TEST(HidableWidgets, AreShownWhileAnyConditionHolds) {
    TestWindows windows;
    GameObject& button = GameObject::Create("button");
    HidableCondition &jumps = button.Add<HidableCondition>(),
                     &swims = GameObject::Create("other").Add<HidableCondition>();
    // The second flag has no partner in flagCoes, and a missing entry asks for false. So this
    // condition holds while HostActor_InPlane is true and BigMapOpened is not.
    jumps.flagTypes = {HostActor_InPlane, BigMapOpened};
    jumps.flagCoes = {true}; // and the map is closed
    swims.flagTypes = {HostActor_Swim};
    swims.flagCoes = {true};
    HidableWidget& widget = button.Add<HidableWidget>();
    widget.conditions = {&jumps, &swims};
    widget.Initialize(windows.manager.CreateWindow("Widgets/Window", false));
    // Initialize alone hides nothing. The button stays as it was until the first flag arrives.
    EXPECT_TRUE(button.Active());

    struct Step {
        EHideFlagType flag;
        bool value, shown;
    };
    // The flags add up from step to step. NearDoor belongs to neither condition, yet its event
    // makes the widget look at them and hide. The opened map then breaks the first condition, and
    // swimming brings the button back through the second.
    for (const Step& step : {Step{NearDoor, true, false}, Step{HostActor_InPlane, true, true},
                             Step{BigMapOpened, true, false}, Step{HostActor_Swim, true, true}}) {
        EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, step.flag, step.value);
        EXPECT_EQ(button.Active(), step.shown) << EnumName(step.flag);
    }

    // A widget of the same object hides itself.
    UIComponent& itself = button.Add<AutoRunWidget>();
    const auto raise = [](bool swims) {
        EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, HostActor_Swim, swims);
    };
    // The component's own wish and the conditions must agree: a raised flag does not show what the
    // component hid, and the component cannot show what the conditions hide.
    itself.SetActive(false);
    raise(true);
    EXPECT_FALSE(button.Active());
    raise(false);
    itself.SetActive(true);
    EXPECT_FALSE(button.Active());
    raise(true);
    EXPECT_TRUE(button.Active());

    // The fault must be announced before it happens. Switching the object directly goes past the
    // widget, which notices at the next flag, reports it and shows the button again.
    Faults::Expect("'button' has a HidableWidget, and somebody else sets it active");
    button.SetActive(false);
    raise(true);
    EXPECT_TRUE(button.Active());
}

} // namespace
} // namespace varno
