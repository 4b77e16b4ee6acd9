/*
 * Draws a skill's icon and marks, shows a tip while the cell is pressed, and selects the skill on
 * a click if it is a pilot's. The item set by SetCell serves both the tip and the click.
 */
#include "economy/loadout/skills/TFSkillCell.h"

#include "core/objects/MonoExtension.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(TFSkillCell, UICellTemp) {}

void TFSkillCell::SetUIObject() {
    const Ref<UIEventListener> listener = UIEventListener::Get(&Object());
    // Reads item at the moment of the press, so a cell that has since been filled with another
    // skill shows the tip for the current one.
    listener->SetEvent(UIEventType::PointerDown, this, [this](UIEvent* touch) {
        EventManager::instance().BroadCast(EventID::WaferSkill_Info_Show, item, touch);
    });
    listener->SetEvent(UIEventType::PointerUp, EventID::WaferSkill_Info_Hide);
}

void TFSkillCell::SetCell(const ListItem& record) {
    item = record.Record<TFItemSuper>();
    // Null for a titan's skill, which therefore never shows the lock here.
    const Shared<TFPilotSkill> skill = record.Record<TFPilotSkill>();
    Widget<Image>(EWidget::Image)->SetSprite(item->sprite());
    SetActiveSafely(OptionalWidget(EWidget::Selected), item->isSelected);
    SetActiveSafely(OptionalWidget(EWidget::Equiped), item->isEquiped);
    SetActiveSafely(OptionalWidget(EWidget::locked), skill && !skill->isUnlocked);
}

void TFSkillCell::OnCellClicked(UIEvent*) {
    // Titan skills can be pressed for their tip but not selected. The check also has to precede
    // the static cast below, which does not test the type itself.
    if (item->itemType != TFItemSuper::ItemType::PilotSkill) return;
    PreparedFactory::GetPilotSkillContain()->SetSelectedElement(std::static_pointer_cast<TFPilotSkill>(item));
    // Sent after the selection, so that listeners read the new one.
    EventManager::instance().BroadCast(EventID::TFPilotSkillUpdate);
}

} // namespace varno
