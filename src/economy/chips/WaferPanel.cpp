/*
 * Moves the screens of the window between the front, which is cachedWidget, and the stack of those
 * behind it. Open starts a visit, and OnOpen picks the first screen. After that the screens
 * announce themselves by event and OnTopWidgetChanged puts them in front. One that is already
 * covered is uncovered instead of pushed again, so the stack holds no screen twice. The return
 * button takes one screen off at a time.
 */
#include "economy/chips/WaferPanel.h"

#include "economy/chips/compose/WaferComposePanel.h"
#include "economy/chips/equip/WaferEquipPanel.h"
#include "economy/chips/equip/WaferRenamePageDialog.h"
#include "economy/chips/gacha/WaferGacyaGainDialog.h"
#include "economy/chips/gacha/WaferGacyaHandleWidget.h"
#include "economy/chips/gacha/WaferGacyaSelectWidget.h"
#include "economy/chips/tips/WaferTipWidget.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/Screens.h"

#include <algorithm>

namespace varno {

DESCRIBE(WaferPanel, UIComponent) {}

void WaferPanel::Open(varno::PanelType type, bool toEquip, const Shared<WaferTitanInfo>& titan) {
    if (!titan) return;
    // The window comes first, then the event that picks the screen, and last the titan, which the
    // equip screen puts into its context.
    OpenScreen<WaferPanel>()->SetPanelType(type);
    EventManager::instance().BroadCast(EventID::WaferPanel_Open, toEquip);
    EventManager::instance().BroadCast(EventID::WaferEquip_EditTitan_Changed, titan);
}

bool WaferPanel::Init() {
    equipPanel = AddWidget<WaferEquipPanel>(EWidget::EquipRoot);
    gacyaSelectPanel = AddWidget<WaferGacyaSelectWidget>(EWidget::GacyaRoot);
    AddWidget<WaferGacyaHandleWidget>(EWidget::GacyaHandleRoot);
    AddWidget<WaferComposePanel>(EWidget::ComposeRoot);
    renameDialog = AddWidget<WaferRenamePageDialog>(EWidget::RenameDialog);
    AddWidget<WaferGacyaGainDialog>(EWidget::GainDialog);
    tip = AddWidget<WaferTipWidget>(EWidget::WaferTip);
    OnClick(EWidget::ReturnBtn, &WaferPanel::OnReturnClicked);
    return true;
}

void WaferPanel::RegisterListener() {
    Listen(EventID::WaferPanel_Open, &WaferPanel::OnOpen);
    Listen(EventID::WaferPanel_TopWidget_Changed, &WaferPanel::OnTopWidgetChanged);
}

// The lobby may take the window away at any time, and need not bring it back.
void WaferPanel::SetActive(bool isActive) {
    if (!isActive) {
        // The dialog and the tip are never on the stack, so neither OnOpen nor the return button
        // would hide them.
        renameDialog->SetActive(false);
        tip->SetActive(false);
    }
    UIComponent::SetActive(isActive);
}

void WaferPanel::OnOpen(bool toEquip) {
    // What is left of a visit that did not end by the return button.
    SetActiveSafely(cachedWidget, false);
    widgetStack.clear();

    cachedWidget = toEquip ? Ref<UIComponent>(equipPanel) : gacyaSelectPanel;
    cachedWidget->SetActive(true);
}

void WaferPanel::OnTopWidgetChanged(const Ref<UIComponent>& widget) {
    // A screen may announce itself while it is in front. Without this check it would be pushed as
    // covered by itself.
    if (widget == cachedWidget) return;
    if (const auto covered = std::ranges::find(widgetStack, widget); covered != widgetStack.end()) {
        // With A and B on the stack and C in front, a call for A erases both entries and hides C.
        // A is then in front of an empty stack, and the next return leaves the window.
        widgetStack.erase(covered, widgetStack.end());
        SetActiveSafely(cachedWidget, false);
    } else if (cachedWidget) {
        cachedWidget->OnPushed();
        widgetStack.push_back(cachedWidget);
    }
    cachedWidget = widget;
    cachedWidget->SetActive(true);
}

void WaferPanel::OnReturnClicked() {
    SetActiveSafely(std::exchange(cachedWidget, nullptr), false);
    // cachedWidget stays null here until OnOpen sets it for the next visit.
    if (widgetStack.empty()) return ReturnPanelContainer::ReturnAndHide(*this);
    cachedWidget = widgetStack.back();
    widgetStack.pop_back();
    // The screen was covered by OnPushed and not by SetActive, so OnPoped is what brings it back.
    cachedWidget->OnPoped();
}

} // namespace varno
