/*
 * Binds the shared reload button to the weapon that the host player's model names as active.
 * Changes of slot or weapon restart the bookkeeping, while changes of ammo or backpack only update
 * it.
 */
#include "hud/controls/BattleReloadBtn.h"

#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleReloadBtn, BattleBaseReloadBtn) {}

void BattleReloadBtn::RegisterListener() {
    using Field = ProxyModelIndex;
    BattleBaseReloadBtn::RegisterListener();
    Listen(Field::FightScenePM_remotePlayers_activeWeaponSlot, [this](const ProxyModelUpdateEvent& change) {
        if (change.IsOf(OwnerUid())) ResetAmmo(true);
    });
    for (const auto field :
         {Field::FightScenePM_remotePlayers_weaponSlot_rid, Field::FightScenePM_remotePlayers_weaponSlot_uid}) {
        // Another weapon in the same slot ends the count just as a change of slot does.
        Listen(field, [this](const ProxyModelUpdateEvent& change) {
            if (IsOfActiveWeapon(change)) ResetAmmo(true);
        });
    }
    Listen(Field::FightScenePM_remotePlayers_weaponSlot_rest_ammo, [this](const ProxyModelUpdateEvent& change) {
        if (IsOfActiveWeapon(change)) UpdateAmmo();
    });
    // New reserve rounds can make an empty weapon reloadable. CheckAmmo notes that without
    // breaking off a running count.
    Listen(Field::FightPlayerPM_backpack_items, [this] { CheckAmmo(); });
}

int32_t BattleReloadBtn::OwnerUid() const { return JovUtility::GetHostPlayerId(); }

BattleReloadBtn::Magazine BattleReloadBtn::ActiveMagazine() const {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(OwnerUid());
    const Shared<WeaponPM> weapon = host ? host->weaponSlot.Get(host->activeWeaponSlot) : nullptr;
    // With no host model or no weapon in the slot, the result is the default Magazine with slot
    // -1.
    return weapon ? Magazine{host->activeWeaponSlot, weapon->uid, weapon->rest_ammo} : Magazine{};
}

} // namespace varno
