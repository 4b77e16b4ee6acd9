/*
 * Switches the host to the grenade slot at a tap, and reports whether he carries a grenade
 * whenever BattleWeapon_OnGrenadeChanged arrives. The report goes out as a hide flag, so this code
 * does not show or hide the button itself.
 */
#include "hud/controls/GrenadeBtn.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/handler/states/ArmStates.h"
#include "battle/handler/states/EquipStates.h"
#include "battle/item/ItemDataManager.h"
#include "battle/player/EHideFlagType.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/Belongings.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(GrenadeBtn, UIComponent) {}

namespace {

// Looks in the grenade slot first, then through the backpack, where an entry with a count of 0
// does not qualify.
bool CarriesAGrenade() {
    const Ref<JovBaseCombatWeapon> ready = Belongings::WeaponIn(Belongings::grenadeSlot);
    if (ready && ready->GetClip1() >= 1) return true;
    for (const auto& [uid, item] : Models().FightPlayerPM()->backpack->items) {
        if (item->count > 0 && ItemDataManager::instance().GetItemTypeFromRid(item->rid) == ItemDataManager::E_GRENADE)
            return true;
    }
    return false;
}

void TakeGrenadeInHand() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || !host->entityHandler()) return;
    JovEntityState* arms = host->entityHandler()->AnimatorHandler()->GetTopState(JovEntityState::Arms);
    // The arms' top state tells whether he is reloading, drawing or putting away a weapon. A tap
    // during these is dropped, not queued.
    const bool isBusy = dynamic_cast<JovReloadState*>(arms) || dynamic_cast<JovEquipState*>(arms) ||
                        dynamic_cast<JovUnequipState*>(arms);
    // With the grenade slot already current there is nothing to ask for.
    if (isBusy || host->WeaponModule().GetCurrentWeaponSlotIndex() == Belongings::grenadeSlot) return;
    JovCommoncmd::SendChangeWeapon(*host, Belongings::grenadeSlot);
}

} // namespace

bool GrenadeBtn::Init() {
    OnClick(Object(), [] { TakeGrenadeInHand(); });
    return true;
}

void GrenadeBtn::RegisterListener() {
    // Broadcasts false as well as true, so the flag is cleared once the last grenade is gone.
    Listen(EventID::BattleWeapon_OnGrenadeChanged, [] {
        EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_HasOtherGrenade,
                                           CarriesAGrenade());
    });
}

} // namespace varno
