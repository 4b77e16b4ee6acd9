/*
 * Keeps the viewport of a camera on the rectangle of a UI element in every late frame, and turns a
 * model by the sideways movement of a drag.
 */
#include "core/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace varno {
namespace {

// Its rectangle is the window of a second camera. The finger turns the model that stands there.
class ModelView : public UIElement, public TakesPress, public TakesDrag {
public:
    void OnLateFrame() override {
        const std::array<Vec3, 4> corners = Rect().WorldCorners();
        const Vec2 screen(TheScreen().size.width, TheScreen().size.height);
        const Vec2 low = Rectangle::WorldToScreen(corners[0], InCanvas()->Camera()) / screen;
        const Vec2 high = Rectangle::WorldToScreen(corners[2], InCanvas()->Camera()) / screen;
        // Shares of the screen, not pixels: on 1920 x 1080 a rectangle from (480, 270) to (960,
        // 810) gives {0.25, 0.25, 0.25, 0.5}.
        camera->viewport = {low.x, low.y, high.x - low.x, high.y - low.y};
    }
    void OnPointerDown(PointerEvent& event) override { event.waitsForDrag = false; }
    // Negated, so a movement towards positive x gives a negative yaw.
    void OnDrag(PointerEvent& event) override { model->Turn({0, -event.movement.x, 0}); }

    Ref<Camera> camera;
    Ref<GameObject> model;
};
DESCRIBE(ModelView, UIElement) {
    fields("camera", &ModelView::camera);
    fields("model", &ModelView::model);
}

} // namespace
} // namespace varno
