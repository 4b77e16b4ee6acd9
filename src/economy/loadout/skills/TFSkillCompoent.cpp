/*
 * Fills a grid with skill cells and picks the one line of text that goes with it, from the first
 * skill in the list and the lock values.
 */
#include "economy/loadout/skills/TFSkillCompoent.h"

#include "economy/loadout/LoadoutNotice.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/skills/TFSkillCell.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFSkillCompoent, UIComponent) {}

void TFSkillCompoent::SetUIObject() { adapter = AddGrid<TFSkillCell>(EWidget::Contain); }

void TFSkillCompoent::Refress(std::vector<Shared<TFItemSuper>> skills, int32_t lockLevel, int32_t lockTextId,
                              bool isLocked) {
    const Ref<LocalizationText> unLock = Widget<LocalizationText>(EWidget::Unlock);
    // The order of the cases matters: a first skill at level 0 shows its title even when isLocked
    // is set.
    if (!skills.empty() && skills[0]->level <= 0)
        unLock->SetId(skills[0]->title);
    else if (isLocked)
        unLock->Format(lockTextId, {MissingLevel(lockLevel)});
    else if (!skills.empty())
        unLock->Format(LoadoutTexts::skillLevel, {skills[0]->level});
    else
        unLock->SetId(0);
    // The list is moved away here, so the text has to be set before.
    adapter->Refresh(std::move(skills));
}

} // namespace varno
