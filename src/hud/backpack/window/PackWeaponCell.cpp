/*
 * Shows one weapon slot together with its ammunition and accessories. The cell owns a single info,
 * which each refresh fills again from the weapon now in the slot and hands to the base cell. The
 * accessory cells then look up the same slot for themselves.
 */
#include "hud/backpack/window/PackWeaponCell.h"

#include "battle/item/ItemSprites.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/window/PackAmmoWidget.h"
#include "hud/backpack/window/PackWeaponComponentCell.h"
#include "protocol/AdaptUtility.h"

namespace varno {

DESCRIBE(PackWeaponCell, PackBaseCell) {}

void PackWeaponCell::Initialize(const Ref<UIWindow>& window, int32_t weaponSlot) {
    // Stored before the base initialisation, because Init reads the slot number and passes it on
    // to the ammunition and accessory cells.
    weaponInfo->weaponSlot = weaponSlot;
    UIComponent::Initialize(window);
}

bool PackWeaponCell::Init() {
    const int32_t weaponSlot = weaponInfo->weaponSlot;
    if (OptionalWidget(EWidget::CountText)) AddWidget<PackAmmoWidget>(EWidget::CountText, weaponSlot);
    for (int32_t i = 0; i < static_cast<int32_t>(EWeaponComponentSlotType::Count); ++i) {
        const Slot slot(EWidget::SlotStart, i);
        const auto place = AdaptUtility::AdaptWeaponComponentSlotType(EWeaponComponentSlotType(i));
        // A template without this place gets no cell, so componentCells may be shorter than the
        // enum, or empty.
        if (OptionalWidget(slot)) componentCells.push_back(AddWidget<PackWeaponComponentCell>(slot, weaponSlot, place));
    }
    return PackBaseCell::Init();
}

void PackWeaponCell::RefreshWeapon() {
    const Ref<JovBaseCombatWeapon> weapon = Belongings::WeaponIn(weaponInfo->weaponSlot);
    // A rid of -1 stands for an empty slot. SetCell is still called, or the former weapon would
    // stay on show.
    weaponInfo->rid = weapon ? weapon->Rid() : -1;
    SetCell(weaponInfo);
    for (const Ref<PackWeaponComponentCell>& cell : componentCells) cell->RefreshComponent();
}

Shared<Sprite> PackWeaponCell::IconOf(int32_t rid) const {
    // A grenade has no large picture.
    const Shared<engine::Sprite> large = UISpriteUtility::GetWeaponSprite(rid);
    return large ? large : PackBaseCell::IconOf(rid);
}

} // namespace varno
