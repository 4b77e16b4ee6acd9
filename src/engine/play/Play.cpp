/*
 * Reports touches, text and keys to Input and then lets frames pass through Frame(), so that the
 * game meets them as it would real ones. Press leads from a path to a place by way of PlaceOf and
 * Find, which reject what is missing, beyond the screen or behind something else. The waiting
 * loops also end when the game quits.
 */
#include "engine/play/Play.h"

#include "engine/loop/Loop.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/Pointers.h"

#include <fmt/core.h>

namespace engine {

// Answers a reference, so a caller can put another function in its place and each later frame goes
// through that. Being made on first use and never destroyed, it doesn't depend on the order of
// static objects.
std::function<void()>& Play::Frame() {
    static auto* frame = new std::function<void()>([] { Loop::Frame(1.0 / 60); });
    return *frame;
}

// The last name must be the object's own; the rest may fit any object above it, with gaps. For
// "Shop/Buy", a Buy in a Row in a Shop fits: Row fails, then Shop is tried.
bool Play::IsCalled(const GameObject& object, std::string_view path) {
    const size_t slash = path.rfind('/');
    if (object.Name() != path.substr(slash + 1)) return false;
    if (slash == path.npos) return true;
    path = path.substr(0, slash);
    for (const GameObject* above = object.Parent().Get(); above; above = above->Parent().Get()) {
        if (IsCalled(*above, path)) return true;
    }
    return false;
}

namespace {

GameObject* FindBelow(GameObject& object, std::string_view path) {
    if (!object.ActiveInTree()) return nullptr;
    if (Play::IsCalled(object, path)) return &object;
    for (GameObject* child : object.Children()) {
        if (GameObject* found = FindBelow(*child, path)) return found;
    }
    return nullptr;
}

} // namespace

GameObject& Play::Find(std::string_view path) {
    const std::span<Canvas* const> all = Canvas::All();
    // Canvases are listed from back to front, so counting down tries the foremost first.
    for (size_t i = all.size(); i-- > 0;) {
        if (GameObject* found = FindBelow(all[i]->Object(), path)) return *found;
    }
    throw GameError(fmt::format("there is no '{}' on the screen", path));
}

Vec2 Play::PlaceOf(std::string_view path) {
    GameObject& object = Find(path);
    const Ref<Rectangle> rectangle = object.Get<Rectangle>();
    const Ref<Canvas> canvas = object.GetAbove<Canvas>();
    const Vec2 middle = rectangle->Local().Center();
    const Vec2 place = Rectangle::WorldToScreen(object.PointToWorld({middle, 0}), canvas->Camera());
    const Screen::Size screen = TheScreen().size;
    if (!Area{0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)}.Contains(place)) {
        throw GameError(fmt::format("'{}' lies beyond the screen", path));
    }
    const Ref<Graphic> touched = Canvas::TouchedAt(place);
    if (!touched) throw GameError(fmt::format("'{}' takes no touch", path));
    if (!touched->Object().IsBelow(object)) {
        throw GameError(fmt::format("a finger on '{}' touches '{}'", path, touched->Object().Name()));
    }
    return place;
}

void Play::Press(std::string_view path, int32_t touch) {
    // Asked again after the wait, since the object may have moved or gone in the frames between.
    AwaitAttention(PlaceOf(path));
    Input::ReportPress(touch, PlaceOf(path));
    Frame()();
}

void Play::AwaitAttention(Vec2 place) {
    while (Pointers::WouldBeDropped(place) && !Loop::Quitting()) Frame()();
}

void Play::Release(int32_t touch) {
    Input::ReportRelease(touch);
    Frame()();
}

void Play::Click(std::string_view path) {
    Press(path);
    Release();
}

void Play::Wait(double seconds) {
    const double end = Time::RealNow() + seconds - Time::Slack;
    while (Time::RealNow() < end && !Loop::Quitting()) Frame()();
}

// Needs at least one frame to reach its end. With 10, the moves go to 0.1, 0.2 and so on up to
// exactly `to`; press and release add a frame each, 12 in all.
void Play::Drag(Vec2 from, Vec2 to, int32_t frames) {
    constexpr int32_t touch = 1;
    Input::ReportPress(touch, from);
    Frame()();
    for (int32_t i = 1; i <= frames; ++i) {
        Input::ReportMove(touch, Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        Frame()();
    }
    Release(touch);
}

void Play::Type(std::string text) {
    Input::ReportText(std::move(text));
    Frame()();
}

void Play::Strike(int32_t key) {
    Input::ReportKeyDown(key);
    Input::ReportKeyUp(key);
    Frame()();
}

} // namespace engine
