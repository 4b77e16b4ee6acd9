/*
 * Stays hidden until its opening event arrives, then shows a grid of the pilot's skills and the
 * details of the selected one. Opening and TFPilotSkillUpdate both lead to UpdatePilotSkill, which
 * reads everything anew from the container in PreparedFactory.
 */
#include "economy/loadout/skills/TFSkillquipedPanel.h"

#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/loadout/skills/TFSkillCell.h"
#include "economy/loadout/skills/TFSkillInfoComponent.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

DESCRIBE(TFSkillquipedPanel, UIComponent) {}

void TFSkillquipedPanel::SetUIObject() {
    OnClick(EWidget::RetBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    contain = AddGrid<TFSkillCell>(EWidget::Contain);
    skillInfo = AddWidget<TFSkillInfoComponent>(EWidget::SkillInfo);
    SetActive(false);
}

void TFSkillquipedPanel::RegisterListener() {
    Listen(openedBy, &TFSkillquipedPanel::OpenPanel);
    Listen(EventID::TFPilotSkillUpdate, &TFSkillquipedPanel::UpdatePilotSkill);
}

void TFSkillquipedPanel::OpenPanel() {
    // The type is set only while the panel is hidden, so a repeated opening event just refreshes
    // it.
    if (!IsActive()) SetPanelType(PanelType::TertiaryPanel);
    UpdatePilotSkill();
    SetActive(true);
}

void TFSkillquipedPanel::UpdatePilotSkill() {
    const Shared<TFSkillPilotContainner> skills = PreparedFactory::GetPilotSkillContain();
    // Without a container the widgets keep what they showed before.
    if (!skills) return;
    contain->Refresh(skills->GetAllElement());
    skillInfo->SetActive(skills->HasSelectedElement());
    if (skills->HasSelectedElement()) skillInfo->Refress(*skills->GetSelectedElement());
}

} // namespace varno
