/*
 * Keeps one record for its part of the body; RefreshEquip writes the worn rid into it and shows
 * that same record again.
 */
#include "hud/backpack/window/PackEquipCell.h"

#include "hud/backpack/Belongings.h"

namespace varno {

DESCRIBE(PackEquipCell, PackBaseCell) {}

void PackEquipCell::Initialize(const Ref<UIWindow>& window, fb::EquipmentType place) {
    equipInfo->equipSlot = place;
    UIComponent::Initialize(window);
}

void PackEquipCell::RefreshEquip() {
    equipInfo->rid = Belongings::WornRid(equipInfo->equipSlot);
    SetCell(equipInfo);
}

} // namespace varno
