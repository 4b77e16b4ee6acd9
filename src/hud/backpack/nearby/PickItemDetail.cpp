/*
 * Writes what PickItemInfo has worked out for a thing into the widgets of its kind: a count, one
 * mark for each accessory, or a comparison with what is worn.
 */
#include "hud/backpack/nearby/PickItemDetail.h"

#include "engine/ui/Text.h"
#include "hud/backpack/nearby/PickItemInfo.h"

namespace varno {

DESCRIBE(PickItemDetail, UIComponent) {}
DESCRIBE(PickCountDetail, PickItemDetail) {}
DESCRIBE(PickWeaponDetail, PickItemDetail) {}
DESCRIBE(PickEquipmentDetail, PickItemDetail) {}

void PickCountDetail::Show(const PickItemInfo& info) {
    Widget<Text>(EWidget::CountText)->SetString(std::to_string(info.count));
}

void PickWeaponDetail::Show(const PickItemInfo& info) {
    // With a componentCount of 2, slots 0 and 1 are shown and the rest hidden. A count above
    // SlotCount() simply shows all.
    for (int32_t i = 0; i < SlotCount(); ++i) Widget(Slot(i))->SetActive(i < info.componentCount);
}

void PickEquipmentDetail::Show(const PickItemInfo& info) {
    Widget<Text>(EWidget::CurNameText)->SetString(info.curNameStr);
    // At grade 0 both marks are hidden, be it for an equal level or because nothing is worn there.
    Widget(EWidget::UpRoot)->SetActive(info.grade > 0);
    Widget(EWidget::DownRoot)->SetActive(info.grade < 0);
}

} // namespace varno
