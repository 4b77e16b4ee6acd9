/*
 * Shows the skills of the agent selected in HeroContainer. The panel hands his skills to the cells
 * when it is activated; a clicked cell passes its skill back to HeroContainer as the new
 * selection.
 */
#include "economy/shop/agents/HeroSkillContainPanel.h"

#include "economy/shop/agents/HeroContainer.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(HeroSkillCell, UICellTemp) {}
DESCRIBE(HeroSkillContainPanel, UIComponent) {}

void HeroSkillCell::SetCell(const ListItem& item) {
    info = item.Record<HeroSkillInfo>();
    const Shared<HeroInfo> hero = HeroContainer::GetInstance().GetSelectedElement();
    Widget<Image>(EWidget::HeroImg)->SetSprite(info->sprite);
    // Compares pointers, so the mark needs selectedSkill to be the very object that the cell was
    // given, not an equal copy.
    Widget(EWidget::Selected)->SetActive(hero && hero->selectedSkill == info);
    Widget(EWidget::Equiped)->SetActive(info->isEquiped);
}

void HeroSkillCell::OnCellClicked(UIEvent*) { HeroContainer::GetInstance().SetSelectedSkill(info); }

void HeroSkillContainPanel::SetEventID() { id = EventID::HeroSkillSelected; }

void HeroSkillContainPanel::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    const Shared<HeroInfo> hero = HeroContainer::GetInstance().GetSelectedElement();
    if (isActive && hero) RefressCell(hero->skills);
}

} // namespace varno
