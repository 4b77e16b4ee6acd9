/*
 * Describes the wishes under a name for each axis, and asks for a new layout when the element is
 * shown or hidden, because Layout::WishOf hears only shown elements.
 */
#include "engine/ui/LayoutElement.h"

namespace engine {

DESCRIBE(LayoutElement, UIElement) {
    fields("ignoresLayout", &LayoutElement::IgnoresLayout, &LayoutElement::SetIgnoresLayout);
    fields("minWidth", &LayoutElement::MinWidth, &LayoutElement::SetMinWidth);
    fields("minHeight", &LayoutElement::MinHeight, &LayoutElement::SetMinHeight);
    fields("preferredWidth", &LayoutElement::PreferredWidth, &LayoutElement::SetPreferredWidth);
    fields("preferredHeight", &LayoutElement::PreferredHeight, &LayoutElement::SetPreferredHeight);
    fields("flexibleWidth", &LayoutElement::FlexibleWidth, &LayoutElement::SetFlexibleWidth);
    fields("flexibleHeight", &LayoutElement::FlexibleHeight, &LayoutElement::SetFlexibleHeight);
}

void LayoutElement::OnShown() { Layout::MarkForRebuild(Rect()); }

// From here on the object's other elements decide its size again.
void LayoutElement::OnHidden() { Layout::MarkForRebuild(Rect()); }

} // namespace engine
