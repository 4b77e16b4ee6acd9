#pragma once

// What the player's fingers, mouse and keyboard do. Whoever learns of it reports it at any time: the window, or a test.
// Each frame then finds here what is new since the last one.

#include "engine/math/Math.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace engine {

struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended };

    int32_t id = 0;
    Phase phase = Phase::Began;
    // In pixels of the picture, from the lower left corner, and the way since the last frame.
    Vec2 position{};
    Vec2 movement{};
};

// A key that types something is called by it, in lower case: 'w', '7', ' '. These are the others.
struct Key {
    enum : int32_t {
        Backspace = 8,
        Tab = 9,
        Enter = 13,
        Escape = 27,
        Delete = 127,
        Left = 256,
        Right,
        Up,
        Down,
        Home,
        End,
        Shift,
        Ctrl,
        // The buttons of a captured mouse.
        MouseLeft,
        MouseRight
    };

    // As scripts and content files write it: "w", "space", "shift", "mouse-left".
    static std::optional<int32_t> Named(std::string_view name);
};

struct Stroke {
    enum class Kind { Down, Repeated, Up, Text };

    Kind kind = Kind::Down;
    int32_t key = 0;
    // What was typed, in UTF-8. Comes in strokes of its own.
    std::string text{};
};

class Input {
public:
    // The pressed mouse is a touch like any other.
    static constexpr int32_t Mouse = -1;
    static constexpr int32_t RightMouse = -2;
    // Rolling the wheel while the mouse is pressed moves a second finger away from it or towards it.
    static constexpr int32_t SecondFinger = -3;

    // In the order in which they began. Each begins, moves and ends in frames of its own, however quick it was.
    static std::span<const Touch> Touches();
    // Where the mouse is, pressed or not.
    static Vec2 MousePosition();
    // Notches; up and right are positive.
    static Vec2 Wheel();
    // In the order in which they came.
    static std::span<const Stroke> Strokes();
    static bool WentDown(int32_t key);
    static bool WentUp(int32_t key);
    static bool Held(int32_t key);

    // A captured mouse has no pointer and touches nothing: it travels without end, and its buttons are keys. Whoever
    // captures it also gives the player a way to free it.
    static bool MouseCaptured();
    static void CaptureMouse(bool captured);
    // Its way since the last frame, in pixels of the desktop; up and right are positive.
    static Vec2 MouseTravel();

    static void ReportPress(int32_t touch, Vec2 position);
    static void ReportMove(int32_t touch, Vec2 position);
    static void ReportRelease(int32_t touch);
    static void ReportWheel(Vec2 notches);
    static void ReportTravel(Vec2 way);
    // A key that is held already repeats itself.
    static void ReportKeyDown(int32_t key);
    static void ReportKeyUp(int32_t key);
    static void ReportText(std::string text);

private:
    friend class Loop;
    static void NextFrame();
};

} // namespace engine
