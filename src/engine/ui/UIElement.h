#pragma once

// The base of all that lives on a rectangle: graphics, layouts, controls. It hears when the rectangle changes size, and
// takes part in the layout: first everybody measures how large they would like to be, then those who lay out others
// place them, for widths and then again for heights.

#include "engine/ui/Rectangle.h"

namespace engine {

class Canvas;

// How large something would like to be along one axis. Below 0 it does not say. What is left over in a group goes to
// its children in proportion to their flexible sizes.
struct SizeWish {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1;
};

class UIElement : public Component {
public:
    // The object's rectangle. An object without one gets one.
    Rectangle& Rect() const;
    // The innermost canvas that it lies in.
    Ref<Canvas> InCanvas() const;

    // The rectangle has another size or pivot.
    virtual void OnResized() {}

    // Layout, one axis after the other. What lies below has been measured already.
    virtual void OnMeasure(Axis axis) {}
    virtual SizeWish Wish(Axis axis) const { return {}; }
    // What lies above has been placed already: the rectangle's size along the axis holds.
    virtual void OnPlace(Axis axis) {}
    // Who overrides OnPlace says what for. A child's new wish concerns all above it that place children.
    virtual bool PlacesChildren() const { return false; }
    virtual bool SizesItself() const { return false; }

    // Around the next layout, for those who asked with Layout::CallAround.
    virtual void OnBeforeLayout() {}
    virtual void OnAfterLayout() {}
};

} // namespace engine
