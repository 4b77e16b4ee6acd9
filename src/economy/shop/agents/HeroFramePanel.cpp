/*
 * Draws the agents of HeroContainer as a grid and passes a touch on a cell back to it.
 */
#include "economy/shop/agents/HeroFramePanel.h"

#include "core/events/EventManager.h"
#include "economy/shop/agents/HeroContainer.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(HeroCell, UICellTemp) {}
DESCRIBE(HeroFramePanel, UIComponent) {}

void HeroCell::SetCell(const ListItem& item) {
    info = item.Record<HeroInfo>();
    Widget<Image>(EWidget::HeroImg)->SetSprite(info->sprite);
    Widget(EWidget::Equiped)->SetActive(info->isGoOn);
    Widget(EWidget::Locked)->SetActive(info->isLocked);
    Widget<LocalizationText>(EWidget::NameText)->SetId(info->name);
}

void HeroCell::OnCellClicked(UIEvent*) {
    // Selecting comes first, so the skills of this agent are announced before the skill panel is
    // told to open.
    HeroContainer::GetInstance().SetSelectedElement(info);
    EventManager::instance().BroadCast(EventID::HeroSkillSetPanel, true);
}

void HeroFramePanel::SetEventID() { id = EventID::HeroSelected; }

void HeroFramePanel::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    // Takes the present list when shown, without waiting for the next HeroSelected.
    if (isActive) RefressCell(HeroContainer::GetInstance().GetAllElement());
}

} // namespace varno
