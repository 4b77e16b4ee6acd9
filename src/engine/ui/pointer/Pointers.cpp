#include "engine/ui/pointer/Pointers.h"

#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Control.h"
#include "engine/ui/pointer/PointerEvent.h"

#include <algorithm>
#include <deque>
#include <limits>
#include <ranges>

namespace engine {

namespace {

template<class Taker> struct Kind {
    void (Taker::*call)(PointerEvent&);
    std::string_view name;
};
constexpr Kind down{&TakesPress::OnPointerDown, "OnPointerDown"};
constexpr Kind up{&TakesPress::OnPointerUp, "OnPointerUp"};
constexpr Kind click{&TakesClick::OnPointerClick, "OnPointerClick"};
constexpr Kind enter{&TakesEntry::OnPointerEnter, "OnPointerEnter"};
constexpr Kind leave{&TakesEntry::OnPointerExit, "OnPointerExit"};
constexpr Kind potentialDrag{&TakesDrag::OnPotentialDrag, "OnPotentialDrag"};
constexpr Kind dragBegin{&TakesDrag::OnDragBegin, "OnDragBegin"};
constexpr Kind drag{&TakesDrag::OnDrag, "OnDrag"};
constexpr Kind dragEnd{&TakesDrag::OnDragEnd, "OnDragEnd"};
constexpr Kind wheel{&TakesWheel::OnWheel, "OnWheel"};

// Where somebody has tapped a moment ago.
struct Tap {
    Vec2 place{};
    double time = 0;
    Ref<GameObject> thing;                                // that lies there now
    double since = std::numeric_limits<double>::lowest(); // when it came, or was clicked
    Ref<GameObject> clicked;                              // the last thing that was
    float pause = 0;                                      // of that
};

// What a finger is busy with.
struct Finger {
    PointerEvent event;
    bool down = false;
    bool dragging = false;
    Ref<GameObject> entered;
    Ref<GameObject> pressed;
    Ref<GameObject> clicked;
    Ref<GameObject> dragged;
    std::optional<Tap> tap;
};

// As many as there ever were at once. Their events stay where they are.
std::deque<Finger>& Fingers() {
    static auto* fingers = new std::deque<Finger>;
    return *fingers;
}

Finger& FingerOf(int32_t touch) {
    std::deque<Finger>& all = Fingers();
    auto found = std::ranges::find_if(all, [&](const Finger& each) { return each.down && each.event.touch == touch; });
    if (found == all.end()) found = std::ranges::find(all, false, &Finger::down);
    return found == all.end() ? all.emplace_back() : *found;
}

// A control that can't be used now takes events like any other, but nobody hears of them.
bool Barred(const GameObject& object) {
    const Ref<Control> control = object.Get<Control>();
    return control && !control->Interactable();
}

bool IsGone(const Ref<GameObject>& object) { return object && (!object->ActiveInTree() || object->Doomed()); }

// The first object from here up on which somebody takes events of this kind.
template<class Taker> Ref<GameObject> TakerFrom(GameObject* object) {
    for (; object; object = object->Parent().Get()) {
        for (const auto& component : object->Components()) {
            if (!component->Shown() || component->Doomed() || !dynamic_cast<Taker*>(component.get())) continue;
            return Barred(*object) ? nullptr : object;
        }
    }
    return {};
}

// Holds the object itself, since what it does may make the finger forget it.
template<class Taker>
void Tell(const Ref<GameObject> object, const Kind<Taker>& kind, PointerEvent& event, bool interrupted = false) {
    if (!object) return;
    event.interrupted = interrupted;
    // Who joins the object meanwhile is not told.
    const size_t count = object->Components().size();
    for (size_t i = 0; i < count; ++i) {
        Component& component = *object->Components()[i];
        if (!component.Shown() || (component.Doomed() && !interrupted)) continue;
        Taker* taker = dynamic_cast<Taker*>(&component);
        if (taker) Objects::Guard(&component, kind.name, [&] { (taker->*kind.call)(event); });
    }
}

void Enter(Finger& finger, const Ref<GameObject>& object, bool interrupted = false) {
    if (object == finger.entered) return;
    const Ref<GameObject> left = std::exchange(finger.entered, object);
    Tell(left, leave, finger.event, interrupted);
    Tell(object, enter, finger.event);
}

void EndPress(Finger& finger, bool interrupted = false) {
    Tell(std::exchange(finger.pressed, {}), up, finger.event, interrupted);
}

void EndDrag(Finger& finger, bool interrupted = false) {
    const Ref<GameObject> dragged = std::exchange(finger.dragged, {});
    if (std::exchange(finger.dragging, false)) Tell(dragged, dragEnd, finger.event, interrupted);
}

// What lies there, with the camera that shows it.
GameObject* Touched(PointerEvent& event) {
    const Ref<Graphic> graphic = Canvas::TouchedAt(event.position);
    if (!graphic) return nullptr;
    const Ref<Canvas> canvas = graphic->InCanvas();
    event.camera = canvas ? canvas->Camera() : Ref<Camera>();
    return &graphic->Object();
}

// ---- Double touches

std::vector<Tap>& LastTaps() {
    static auto* taps = new std::vector<Tap>;
    return *taps;
}

bool IsForClicks(const Ref<GameObject>& object) {
    return object && std::ranges::none_of(object->Components(), [](const auto& each) {
               const auto* taker = dynamic_cast<const TakesPress*>(&*each);
               return taker && each->Shown() && taker->IsHeld();
           });
}

Ref<GameObject> ThingForClicks(GameObject* touched) {
    const Ref<GameObject> clicked = TakerFrom<TakesClick>(touched);
    if (IsForClicks(clicked)) return clicked;
    const Ref<GameObject> pressed = TakerFrom<TakesPress>(touched);
    return IsForClicks(pressed) ? pressed : nullptr;
}

Ref<GameObject> ThingForClicksAt(Vec2 place) {
    const Ref<Graphic> graphic = Canvas::TouchedAt(place);
    return ThingForClicks(graphic ? &graphic->Object() : nullptr);
}

float PauseOf(const GameObject& thing) {
    const Ref<Control> control = thing.Get<Control>();
    return control ? control->pause : Control::usualPause;
}

void WatchLastTaps() {
    std::erase_if(LastTaps(), [](const Tap& tap) { return Time::RealNow() - tap.time > Control::usualPause; });
    for (Tap& tap : LastTaps()) {
        Ref<GameObject> thing = ThingForClicksAt(tap.place);
        if (thing == tap.thing) continue;
        tap.thing = std::move(thing);
        tap.since = Time::RealNow();
    }
}

std::optional<Tap> LastTapNear(Vec2 place) {
    // As far as a thumb strays: some 4 mm on a phone, and on every display the same part of a button.
    const auto [width, height] = TheScreen().size;
    const float radius = std::min(static_cast<float>(height), static_cast<float>(width) * 9 / 16) / 16;
    const auto isNear = [&](const Tap& tap) { return glm::distance(tap.place, place) < radius; };
    const auto last = std::ranges::find_if(LastTaps() | std::views::reverse, isNear);
    return last == LastTaps().rend() ? std::nullopt : std::optional(*last);
}

// Nobody has seen yet what the last tap did, or brought there.
bool IsTooSoon(const Tap& last, const Ref<GameObject>& thing) {
    if (!thing) return false;
    // Who hit no button, but the hangar beside it, tries again.
    const bool hasMissed = last.clicked && last.clicked == last.thing && !last.clicked->Get<Control>();
    if (hasMissed && thing != last.thing) return false;
    // Who taps on and on does not read what has come.
    constexpr float timeToRead = 3;
    float pause = std::max(PauseOf(*thing), last.pause);
    if (thing != last.clicked && pause >= Control::usualPause) pause = timeToRead;
    return Time::RealNow() - last.since < pause;
}

void Press(Finger& finger) {
    finger.down = true;
    GameObject* const touched = Touched(finger.event);
    Ref<GameObject> pressed = TakerFrom<TakesPress>(touched);
    Ref<GameObject> clicked = TakerFrom<TakesClick>(touched);
    const Ref<GameObject> thing = ThingForClicks(touched);
    finger.tap.reset();
    if (finger.event.touch < Pointers::FirstKey) {
        const std::optional<Tap> last = LastTapNear(finger.event.position);
        // It goes on also where nothing can be touched until a server has answered.
        finger.tap = last.value_or(Tap{.thing = thing});
        if (last && IsTooSoon(*last, thing)) {
            // What drags may still begin.
            if (IsForClicks(pressed)) pressed = {};
            if (IsForClicks(clicked)) clicked = {};
        } else if (thing) {
            constexpr double notYet = std::numeric_limits<double>::max();
            finger.tap = Tap{.thing = thing, .since = notYet, .clicked = thing, .pause = PauseOf(*thing)};
        }
    }
    const Ref<GameObject> dragged = TakerFrom<TakesDrag>(touched);
    Enter(finger, TakerFrom<TakesEntry>(touched));
    // Who was hidden by that hears of nothing else, or it heard the end of a press that never began.
    finger.pressed = IsGone(pressed) ? nullptr : pressed;
    finger.clicked = IsGone(clicked) ? nullptr : clicked;
    finger.dragged = IsGone(dragged) ? nullptr : dragged;
    Tell(finger.pressed, down, finger.event);
    Tell(finger.dragged, potentialDrag, finger.event);
}

void Move(Finger& finger) {
    const Ref<Graphic> over = Canvas::TouchedAt(finger.event.position);
    Enter(finger, TakerFrom<TakesEntry>(over ? &over->Object() : nullptr));

    if (!finger.dragged || (!finger.dragging && finger.event.waitsForDrag && finger.event.WithinTap())) return;
    if (!finger.dragging) {
        // From now on the finger is there for this object alone.
        if (finger.clicked != finger.dragged) finger.clicked = {};
        if (finger.pressed != finger.dragged) EndPress(finger, true);
        finger.dragging = bool(finger.dragged);
        Tell(finger.dragged, dragBegin, finger.event);
    }
    Tell(finger.dragged, drag, finger.event);
}

// Another finger, or the server, may have opened a window over it since the press.
bool IsCovered(const GameObject& object, Vec2 place) {
    const Ref<Graphic> foremost = Canvas::TouchedAt(place);
    return foremost && !foremost->Object().IsBelow(object) && foremost->InCanvas() != object.GetAbove<Canvas>();
}

void Release(Finger& finger) {
    PointerEvent& event = finger.event;
    if (finger.clicked && IsCovered(*finger.clicked, event.pressPosition)) finger.clicked = {};
    if (finger.tap && event.WithinTap()) {
        finger.tap->place = event.position;
        finger.tap->time = Time::RealNow();
        finger.tap->since = std::min(finger.tap->since, finger.tap->time);
        LastTaps().push_back(*finger.tap);
    }
    EndPress(finger);
    const Ref<GameObject> clicked = std::exchange(finger.clicked, {});
    if (clicked && event.WithinTap() && !Barred(*clicked)) Tell(clicked, click, event);
    EndDrag(finger);
    Enter(finger, {});
    finger.down = false;
}

void TurnWheel() {
    static PointerEvent event;
    if (Input::Wheel() == Vec2(0)) return;
    event = {.touch = Input::Mouse, .position = Input::MousePosition(), .wheel = Input::Wheel()};
    Tell(TakerFrom<TakesWheel>(Touched(event)), wheel, event);
}

} // namespace

bool Pointers::WouldBeDropped(Vec2 place) {
    WatchLastTaps();
    const std::optional<Tap> last = LastTapNear(place);
    return last && IsTooSoon(*last, ThingForClicksAt(place));
}

void Pointers::Interrupt() {
    for (Finger& finger : Fingers()) {
        finger.clicked = {};
        EndPress(finger, true);
        EndDrag(finger, true);
    }
}

void Pointers::Run() {
    WatchLastTaps();
    for (const Touch& touch : Input::Touches()) {
        // The mouse alone presses things.
        if (touch.id == Input::SecondFinger) continue;
        Finger& finger = FingerOf(touch.id);
        if (touch.phase == Touch::Phase::Began) {
            const bool right = touch.id == Input::RightMouse;
            finger.event = {.touch = touch.id,
                            .button = right ? PointerEvent::Button::Right : PointerEvent::Button::Left,
                            .position = touch.position,
                            .pressPosition = touch.position};
            Press(finger);
            continue;
        }
        finger.event.position = touch.position;
        finger.event.movement = touch.movement;
        if (touch.movement != Vec2(0)) Move(finger);
        if (touch.phase == Touch::Phase::Ended) Release(finger);
    }
    TurnWheel();
}

void Pointers::LetGoOfHidden() {
    for (Finger& finger : Fingers()) {
        if (!finger.down) continue;
        if (IsGone(finger.clicked)) finger.clicked = {};
        if (IsGone(finger.pressed)) EndPress(finger, true);
        if (IsGone(finger.dragged)) EndDrag(finger, true);
        if (IsGone(finger.entered)) Enter(finger, {}, true);
    }
}

} // namespace engine
