/*
 * Shows the title, description and figures of one item, with a TFEquipmentDescCell drawing each
 * entry of its attrList; Refress replaces all three when another item is selected.
 */
#include "economy/loadout/list/TFEquipmentComponent.h"

#include "economy/loadout/list/TFEquipmentDescCell.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFEquipmentComponent, UIComponent) {}

void TFEquipmentComponent::SetUIObject() { contain = AddGrid<TFEquipmentDescCell>(EWidget::DescContain); }

void TFEquipmentComponent::Refress(const TFItemWithDesc& item) {
    Widget<LocalizationText>(EWidget::titleText)->SetId(item.title);
    contain->Refresh(item.attrList);
    Widget<LocalizationText>(EWidget::Desc)->SetId(item.Desc);
}

} // namespace varno
