/*
 * Makes the four cells for what is worn and refreshes them all when the model reports a change of
 * an equipment slot or its rid.
 */
#include "hud/backpack/window/PackEquipmentWidget.h"

#include "hud/backpack/window/PackEquipCell.h"
#include "protocol/AdaptUtility.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(PackEquipmentWidget, UIComponent) {}

bool PackEquipmentWidget::Init() {
    // One index picks both the widget and the slot type, so the two enums must keep the same
    // order.
    for (int32_t i = 0; i < std::ssize(cells); ++i)
        cells.at(i) = AddWidget<PackEquipCell>(EWidget(i), AdaptUtility::AdaptEquipSlotType(EEquipSlotType(i)));
    EquipSlotUpdate();
    return true;
}

void PackEquipmentWidget::RegisterListener() {
    Follow(ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot, &PackEquipmentWidget::EquipSlotUpdate);
    Follow(ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid, &PackEquipmentWidget::EquipSlotUpdate);
}

void PackEquipmentWidget::EquipSlotUpdate() {
    for (const Ref<PackEquipCell>& cell : cells) cell->RefreshEquip();
}

} // namespace varno
