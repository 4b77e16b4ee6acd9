/*
 * Turns reports about touches, mouse and keys into a state that holds still for a frame. The
 * Report functions only add to a queue. NextFrame clears what lasts one frame, then hands the
 * queue to State::Take in order until it is empty or a report has to wait; all behind that one
 * wait too, so events keep their order. The queries read what the last NextFrame left. There is no
 * lock, so reports, queries and NextFrame must not run at the same time.
 */
#include "engine/platform/Input.h"

#include "engine/platform/Screen.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {

namespace {

struct Report {
    enum class Kind { Press, Move, Release, Wheel, Travel, KeyDown, KeyUp, Text };
    Kind kind;
    int32_t id = 0; // of the touch, or the key
    Vec2 vector{};
    std::string text{};
};

struct State {
    std::vector<Report> reports;
    std::vector<Touch> touches;
    std::vector<Stroke> strokes;
    // Outlasts the frame, unlike the strokes, and holds a key once at most.
    std::vector<int32_t> held;
    Vec2 mouse{};
    Vec2 wheel{};
    Vec2 travel{};
    bool captured = false;

    // False when it has to wait for the next frame.
    bool Take(Report& report) {
        switch (report.kind) {
        case Report::Kind::Press:
        case Report::Kind::Move:
        case Report::Kind::Release:
            return TakeTouch(report);
        case Report::Kind::Wheel:
            // A report that has to wait comes back whole in the next frame, so the wheel may only
            // be added once the pinch was taken.
            if (!Pinch(report.vector.y)) return false;
            wheel += report.vector;
            return true;
        case Report::Kind::Travel:
            // What counts is whether the mouse is captured when NextFrame takes the report, not
            // when it came in.
            if (captured) travel += report.vector;
            return true;
        case Report::Kind::KeyDown:
            // A key that is down already only repeats, so WentDown is true for the first report
            // alone.
            if (std::ranges::find(held, report.id) != held.end()) {
                strokes.push_back({Stroke::Kind::Repeated, report.id});
            } else {
                held.push_back(report.id);
                strokes.push_back({Stroke::Kind::Down, report.id});
            }
            return true;
        case Report::Kind::KeyUp:
            // A key that isn't held leaves no stroke when it is let go.
            if (std::erase(held, report.id)) strokes.push_back({Stroke::Kind::Up, report.id});
            return true;
        case Report::Kind::Text:
            strokes.push_back({Stroke::Kind::Text, 0, std::move(report.text)});
            return true;
        }
        return true;
    }

    // A press of a touch that is known already counts as a move. A move of an unknown one, such as
    // the mouse with no button down, starts no touch; it only updates the mouse's position.
    bool TakeTouch(const Report& report) {
        const auto touch = std::ranges::find(touches, report.id, &Touch::id);
        const bool known = touch != touches.end();
        // One change a frame, or a quick tap would never be seen.
        if (known && (touch->phase == Touch::Phase::Began || touch->phase == Touch::Phase::Ended)) return false;
        if (report.kind == Report::Kind::Release) {
            // The second finger goes along with the mouse. If it began in this very frame it can't
            // end yet, and the mouse's release waits with it.
            if (report.id == Input::Mouse && !TakeTouch({Report::Kind::Release, Input::SecondFinger})) return false;
            if (known) touch->phase = Touch::Phase::Ended;
            return true;
        }
        if (report.id == Input::Mouse) mouse = report.vector;
        if (known) {
            touch->phase = Touch::Phase::Moved;
            // Several moves in one frame add up: from 10 to 12 to 17 makes a movement of 7.
            touch->movement += report.vector - touch->position;
            touch->position = report.vector;
        } else if (report.kind == Report::Kind::Press) {
            touches.push_back({report.id, Touch::Phase::Began, report.vector});
        }
        return true;
    }

