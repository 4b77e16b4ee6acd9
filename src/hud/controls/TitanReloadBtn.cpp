/*
 * Supplies the reload button it derives from with the magazine of the weapon that the host's titan
 * has active. A change of weapon resets the display, a change of ammunition only updates it. Owner
 * and weapon are looked up anew at each call, so nothing here has to be refreshed when the titan
 * changes.
 */
#include "hud/controls/TitanReloadBtn.h"

#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(TitanReloadBtn, BattleBaseReloadBtn) {}

void TitanReloadBtn::RegisterListener() {
    BattleBaseReloadBtn::RegisterListener();
    Listen(ProxyModelIndex::FightScenePM_vehicles_activeWeapon, [this](const ProxyModelUpdateEvent& change) {
        if (change.IsOf(OwnerUid())) ResetAmmo(false);
    });
    Listen(ProxyModelIndex::FightScenePM_vehicles_weaponSlot_curAmmo, [this](const ProxyModelUpdateEvent& change) {
        if (IsOfActiveWeapon(change)) UpdateAmmo();
    });
}

int32_t TitanReloadBtn::OwnerUid() const { return JovUtility::GetPlayerTitanUid(JovUtility::GetHostPlayerId()); }

TitanReloadBtn::Magazine TitanReloadBtn::ActiveMagazine() const {
    // Without a titan, or with nothing in its active slot, the answer is a default Magazine.
    const Shared<FightVehiclePM> titan = JovUtility::GetVehiclePm(OwnerUid());
    const Shared<FightVehicleWeaponPM> weapon = titan ? titan->weaponSlot.Get(titan->activeWeapon) : nullptr;
    return weapon ? Magazine{titan->activeWeapon, weapon->uid, weapon->curAmmo} : Magazine{};
}

} // namespace varno
