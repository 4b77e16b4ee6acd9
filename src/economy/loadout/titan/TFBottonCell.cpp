/*
 * Switches between two widgets in a list cell, depending on whether the item in its record is
 * selected.
 */
#include "economy/loadout/titan/TFBottonCell.h"

#include "economy/loadout/items/TFItemSuper.h"

namespace varno {

DESCRIBE(TFBottonCell, UICellTemp) {}

void TFBottonCell::SetCell(const ListItem& item) {
    const bool isSelected = item.Record<TFItemSuper>()->isSelected;
    Widget(EWidget::Select)->SetActive(isSelected);
    Widget(EWidget::NoSelect)->SetActive(!isSelected);
}

} // namespace varno
