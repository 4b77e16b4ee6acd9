/*
 * Keeps the size of a rectangle and the position of its object in step with the parent's
 * rectangle. The setters note the anchored position, change a value and hand both to Fit, which
 * works out the size and moves the object. A new size goes on to TellResized, which tells the UI
 * elements of the object and fits the child rectangles, so that a change runs down the tree until
 * sizes stay the same. DrivenRecord marks the rectangles that a layout decides about.
 */
#include "engine/ui/Rectangle.h"

#include "engine/object/Objects.h"
#include "engine/picture/Camera.h"
#include "engine/scene/ObjectReader.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

#include <cmath>

namespace engine {

DESCRIBE(Rectangle, Component) {
    fields("anchorMin", &Rectangle::AnchorMin, &Rectangle::SetAnchorMin);
    fields("anchorMax", &Rectangle::AnchorMax, &Rectangle::SetAnchorMax);
    fields("pivot", &Rectangle::Pivot, &Rectangle::SetPivot);
    fields("size", &Rectangle::SizeDelta, &Rectangle::SetSizeDelta);
    // After those that it is measured by.
    fields("at", &Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition);
}
static const ShortForm shortForm(classRectangle);

namespace {
// What a division by zero somewhere in a screen left behind must not spread over its neighbours.
Vec2 Sound(Vec2 value) { return {std::isfinite(value.x) ? value.x : 0, std::isfinite(value.y) ? value.y : 0}; }
} // namespace

Rectangle* Rectangle::Of(const GameObject& object) {
    static const Class* type = &Class::Of<Rectangle>();
    for (const auto& component : object.Components()) {
        // The last callbacks of a destroyed object still ask for it.
        if (&component->GetClass() == type && (!component->Doomed() || object.Doomed())) {
            return static_cast<Rectangle*>(component.get());
        }
    }
    return nullptr;
}

Rectangle* Rectangle::Above() const {
    const Ref<GameObject> parent = Object().Parent();
    return parent ? Of(*parent) : nullptr;
}

void Rectangle::SetAnchorMin(Vec2 to) { SetAnchors(to, anchorMax); }

void Rectangle::SetAnchorMax(Vec2 to) { SetAnchors(anchorMin, to); }

void Rectangle::SetAnchors(Vec2 min, Vec2 max) {
    // The anchored position is kept, so the object moves along with its anchors.
    const Vec2 offset = AnchoredPosition();
    anchorMin = Sound(min);
    anchorMax = Sound(max);
    Fit(offset);
}

void Rectangle::SetPivot(Vec2 to) {
    if (to == pivot) return;
    const Vec2 offset = AnchoredPosition();
    pivot = Sound(to);
    Fit(offset);
    // The size is the same, so Fit tells nobody. But the corners have shifted around the new
    // pivot, and the children are anchored to them.
    TellResized();
}

Vec2 Rectangle::AnchoredPosition() const {
    const Vec2 position = Object().LocalPosition();
    // Once something else has moved the object, the written position no longer holds and is
    // measured from the reference again.
    return position == placed ? anchored : position - reference;
}

void Rectangle::SetAnchoredPosition(Vec2 to) { Fit(Sound(to)); }

void Rectangle::SetSizeDelta(Vec2 to) {
    const Vec2 offset = AnchoredPosition();
    sizeDelta = Sound(to);
    Fit(offset);
}

// In a parent 200 wide, with anchors at 0 and 1, a width of 180 makes a size delta of -20.
void Rectangle::SetSize(Vec2 to) { SetSizeDelta(to - BetweenAnchors()); }

void Rectangle::TurnAlong(Vec2 direction) {
    Object().SetLocalEuler({0, 0, std::atan2(direction.y, direction.x) / DegreesToRadians});
}

Vec2 Rectangle::BetweenAnchors() const {
    const Rectangle* above = Above();
    return above ? above->size * (anchorMax - anchorMin) : Vec2(0);
}

// In a parent 200 wide with its pivot in the middle, the left edge is at -100. Anchors at 0 and 1
// and a pivot of 0.5 put the reference at -100 + 200 * 0.5 = 0, and a size delta of -20 makes the
// width 180. Without a parent rectangle the outer area is empty, so the size is the size delta.
void Rectangle::Fit(std::optional<Vec2> offset) {
    const Rectangle* above = Above();
    const Area outer = above ? above->Local() : Area();
    const Vec2 newSize = sizeDelta + outer.Size() * (anchorMax - anchorMin);
    reference = Vec2(outer.x, outer.y) + outer.Size() * (anchorMin + (anchorMax - anchorMin) * pivot);
    const Vec3 position = Object().LocalPosition();
    anchored = offset.value_or(Vec2(position) - reference);
    // Without an offset the object stays exactly where it is; adding the difference back to the
    // reference could shift it by a rounding error.
    placed = offset ? reference + anchored : Vec2(position);
    Object().SetLocalPosition({placed, position.z});
    // Children depend on this size and on the pivot, so they need nothing when the size is
    // unchanged. This also ends the recursion.
    if (newSize == size) return;
    size = newSize;
    TellResized();
}

void Rectangle::TellResized() {
    // A layout that resizes a rectangle comes to it in the same pass.
    if (Shown() && !Layout::Rebuilding()) Layout::MarkForRebuild(*this);
    // Whoever hears of it may add and move objects.
    const GameObject& object = Object();
    // Both loops go by index and ask for the count each time, because a callback that adds
    // something would invalidate an iterator.
    for (size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (!component.Shown() || !component.GetClass().IsA(Class::Of<UIElement>())) continue;
        Objects::Guard(&component, "OnResized", [&] { static_cast<UIElement&>(component).OnResized(); });
    }
    for (int32_t i = 0; i < object.ChildCount(); ++i) {
        // Each child keeps its anchored position; its own Fit goes further down if its size
        // changes.
        if (Rectangle* rectangle = Of(object.ChildAt(i))) rectangle->Fit(rectangle->AnchoredPosition());
    }
}

std::array<Vec3, 4> Rectangle::WorldCorners() const {
    const Area area = Local();
    return {Object().PointToWorld({area.x, area.y, 0}), Object().PointToWorld({area.x, area.Top(), 0}),
            Object().PointToWorld({area.Right(), area.Top(), 0}), Object().PointToWorld({area.Right(), area.y, 0})};
}

// Only one axis changes. Both anchors meet there, so the size delta is the size itself. With size
// 50, pivot 0.5 and distance 10, the offset is 10 + 25 = 35 from the left, or -10 - 25 = -35 from
// the right.
void Rectangle::SetInset(Edge edge, float distance, float across) {
    const bool vertical = edge == Edge::Top || edge == Edge::Bottom;
    const bool far = edge == Edge::Right || edge == Edge::Top;
    const int axis = vertical ? 1 : 0;
    Vec2 offset = AnchoredPosition();
    anchorMin[axis] = anchorMax[axis] = far ? 1 : 0;
    // Made finite before the offset is worked out from it.
    sizeDelta[axis] = std::isfinite(across) ? across : 0;
    offset[axis] = far ? -distance - sizeDelta[axis] * (1 - pivot[axis]) : distance + sizeDelta[axis] * pivot[axis];
    Fit(Sound(offset));
}

std::optional<Vec3> Rectangle::ScreenToWorld(Vec2 screenPoint, const Ref<Camera>& camera) const {
    const Line sight = camera ? camera->ScreenToRay(screenPoint) : Line{{screenPoint, 0}, engine::Forward};
    const Vec3 normal = Object().Forward();
    const float towards = glm::dot(sight.direction, normal);
    const float distance = glm::dot(Object().Position() - sight.origin, normal) / towards;
    // A line of sight along the plane divides by nearly zero; the infinity or NaN that may come of
    // it is caught here, after the division.
    if (std::abs(towards) < 1e-6f || !std::isfinite(distance)) return {};
    // Without a camera there is nothing behind the eye.
    if (camera && distance < 0) return {};
    return sight.origin + sight.direction * distance;
}

std::optional<Vec2> Rectangle::ScreenToLocal(Vec2 screenPoint, const Ref<Camera>& camera) const {
    const std::optional<Vec3> world = ScreenToWorld(screenPoint, camera);
    if (!world) return {};
    return Vec2(Object().PointToLocal(*world));
}

bool Rectangle::ContainsScreenPoint(Vec2 screenPoint, const Ref<Camera>& camera) const {
    const std::optional<Vec2> local = ScreenToLocal(screenPoint, camera);
    return local && Local().Contains(*local);
}

Vec2 Rectangle::WorldToScreen(Vec3 worldPoint, const Ref<Camera>& camera) {
    return camera ? camera->WorldToScreen(worldPoint) : worldPoint;
}

void Rectangle::OnCreated() { Fit(AnchoredPosition()); }

void Rectangle::OnShown() { OnTreeChanged(Object().Parent().Get()); }

void Rectangle::OnHidden() { OnTreeChanged(Object().Parent().Get()); }

void Rectangle::OnMoved(GameObject& object, bool keepsWorldPlace) {
    Rectangle* rectangle = Of(object);
    if (!rectangle) return;
    // Keeping the world place derives a new anchored position from where the object stands.
    // Otherwise the old one is carried over to the new parent; it is read before Fit replaces the
    // old reference.
    if (keepsWorldPlace)
        rectangle->Fit({});
    else
        rectangle->Fit(rectangle->AnchoredPosition());
}

void Rectangle::OnTreeChanged(GameObject* parent) {
    // Below an inactive parent nothing is shown, so there is nothing to rebuild.
    if (!parent || !parent->ActiveInTree()) return;
    if (Rectangle* rectangle = Of(*parent)) Layout::MarkForRebuild(*rectangle);
    Canvas::MarkTree(*parent);
}

void DrivenRecord::Add(Rectangle& rectangle, uint32_t properties) {
    rectangle.driven |= properties;
    rectangles.emplace_back(&rectangle);
}

void DrivenRecord::Clear() {
    for (const Ref<Rectangle>& rectangle : rectangles) {
        // A rectangle may have gone since it was added. One placed along both axes is listed
        // twice, which does no harm here.
        if (rectangle) rectangle->driven = 0;
    }
    rectangles.clear();
}

} // namespace engine
