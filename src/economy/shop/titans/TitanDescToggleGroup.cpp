/*
 * A touched cell sends out its index, and the group works out from it which page is really meant.
 */
#include "economy/shop/titans/TitanDescToggleGroup.h"

#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(TitanToggleCell, ToggleCell) {}
DESCRIBE(TitanDescToggleGroup, UIComponent) {}

void TitanToggleCell::SetSelected(bool isSelect) {
    Widget(EWidget::Choose)->SetActive(isSelect);
    Widget(EWidget::NotChoose)->SetActive(!isSelect);
}

void TitanToggleCell::OnCellClicked(UIEvent*) {
    EventManager::instance().BroadCast(EventID::TitanDescShowToggle, index);
}

void TitanDescToggleGroup::SetSelected(int32_t index) {
    // With page 2 open, touching 2 gives 0 and touching 3 gives 3.
    Mark(index == selectIndex ? 0 : index);
    EventManager::instance().BroadCast(EventID::TitanDescShowReally, selectIndex);
}

void TitanDescToggleGroup::Mark(int32_t index) {
    // Names the base class, because the override above calls Mark and would recurse without end.
    ToggleGroup::SetSelected(index);
    selectIndex = index;
}

} // namespace varno
