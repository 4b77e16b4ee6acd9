#pragma once

// The base of controls with a handle that the player moves along a line: sliders and scrollbars.

#include "engine/base/Delegate.h"
#include "engine/ui/control/Control.h"

namespace engine {

class HandleControl : public Control, public TakesDrag {
public:
    enum class Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

    // Moves from end to end of its parent. A press beside it fetches it.
    Ref<Rectangle> handle;
    Direction direction = Direction::LeftToRight;

    bool IsHeld() const override { return true; }
    void OnCreated() override { Show(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

    static void Describe(Fields<HandleControl>& fields);

protected:
    // How far along the line it is, from 0 to 1.
    virtual float Way() const = 0;
    virtual void SetWay(float to) = 0;
    // The part of the line that the handle covers. 0 leaves it its own size.
    virtual float Covered() const { return 0; }

    // Brings the picture in line with the value.
    virtual void Show();
    // Makes something reach over this part of its parent, counted in the control's direction.
    void Stretch(Rectangle& rectangle, float from, float to) const;

private:
    // Where the finger is along the line. None when it can't be told.
    std::optional<float> Along(const PointerEvent& event) const;
    bool Horizontal() const { return direction == Direction::LeftToRight || direction == Direction::RightToLeft; }
    bool Reversed() const { return direction == Direction::RightToLeft || direction == Direction::TopToBottom; }

    // From the beginning of the handle to the finger that holds it.
    float grip = 0;
};

} // namespace engine
