#include "ui/window/WaitingPanel.h"

#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "ui/window/WaitingWidget.h"

#include <algorithm>

namespace varno {

DESCRIBE(WaitingPanel, UIComponent) {}

void WaitingPanel::TryOpen(WaitingID id) {
    const Ref<WaitingPanel> panel = CreateWindow();
    if (!panel || std::ranges::find(panel->waitingStack, id) != panel->waitingStack.end()) return;
    panel->waitingStack.push_back(id);
    panel->SetActive(true);
}

void WaitingPanel::TryClose(WaitingID id) {
    const Ref<WaitingPanel> panel = CreateWindow();
    if (panel && std::erase(panel->waitingStack, id) && panel->waitingStack.empty()) panel->SetActive(false);
}

void WaitingPanel::ForceOpen() { SetActiveSafely(CreateWindow(), true); }

void WaitingPanel::ForceClose() {
    const Ref<WaitingPanel> panel = CreateWindow();
    if (!panel) return;
    panel->waitingStack.clear();
    panel->SetActive(false);
}

bool WaitingPanel::Init() {
    AddWidget<WaitingWidget>(EWidget::ChrysanthemumRoot)->StartRotate();
    waitingStack.reserve(static_cast<size_t>(WaitingID::Count));
    SetActive(false);
    return true;
}

void WaitingPanel::SetActive(bool isActive) {
    if (isActive) appearTime = 0;
    UIComponent::SetActive(isActive);
}

void WaitingPanel::OnFrame() {
    appearTime += Time::Delta();
    if (appearTime > totalWaitInterval) ForceClose();
}

} // namespace varno
