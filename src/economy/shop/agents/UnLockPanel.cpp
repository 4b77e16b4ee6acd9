/*
 * Shows one agent or titan on a stage, opened by an event that carries the rid. OpenPanel keeps
 * the rid in idTemp; the equip button asks for the switch with it and then closes the panel as the
 * confirm button does.
 */
#include "economy/shop/agents/UnLockPanel.h"

#include "data/StaticDataManager.h"
#include "economy/showroom/ModelStage.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/LoadoutRequests.h"

namespace varno {

DESCRIBE(UnLockPanel, UIComponent) {}

void UnLockPanel::SetUIObject() {
    stage = AddWidget<ModelStage>(EWidget::OBJ);
    OnClick(EWidget::BtnConfirm, &UnLockPanel::ClickConfirm);
    OnClick(EWidget::BtnEquip, &UnLockPanel::ClickEquip);
    SetActive(false);
}

void UnLockPanel::RegisterListener() { Listen(openedBy, &UnLockPanel::OpenPanel); }

void UnLockPanel::OpenPanel(int32_t rid) {
    constexpr float titanScale = 0.25f;
    // An event that comes while the panel is open just replaces the one shown.
    if (!IsActive()) SetPanelType(PanelType::FullScreenPanel);
    idTemp = rid;
    // A rid that the agent table does not know is shown at a scale of 0.25.
    stage->Show(stage->LookOf(rid), StaticDataManager::instance().getAgent(rid) ? 1 : titanScale);
    SetActive(true);
}

void UnLockPanel::ClickEquip() {
    SwitchAgent(idTemp);
    ClickConfirm();
}

void UnLockPanel::ClickConfirm() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
