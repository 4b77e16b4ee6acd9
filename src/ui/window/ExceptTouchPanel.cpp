#include "ui/window/ExceptTouchPanel.h"

namespace varno {

DESCRIBE(ExceptTouchPanel, UIComponent) {}

bool ExceptTouchPanel::Init() {
    touchArea = Widget<UIExceptTouchArea>(EWidget::TouchArea);
    SetActive(false);
    return true;
}

Ref<ExceptTouchPanel> ExceptTouchPanel::ShowWindow() {
    const Ref<ExceptTouchPanel> panel = CreateWindow();
    SetActiveSafely(panel, true);
    return panel;
}

Ref<ExceptTouchPanel> ExceptTouchPanel::HideWindow() {
    const Ref<ExceptTouchPanel> panel = CreateWindow();
    SetActiveSafely(panel, false);
    return panel;
}

void ExceptTouchPanel::Show(std::vector<Ref<Rectangle>> transList, const Callback<>& OnTouched) {
    const Ref<ExceptTouchPanel> panel = ShowWindow();
    if (!panel) return;
    panel->touchArea->exceptList = std::move(transList);
    panel->touchArea->OnTouched = OnTouched;
    panel->touchArea->Object().SetActive(true);
}

void ExceptTouchPanel::Hide() {
    const Ref<ExceptTouchPanel> panel = HideWindow();
    if (!panel) return;
    panel->touchArea->OnTouched = {};
    panel->touchArea->Object().SetActive(false);
}

} // namespace varno
