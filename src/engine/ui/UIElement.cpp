#include "engine/ui/UIElement.h"

#include "engine/ui/Canvas.h"

namespace engine {

DESCRIBE(UIElement, Component) {}

Rectangle& UIElement::Rect() const {
    if (Rectangle* rectangle = Rectangle::Of(Object())) return *rectangle;
    return Object().Add<Rectangle>();
}

Ref<Canvas> UIElement::InCanvas() const { return Object().GetAbove<Canvas>(); }

} // namespace engine
