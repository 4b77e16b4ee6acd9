/*
 * Lets an object be dragged within its parent. A touch records the offset from object to finger,
 * and each drag puts the object at the finger less that offset. OnGrabbed and OnMoved then let the
 * derived class react.
 */
#include "hud/layout/DraggedWidget.h"

#include "engine/ui/Rectangle.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(DraggedWidget, UIComponent) {}

bool DraggedWidget::Init() {
    const Ref<UIDragEventListener> listener = UIDragEventListener::Get(&Object());
    listener->SetEvent(UIEventType::PointerDown, this, &DraggedWidget::OnPointerDown);
    listener->SetEvent(UIEventType::Drag, this, &DraggedWidget::OnDrag);
    return true;
}

void DraggedWidget::OnPointerDown(UIEvent* touch) {
    // With the object at (100, 50) and the finger at (110, 55), downPos is (10, 5); a drag to
    // (210, 55) puts the object at (200, 50).
    if (const std::optional<Vec3> finger = PlaceOf(*touch)) downPos = *finger - Object().LocalPosition();
    OnGrabbed();
}

void DraggedWidget::OnDrag(UIEvent* touch) {
    const std::optional<Vec3> finger = PlaceOf(*touch);
    if (!finger) return;
    Object().SetLocalPosition(*finger - downPos);
    // Called after the move, so an override may still correct the position.
    OnMoved();
}

std::optional<Vec3> DraggedWidget::PlaceOf(const UIEvent& touch) const {
    const Rectangle& parent = *Widget<Rectangle>(Object().Parent());
    const std::optional<Vec2> place = parent.ScreenToLocal(touch.m_eventData->position, touch.m_eventData->camera);
    if (!place) return std::nullopt;
    // A mouse can leave the window, and nobody could fetch back what it left out there.
    const Area room = parent.Local();
    return Vec3(glm::clamp(*place, Vec2(room.x, room.y), Vec2(room.x + room.width, room.y + room.height)), 0);
}

} // namespace varno
