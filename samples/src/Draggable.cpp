/*
 * Moves a UI element along with the pointer that drags it.
 */
#include "core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace varno {
namespace {

// Goes wherever a finger takes it.
class Draggable : public UIElement, public TakesPress, public TakesDrag {
public:
    void OnPointerDown(PointerEvent& event) override { event.waitsForDrag = false; }
    void OnDrag(PointerEvent& event) override {
        // Pointer movement is converted to canvas units: at a scale of 2, a movement of 10 shifts
        // the element by 5, which keeps it under the finger.
        Rect().SetAnchoredPosition(Rect().AnchoredPosition() + event.movement / InCanvas()->Scale());
    }
};
DESCRIBE(Draggable, UIElement) {}

} // namespace
} // namespace varno
