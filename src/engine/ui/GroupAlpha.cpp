/*
 * Marks the object's whole tree with Canvas when the alpha changes while shown, and when the
 * element appears or goes; an equal alpha does nothing.
 */
#include "engine/ui/GroupAlpha.h"

#include "engine/ui/Canvas.h"

namespace engine {

DESCRIBE(GroupAlpha, UIElement) {
    fields("alpha", &GroupAlpha::Alpha, &GroupAlpha::SetAlpha);
    fields("touchable", &GroupAlpha::touchable);
}

void GroupAlpha::SetAlpha(float to) {
    if (to == alpha) return;
    alpha = to;
    if (Shown()) Canvas::MarkTree(Object());
}

void GroupAlpha::OnShown() { Canvas::MarkTree(Object()); }

void GroupAlpha::OnHidden() { Canvas::MarkTree(Object()); }

} // namespace engine
