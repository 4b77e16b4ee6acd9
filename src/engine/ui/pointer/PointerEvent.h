#pragma once

// What a finger does to objects, and the interfaces of components that want to know. The pressed mouse is a finger.
//
// The foremost graphic under the finger is touched. From there up the tree, the first object that takes a kind of
// event gets it, and nobody above: with a press on a cell of a list, the cell takes press and click, and the list
// around it is dragged. What began with an object also ends with it, wherever the finger is by then. All components
// of the object that take the event are told.
//
// Thumbs touch twice without wanting to, and by then something else may lie there, or the same button means something
// else. So where somebody has just tapped, a thing is clicked only once it has lain there, unclicked, for its own pause
// (see Control.h) or that of what he clicked there before, whichever is longer. What is new waits for 3 s as long as he
// taps on, for he does not read it, unless both pauses are short. What is held obeys at once.

#include "engine/math/Math.h"
#include "engine/picture/Camera.h"

namespace engine {

// Lives as long as the touch: keep a copy of what is needed later.
struct PointerEvent {
    enum class Button { Left, Right };

    int32_t touch = 0; // as in Input::Touches
    Button button = Button::Left;
    // In pixels of the picture, from the lower left corner; where it is, since the last frame, and where it began.
    Vec2 position{};
    Vec2 movement{};
    Vec2 pressPosition{};
    // In notches; up and right are positive.
    Vec2 wheel{};
    // Of the canvas that was touched first. None for a canvas that lies on the screen itself.
    Ref<Camera> camera;
    // A drag begins where a tap would end. Who takes the press may switch this off, to be dragged by any movement.
    bool waitsForDrag = true;
    // What ends here was not ended by the player: the object is no longer shown, or the finger drags another one now.
    // No click comes of it.
    bool interrupted = false;

    // A tap wobbles, but less than this.
    static constexpr float tapRadius = 15;
    bool WithinTap() const {
        const Vec2 way = position - pressPosition;
        return glm::dot(way, way) < tapRadius * tapRadius;
    }
};

// Each press is followed by one release, also when the object is hidden or destroyed meanwhile: then just before its
// OnHidden, and interrupted.
class TakesPress {
public:
    virtual void OnPointerDown(PointerEvent& event) {}
    virtual void OnPointerUp(PointerEvent& event) {}
    // Like a stick or a trigger.
    virtual bool IsHeld() const { return true; }

protected:
    ~TakesPress() = default;
};

// After the release, when the finger stayed within a tap and no other canvas has come in between.
class TakesClick {
public:
    virtual void OnPointerClick(PointerEvent& event) = 0;

protected:
    ~TakesClick() = default;
};

// Finger down, on the object or on what it carries.
class TakesEntry {
public:
    virtual void OnPointerEnter(PointerEvent& event) {}
    virtual void OnPointerExit(PointerEvent& event) {}

protected:
    ~TakesEntry() = default;
};

class TakesDrag {
public:
    // Pressed: it may be dragged from now on.
    virtual void OnPotentialDrag(PointerEvent& event) {}
    virtual void OnDragBegin(PointerEvent& event) {}
    // For every movement, the one that began it too.
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnDragEnd(PointerEvent& event) {}

protected:
    ~TakesDrag() = default;
};

// Where the mouse is, pressed or not.
class TakesWheel {
public:
    virtual void OnWheel(PointerEvent& event) = 0;

protected:
    ~TakesWheel() = default;
};

} // namespace engine
