/*
 * Connects a menu's buttons to other screens and to the way back. The panel starts hidden and
 * comes up on its opening event.
 */
#include "economy/shop/upgrade/UpGradeGatePanel.h"

#include "economy/shop/agents/HeroRoot.h"
#include "economy/shop/titans/TitanAdvGetPop.h"
#include "economy/shop/upgrade/UpGradePanel.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/Messages.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(UpGradeGatePanel, UIComponent) {}

void UpGradeGatePanel::SetUIObject() {
    OnClick(EWidget::ReturnBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    OnClick(EWidget::HatBtn, [] { UpGradePanel::Open(UpGradeType::hat); });
    OnClick(EWidget::BackpackBtn, [] { UpGradePanel::Open(UpGradeType::bag); });
    // The HeroRoot is added once, when the handler is made, and each click then uses that same
    // one.
    OnClick(EWidget::AgentsBtn, [dot = AddWidget<HeroRoot>(EWidget::AgentsBtn)] {
        dot->ClickRoot();
        UpGradePanel::Open(UpGradeType::agents);
    });
    OnClick(EWidget::TrialBtn, [] { TitanAdvGetPop::OpenPanelCheck(pb::TITAN_TEAM); });
    SetActive(false);
}

void UpGradeGatePanel::RegisterListener() { Listen(openedBy, &UpGradeGatePanel::OpenPanel); }

void UpGradeGatePanel::OpenPanel() {
    // The type is set only on the way from hidden to shown, so a repeated event does not set it
    // again.
    if (!IsActive()) SetPanelType(PanelType::TransitionPanel);
    SetActive(true);
}

} // namespace varno
