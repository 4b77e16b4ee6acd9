/*
 * The scrollbar holds the scroll position: drag and wheel only change its value, and Place puts
 * the content where that value says.
 */
#include "core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Scrollbar.h"

namespace varno {
namespace {

// Shows a part of something higher than its object. The finger, the wheel and a scrollbar move it.
class ScrollView : public UIElement, public TakesDrag, public TakesWheel {
public:
    void OnFirstFrame() override {
        bar->changed.Add(this, [this](float) { Place(); });
        // Place needs the height of the content, so the layout has to be done before it.
        Layout::RebuildNow(*content);
        Place();
    }
    void OnDrag(PointerEvent& event) override { Move(event.movement.y / InCanvas()->Scale()); }
    void OnWheel(PointerEvent& event) override { Move(-40 * event.wheel.y); }

    Ref<Rectangle> content;
    Ref<Scrollbar> bar;

private:
    // At least 1, because Move divides by it.
    float Hidden() const { return std::max(1.0f, content->Height() - Rect().Height()); }
    void Move(float up) { bar->SetValue(bar->Value() - up / Hidden()); }
    void Place() {
        bar->SetSize(Rect().Height() / content->Height());
        // With content 1000 high in a view of 400, 600 are hidden: value 1 gives 0, value 0.5
        // gives 300 and value 0 gives 600.
        content->SetAnchoredPosition({0, (1 - bar->Value()) * Hidden()});
    }
};
DESCRIBE(ScrollView, UIElement) {
    fields("content", &ScrollView::content);
    fields("bar", &ScrollView::bar);
}

} // namespace
} // namespace varno
