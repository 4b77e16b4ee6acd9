/*
 * Lets a choice of tab through only when it is new and no tab is sliding, then selects and
 * announces it.
 */
#include "economy/shop/upgrade/UpGradeToggleGroup.h"

#include "core/events/EventManager.h"
#include "ui/motion/MoveAnimation.h"

#include <algorithm>

namespace varno {

DESCRIBE(UpGradeToggleGroup, UIComponent) {}

bool UpGradeToggleGroup::TrySelect(int32_t index) {
    if (!isAllAnimaEnd() || Cell(index) == selected) return false;
    // The base class is named outright, because the override of SetSelected calls TrySelect and
    // would recurse without end.
    ToggleGroup::SetSelected(index);
    EventManager::instance().BroadCast(EventID::UpGradeSelectedNext, index);
    return true;
}

bool UpGradeToggleGroup::isAllAnimaEnd() const {
    return std::ranges::all_of(cells, [](const Ref<TogglePanel>& tab) { return tab->anima->isEnd; });
}

} // namespace varno
