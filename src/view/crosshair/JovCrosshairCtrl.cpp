/*
 * Shows one crosshair at a time and keeps one view for each crosshair type, spawned on first need
 * and hidden rather than destroyed on a change.
 */
#include "view/crosshair/JovCrosshairCtrl.h"

#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/objects/Inventory.h"
#include "ui/Screens.h"
#include "view/crosshair/JovChargeCrosshairView.h"

namespace varno {

namespace {

// The first slot of the battle's panel.
Ref<GameObject> PlaceOfCrosshairs() {
    for (const EScreen screen : {EScreen::BattleMainPanel, EScreen::BattleTitanMainPanel}) {
        const Ref<UIComponent> panel = FindScreen(screen);
        if (panel) return panel->Object().Get<GameObjectInventory>()->Get(0);
    }
    return {};
}

} // namespace

void JovCrosshairCtrl::SetCrossHair(JovBaseHotWeapon& weapon) {
    // The old view is reset and hidden while it is still the current one.
    if (mCurrentCrosshair) mCurrentCrosshair->Reset();
    SetVisible(false);
    // A reference into the map, so a spawned view is kept for the next weapon of this type; a
    // failed spawn leaves it empty and is tried again next time.
    Ref<JovCrosshairView>& view = mCrosshairMap[weapon.WeaponData()->CrosshairType()];
    if (!view) view = Spawn(weapon);
    mCurrentCrosshair = view;
    if (view) view->SetData(weapon);
    SetVisible(true);
}

Ref<JovCrosshairView> JovCrosshairCtrl::Spawn(const JovBaseHotWeapon& weapon) {
    const Shared<const GameObject> look = weapon.WeaponData()->GetCrossHairPrefab();
    const Ref<GameObject> parent = PlaceOfCrosshairs();
    return look && parent ? look->Clone({.parent = parent.Get()}).Get<JovCrosshairView>() : nullptr;
}

void JovCrosshairCtrl::PutAway(const JovBaseHotWeapon& weapon) {
    // If weapon B is already shown, putting away A must not hide B's crosshair.
    if (!mCurrentCrosshair || mCurrentCrosshair->GetData() != &weapon) return;
    SetVisible(false);
    mCurrentCrosshair = nullptr;
}

void JovCrosshairCtrl::SetVisible(bool visible) {
    if (mCurrentCrosshair) mCurrentCrosshair->Object().SetActive(visible);
}

void JovCrosshairCtrl::SetFill(float amount) {
    // Views of another kind, or none at all, ignore the charge.
    if (auto* view = dynamic_cast<JovChargeCrosshairView*>(mCurrentCrosshair.Get())) view->SetFill(amount);
}

} // namespace varno