    // While the mouse is pressed, the wheel plays a second finger. The first report only sets it
    // down beside the mouse; later ones move it away or closer. Without a press there is nothing
    // to pinch, and the wheel just counts as a wheel.
    bool Pinch(float notches) {
        const auto first = std::ranges::find(touches, Input::Mouse, &Touch::id);
        if (first == touches.end() || first->phase == Touch::Phase::Ended) return true;
        const auto width = static_cast<float>(TheScreen().size.width);
        const auto second = std::ranges::find(touches, Input::SecondFinger, &Touch::id);
        if (second == touches.end()) {
            // On the side with more room: with a width of 800, a mouse at 300 puts the finger at
            // 500, and one at 500 puts it at 300.
            const float away = mouse.x < width / 2 ? width / 4 : -width / 4;
            return TakeTouch({Report::Kind::Press, Input::SecondFinger, mouse + Vec2(away, 0)});
        }
        const float away = second->position.x - mouse.x;
        // With a width of 800 and 200 between the two, one notch makes 240 and one back makes 160.
        // The least distance of 1 keeps the notches from carrying the finger past the mouse, and
        // copysign keeps it on its side.
        const float further = std::max(1.0f, std::abs(away) + notches * width / 20);
        return TakeTouch({Report::Kind::Move, Input::SecondFinger, mouse + Vec2(std::copysign(further, away), 0)});
    }
};

State& Now() {
    static auto* state = new State;
    return *state;
}

// Keys don't wait as touches do: down and up within one frame make both WentDown and WentUp true,
// while Held is false.
bool Struck(Stroke::Kind kind, int32_t key) {
    return std::ranges::any_of(Now().strokes, [&](const Stroke& each) { return each.kind == kind && each.key == key; });
}

} // namespace

std::optional<int32_t> Key::Named(std::string_view name) {
    static constexpr std::pair<std::string_view, int32_t> named[] = {
        {"space", ' '},
        {"backspace", Backspace},
        {"tab", Tab},
        {"enter", Enter},
        {"escape", Escape},
        {"delete", Delete},
        {"left", Left},
        {"right", Right},
        {"up", Up},
        {"down", Down},
        {"home", Home},
        {"end", End},
        {"shift", Shift},
        {"ctrl", Ctrl},
        {"mouse-left", MouseLeft},
        {"mouse-right", MouseRight},
    };
    for (const auto& [itsName, key] : named) {
        if (name == itsName) return key;
    }
    // Any other single character is its own key, but capitals are turned down: "a" gives a key,
    // "A" none.
    if (name.size() == 1 && (name[0] < 'A' || name[0] > 'Z')) return name[0];
    return {};
}

// The span looks into the state itself, so it is good only until the next NextFrame.
std::span<const Touch> Input::Touches() { return Now().touches; }
Vec2 Input::MousePosition() { return Now().mouse; }
Vec2 Input::Wheel() { return Now().wheel; }
std::span<const Stroke> Input::Strokes() { return Now().strokes; }

bool Input::WentDown(int32_t key) { return Struck(Stroke::Kind::Down, key); }
bool Input::WentUp(int32_t key) { return Struck(Stroke::Kind::Up, key); }
bool Input::Held(int32_t key) { return std::ranges::find(Now().held, key) != Now().held.end(); }

bool Input::MouseCaptured() { return Now().captured; }
Vec2 Input::MouseTravel() { return Now().travel; }

void Input::CaptureMouse(bool captured) { Now().captured = captured; }

void Input::ReportPress(int32_t touch, Vec2 position) {
    Now().reports.push_back({Report::Kind::Press, touch, position});
}
void Input::ReportMove(int32_t touch, Vec2 position) { Now().reports.push_back({Report::Kind::Move, touch, position}); }
void Input::ReportRelease(int32_t touch) { Now().reports.push_back({Report::Kind::Release, touch}); }
void Input::ReportWheel(Vec2 notches) { Now().reports.push_back({Report::Kind::Wheel, 0, notches}); }
void Input::ReportTravel(Vec2 way) { Now().reports.push_back({Report::Kind::Travel, 0, way}); }
void Input::ReportKeyDown(int32_t key) { Now().reports.push_back({Report::Kind::KeyDown, key}); }
void Input::ReportKeyUp(int32_t key) { Now().reports.push_back({Report::Kind::KeyUp, key}); }
void Input::ReportText(std::string text) {
    Now().reports.push_back({.kind = Report::Kind::Text, .text = std::move(text)});
}

// A tap whose press and release are queued together shows as Began in one frame, as Ended in the
// next, and is gone in the third.
void Input::NextFrame() {
    State& now = Now();
    std::erase_if(now.touches, [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; });
    for (Touch& touch : now.touches) {
        // Has to come before the queue is worked through, because TakeTouch makes reports wait for
        // a touch that is still Began.
        touch.phase = Touch::Phase::Stationary;
        touch.movement = Vec2(0);
    }
    now.wheel = now.travel = Vec2(0);
    now.strokes.clear();

    auto next = now.reports.begin();
    while (next != now.reports.end() && now.Take(*next)) ++next;
    // Takes away only what was taken; a report that had to wait is the first one tried next time.
    now.reports.erase(now.reports.begin(), next);
}

} // namespace engine
