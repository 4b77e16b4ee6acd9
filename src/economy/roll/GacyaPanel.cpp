/*
 * Holds the chests and the ring in one window that starts hidden. It passes nothing between them:
 * they change places through the events that they broadcast, and the panel itself handles only its
 * return button.
 */
#include "economy/roll/GacyaPanel.h"

#include "economy/roll/GacyaEventWidget.h"
#include "economy/roll/GacyaRollWidget.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/Screens.h"

namespace varno {

DESCRIBE(GacyaPanel, UIComponent) {}

void GacyaPanel::OpenPanel() {
    if (const Ref<GacyaPanel> panel = OpenScreen<GacyaPanel>()) panel->SetPanelType(PanelType::SecondaryPanel);
}

bool GacyaPanel::Init() {
    AddWidget<GacyaEventWidget>(EWidget::EventWidget);
    AddWidget<GacyaRollWidget>(EWidget::RoolWidget);
    OnClick(EWidget::ReturnBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
    return true;
}

} // namespace varno
