/*
 * Draws one tab and, when clicked, makes it the selected one in the container of its item type; a
 * click does nothing if that container does not exist.
 */
#include "economy/loadout/list/TFEquipedToggle.h"

#include "economy/loadout/containers/PreparedFactory.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFEquipedToggle, UICellTemp) {}

void TFEquipedToggle::SetCell(const ListItem& item) {
    toggle = item.Record<TFEquipedTag>();
    Widget(EWidget::Select)->SetActive(toggle->isSelect);
    Widget<LocalizationText>(EWidget::Title)->SetId(toggle->tagName);
}

void TFEquipedToggle::OnCellClicked(UIEvent*) {
    if (const auto container = PreparedFactory::GetToggleContain(toggle->itemType)) container->SetSelectTag(toggle);
}

} // namespace varno
