#include "hud/backpack/window/PackWeaponWidget.h"

#include "core/events/EventManager.h"
#include "hud/backpack/window/PackWeaponCell.h"

namespace varno {

DESCRIBE(PackWeaponWidget, UIComponent) {}

bool PackWeaponWidget::Init() {
    // The weapon system's slot 0 holds nothing.
    for (int32_t i = 0; i < std::ssize(cells); ++i) cells.at(i) = AddWidget<PackWeaponCell>(EWidget(i), i + 1);
    RefreshPanel();
    return true;
}

void PackWeaponWidget::RegisterListener() {
    Listen(EventID::HostActor_Weapon_Update, &PackWeaponWidget::RefreshPanel);
    Listen(EventID::HostActor_WeaponComponent_Update, &PackWeaponWidget::RefreshPanel);
    // The next one comes to the hand without a change of weapon.
    Listen(EventID::BattleWeapon_OnGrenadeChanged, &PackWeaponWidget::RefreshPanel);
}

void PackWeaponWidget::RefreshPanel() {
    for (const Ref<PackWeaponCell>& cell : cells) cell->RefreshWeapon();
}

} // namespace varno
