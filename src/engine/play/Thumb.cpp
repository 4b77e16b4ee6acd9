/*
 * Plays at random, to try the game with touches and keys that nobody planned. Move makes one
 * gesture, or several while another thumb holds on; Gesture draws the kind and Choose the target,
 * from what is on the screen at that moment. Choices come from `random`, and the counts in
 * `touchesOf` steer later ones towards what has been touched less. What is spared is checked both
 * when choosing and again right before a tap.
 */
#include "engine/play/Thumb.h"

#include "engine/base/Log.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Sight.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvent.h"

#include <algorithm>

namespace engine {

namespace {

// Each finger has its own number, so that three can be down at once. Play::Drag uses touch 1 as
// well, the same as the first thumb.
constexpr int32_t firstThumb = 1, secondThumb = 2, holdingThumb = 3;
constexpr double shortestTouch = 0.05;

constexpr const char* nonsense[] = {"Robin",
                                    "901",
                                    " ",
                                    "-1",
                                    "Größe ✓ 🙂",
                                    "<b>{0}</size>%s\\n",
                                    "a line that goes on for much longer than any field would like it to"};
// Letters are drawn by position, so one that is repeated comes more often: w has 4 of the 25
// places.
constexpr std::string_view letterKeys = "wwwwasd czrqvefbghmtyux12";
constexpr int32_t otherKeys[] = {Key::Tab, Key::Shift, Key::Enter, Key::Backspace, Key::Escape};

bool HeedsFingers(const GameObject& object) {
    return std::ranges::any_of(object.Components(), [](const auto& each) {
        const Component* component = &*each;
        return dynamic_cast<const TakesPress*>(component) || dynamic_cast<const TakesClick*>(component) ||
               dynamic_cast<const TakesDrag*>(component);
    });
}

// Tells apart objects of the same name under different parents; siblings that share a name also
// share their count of touches.
std::string WholePath(const GameObject& object) {
    return (object.Parent() ? WholePath(*object.Parent()) + "/" : "") + object.Name();
}

} // namespace

void Thumb::Move() {
    // About 8 moves in 100 hold a second target; if none is found or it is spared, a plain gesture
    // follows.
    const std::optional<Target> held = random.Int(0, 100) < 8 ? Choose() : std::nullopt;
    if (held && !IsSpared(held->place))
        WhileOtherHolds(*held);
    else
        Gesture();
}

void Thumb::Gesture() {
    const std::optional<Target> target = Choose();
    // The bounds below are running sums: a short tap has 52 - 3 = 49 in 100, and keys get the 12
    // left from 88 on.
    const int32_t lot = random.Int(0, 100);
    if (!target || lot < 3)
        Tap({"anywhere", Anywhere()}, shortestTouch);
    else if (lot < 52)
        Tap(*target, shortestTouch);
    else if (lot < 56)
        Tap(*target, random.Float(0.5f, 2));
    else if (lot < 66)
        TapTwice(*target);
    else if (lot < 70)
        TapTogether(*target);
    else if (lot < 78)
        Drag(*target, random.Int(4, 40));
    else if (lot < 84)
        Drag(*target, random.Int(1, 4)); // a flick
    else if (lot < 88)
        Type();
    else
        LeanOnKey();
    // Mostly hasty; now and then long enough for a server's answer or an animation.
    const float patience = random.Float();
    // The cube makes short waits common: a draw of 0.5 gives about 0.19 s, and only one near 1
    // gives 1.5 s.
    Play::Wait(1.5f * patience * patience * patience);
}

// It never rests, like a thumb on a stick.
void Thumb::WhileOtherHolds(const Target& target) {
    Log::Info("the other thumb holds {}", target.path);
    Input::ReportPress(holdingThumb, target.place);
    // Has to be a copy: through a reference, the new function would call itself without end.
    const std::function<void()> frame = Play::Frame();
    Play::Frame() = [this, frame, place = target.place] {
        constexpr float sway = 100;
        Input::ReportMove(holdingThumb, place + sway * random.InDisc());
        frame();
    };
    for (int32_t gestures = random.IntUpTo(1, 4); gestures > 0; --gestures) Gesture();
    // Put back before the release, so that no move of this finger is reported after it was lifted.
    Play::Frame() = frame;
    Log::Info("the other thumb lets go");
    Play::Release(holdingThumb);
}

std::optional<Thumb::Target> Thumb::Choose() {
    std::optional<Target> best;
    // Below any draw, so that even a draw of 0 can win.
    float bestDraw = -1;
    for (const Sight& sight : Sight::All()) {
        if (!HeedsFingers(*sight.object)) continue;
        const Vec2 place = sight.area.Center() + 0.45f * random.InDisc() * Vec2(sight.area.width, sight.area.height);
        const Ref<Graphic> touched = Canvas::TouchedAt(place);
        // The place must reach this object right now; one that is covered there sits out this
        // round.
        if (!touched || !touched->Object().IsBelow(*sight.object) || IsSpared(place)) continue;
        std::string path = WholePath(*sight.object);
        const bool isFavoured = std::ranges::any_of(
            favoured, [&](const std::string& part) { return sight.object->Name().find(part) != part.npos; });
        // The highest draw wins, and a smaller power lifts a draw towards 1. A draw of 0.5 stays
        // 0.5 for an untouched object, falls to 0.25 after three touches (power 2) and rises to
        // 0.87 for a favoured one, which never grows dull.
        const float dullness = isFavoured ? 0.2f : std::sqrt(1.0f + static_cast<float>(touchesOf[path]));
        const float draw = std::pow(random.Float(), dullness);
        if (draw <= bestDraw) continue;
        bestDraw = draw;
        best = {std::move(path), place};
    }
    if (best) ++touchesOf[best->path];
    return best;
}

Vec2 Thumb::Anywhere() {
    const Screen::Size size = TheScreen().size;
    return {random.Float() * static_cast<float>(size.width), random.Float() * static_cast<float>(size.height)};
}

// Climbs from what a finger would touch there, so sparing an object spares what lies below it too.
bool Thumb::IsSpared(Vec2 place) const {
    const Ref<Graphic> touched = spared.empty() ? nullptr : Canvas::TouchedAt(place);
    for (const GameObject* object = touched ? &touched->Object() : nullptr; object; object = object->Parent().Get()) {
        if (Play::IsCalled(*object, spared)) return true;
    }
    return false;
}

void Thumb::Tap(const Target& target, double seconds) {
    // The screen may have changed since the target was chosen, above all before the second tap of
    // TapTwice. The time passes all the same.
    if (IsSpared(target.place)) return Play::Wait(seconds);
    Log::Info("the thumb presses {} for {:.2f} s", target.path, seconds);
    Input::ReportPress(firstThumb, target.place);
    Play::Wait(seconds);
    Play::Release(firstThumb);
}

// The second time at the same place, whatever the first has brought there.
void Thumb::TapTwice(const Target& target) {
    Tap(target, shortestTouch);
    Play::Wait(random.Float(0.1f, 0.25f));
    Tap(target, shortestTouch);
}

void Thumb::TapTogether(const Target& target) {
    const Target other = Choose().value_or(target);
    Log::Info("the other thumb presses {}", other.path);
    // No frame passes between the two presses, nor between the two releases, so the game meets
    // them together.
    Input::ReportPress(secondThumb, other.place);
    Input::ReportPress(firstThumb, target.place);
    Log::Info("and the thumb {}", target.path);
    Play::Wait(shortestTouch);
    Input::ReportRelease(secondThumb);
    Play::Release(firstThumb);
}

void Thumb::Drag(const Target& target, int32_t frames) {
    Log::Info("the thumb drags {} for {} frames", target.path, frames);
    // Goes halfway to a random place: from 100,100 towards 500,300 it ends at 300,200.
    Play::Drag(target.place, Lerp(target.place, Anywhere(), 0.5f), frames);
}

void Thumb::Type() {
    const char* text = nonsense[random.Int(0, std::size(nonsense))];
    Log::Info("the thumb types '{}'", text);
    Play::Type(text);
}

void Thumb::LeanOnKey() {
    // Three times in four a letter, otherwise one of the other keys.
    const int32_t key = random.Int(0, 4) > 0 ? letterKeys[random.Int(0, letterKeys.size())]
                                             : otherKeys[random.Int(0, std::size(otherKeys))];
    Log::Info("the thumb holds key {}", key);
    Input::ReportKeyDown(key);
    Play::Wait(random.Float(shortestTouch, 1));
    Input::ReportKeyUp(key);
    // Lets the game see the key go up before the next gesture.
    Play::Frame()();
}

} // namespace engine
