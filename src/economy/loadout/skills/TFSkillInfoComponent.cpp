/*
 * Shows one pilot skill with the button that fits its state: equip for an unlocked one, a jump to
 * the lobby for a locked one. Refress keeps the skill's id, and the equip button passes that id on
 * when clicked, so it acts on the skill shown last.
 */
#include "economy/loadout/skills/TFSkillInfoComponent.h"

#include "economy/loadout/LoadoutNotice.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/items/TFPilotSkill.h"
#include "lobby/match/LobbyPanelNew.h"
#include "net/session/requests/LoadoutRequests.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFSkillInfoComponent, UIComponent) {}

void TFSkillInfoComponent::SetUIObject() {
    OnClick(EWidget::UpGradeBtn, &LobbyPanelNew::JumpToLobbyAndFightTitan);
    OnClick(EWidget::EquipedBtn, [this] { SwitchTFxSkill(skillRid); });
}

void TFSkillInfoComponent::Refress(const TFPilotSkill& skill) {
    skillRid = skill.GetUniqueID();
    Widget<LocalizationText>(EWidget::Title)->SetId(skill.title);
    Widget<LocalizationText>(EWidget::Desc)->SetId(skill.desc);
    Widget<LocalizationText>(EWidget::CD)->Format("CD:{0}s", {skill.cd});
    Widget(EWidget::CD)->SetActive(skill.cd > 0);
    // A passive skill gets no equip button even when unlocked, and for an equipped one the text
    // below takes its place.
    Widget(EWidget::EquipedBtn)->SetActive(skill.isUnlocked && !skill.isEquiped && !skill.isPassive);
    Widget(EWidget::EquipedText)->SetActive(skill.isEquiped);
    Widget(EWidget::UpGradeBtn)->SetActive(!skill.isUnlocked);
    Widget(EWidget::lockedText)->SetActive(!skill.isUnlocked);
    Widget<LocalizationText>(EWidget::lockedText)
        ->Format(LoadoutTexts::fromPlayerLevel, {MissingLevel(skill.levelUnlocked)});
}

} // namespace varno
