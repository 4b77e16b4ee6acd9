#include "engine/ui/control/HandleControl.h"

namespace engine {

DESCRIBE(HandleControl, Control) { HandleControl::Describe(fields); }

void HandleControl::Describe(Fields<HandleControl>& fields) {
    fields("handle", &HandleControl::handle);
    fields("direction", &HandleControl::direction);
}

std::optional<float> HandleControl::Along(const PointerEvent& event) const {
    const Ref<Rectangle> line = handle ? handle->Parent() : Ref<Rectangle>(&Rect());
    const std::optional<Vec2> point = line ? line->ScreenToLocal(event.position, event.camera) : std::nullopt;
    if (!point) return {};
    const Area area = line->Local();
    const float along = Horizontal() ? (point->x - area.x) / area.width : (point->y - area.y) / area.height;
    return Reversed() ? 1 - along : along;
}

void HandleControl::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    event.waitsForDrag = false;
    const std::optional<float> along = Along(event);
    if (!along) return;
    const bool held = handle && handle->ContainsScreenPoint(event.position, event.camera);
    grip = held ? *along - Way() * (1 - Covered()) : Covered() / 2;
    if (!held) OnDrag(event);
}

void HandleControl::OnDrag(PointerEvent& event) {
    const std::optional<float> along = Along(event);
    if (along && Covered() < 1) SetWay(Clamp01((*along - grip) / (1 - Covered())));
}

void HandleControl::Show() {
    const float begin = Way() * (1 - Covered());
    if (handle) Stretch(*handle, begin, begin + Covered());
}

void HandleControl::Stretch(Rectangle& rectangle, float from, float to) const {
    const size_t axis = Horizontal() ? 0 : 1;
    Vec2 min = rectangle.AnchorMin(), max = rectangle.AnchorMax();
    min[axis] = Reversed() ? 1 - to : from;
    max[axis] = Reversed() ? 1 - from : to;
    rectangle.SetAnchors(min, max);
}

} // namespace engine
