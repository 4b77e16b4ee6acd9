/*
 * Gathers the children that a layout will place, and gives the derived groups the arithmetic of
 * padding and alignment. The horizontal measure fills the list, and the vertical one and both
 * placings read it, so a layout must begin with the horizontal axis. PlaceChild records each child
 * it places as driven, until the next horizontal measure or until the group is hidden.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/LayoutElement.h"

namespace engine {

void FieldValue<Padding>::Read(const Value& from, Padding& to, References&) {
    const std::vector<Value>& sides = from.AsList();
    if (sides.size() != 4) from.Fail("padding is written [left, right, top, bottom]");
    int32_t* const values[] = {&to.left, &to.right, &to.top, &to.bottom};
    for (size_t i = 0; i < 4; ++i) *values[i] = static_cast<int32_t>(sides[i].AsInteger(-100'000, 100'000));
}

DESCRIBE(LayoutGroup, UIElement) {
    fields("padding", &LayoutGroup::Padding, &LayoutGroup::SetPadding);
    fields("childAlignment", &LayoutGroup::ChildAlignment, &LayoutGroup::SetChildAlignment);
}

void LayoutGroup::OnShown() { Layout::MarkForRebuild(Rect()); }

void LayoutGroup::OnHidden() {
    driven.Clear();
    Layout::MarkForRebuild(Rect());
}

void LayoutGroup::MarkForRebuild() {
    // A layout that changes a group comes to it in the same pass.
    if (Shown() && !Layout::Rebuilding()) Layout::MarkForRebuild(Rect());
}

void LayoutGroup::OnMeasure(Axis axis) {
    if (axis == Axis::Vertical) return;
    // Lets go of the former children first, so that one that has since left the layout no longer
    // counts as driven.
    driven.Clear();
    laidOut.clear();
    laidOutIn = Layout::Number();
    for (GameObject* child : Object().Children()) {
        Rectangle* rectangle = Rectangle::Of(*child);
        if (!rectangle || !child->ActiveInTree()) continue;
        const Ref<LayoutElement> element = child->Get<LayoutElement>();
        // Only a shown element can take its child out of the layout.
        if (element && element->Shown() && element->IgnoresLayout()) continue;
        laidOut.push_back(rectangle);
    }
}

std::span<Rectangle* const> LayoutGroup::LaidOut() const {
    // A list from an earlier layout may hold rectangles that are gone by now, so it counts as
    // empty.
    if (laidOutIn != Layout::Number()) return {};
    return laidOut;
}

float LayoutGroup::PaddingAlong(Axis axis) const {
    return static_cast<float>(axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom);
}

float LayoutGroup::StartOffset(Axis axis, float contentSize) const {
    const bool horizontal = axis == Axis::Horizontal;
    // Width 100, padding 10 and 10, content 40: the surplus is 40, so centred content begins at 10
    // + 20 = 30. Content that is too large makes the surplus negative and, centred, overhangs on
    // both sides.
    const float surplus = (horizontal ? Rect().Width() : Rect().Height()) - contentSize - PaddingAlong(axis);
    return static_cast<float>(horizontal ? padding.left : padding.top) +
           surplus * AlignedFraction(childAlignment, axis);
}

void LayoutGroup::PlaceChild(Rectangle& child, Axis axis, float offset, float size) {
    driven.Add(child, DrivenPosition | DrivenAnchors | DrivenSize);
    child.SetInset(axis == Axis::Horizontal ? Edge::Left : Edge::Top, offset, size);
}

} // namespace engine
