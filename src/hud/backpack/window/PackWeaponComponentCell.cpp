/*
 * Follows one accessory place of one weapon slot. Both are fixed at initialisation, and each
 * refresh looks up the firearm again, since another may have come into the slot.
 */
#include "hud/backpack/window/PackWeaponComponentCell.h"

#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "hud/backpack/Belongings.h"

namespace varno {

DESCRIBE(PackWeaponComponentCell, PackBaseCell) {}

void PackWeaponComponentCell::Initialize(const Ref<UIWindow>& window, int32_t weaponSlot,
                                         fb::FirearmsAccessoriesType place) {
    componentInfo->weaponSlot = weaponSlot;
    componentInfo->accessoriesType = place;
    UIComponent::Initialize(window);
}

void PackWeaponComponentCell::RefreshComponent() {
    const fb::FirearmsAccessoriesType place = componentInfo->accessoriesType;
    const Ref<JovBaseHotWeapon> firearm = Belongings::FirearmIn(componentInfo->weaponSlot);
    const bool hasPlace = firearm && firearm->WeaponData()->mWeaponComponentData.Contains(place);
    const Ref<JovWeaponComponentBase> fitted = hasPlace ? firearm->GetWeaponComponent(place) : nullptr;
    // Three cases: without the place the rid is -1 and the cell is hidden, with an unfilled place
    // it is -1 and the cell is shown, and with a fitted accessory it is that one's rid.
    componentInfo->rid = fitted ? fitted->Rid() : -1;
    SetCell(componentInfo);
    SetActive(hasPlace);
}

} // namespace varno
