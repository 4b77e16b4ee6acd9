/*
 * Finds the firearm in a weapon slot and counts the rounds held outside it. The other two
 * functions go through FirearmIn, so its checks hold for them too.
 */
#include "hud/status/Ammunition.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"

namespace varno {

JovBaseHotWeapon* FirearmIn(const Ref<JovAbstractPlayer>& owner, int32_t slot) {
    auto* firearm = owner ? dynamic_cast<JovBaseHotWeapon*>(owner->WeaponModule().GetWeapon(slot).Get()) : nullptr;
    // A firearm without weapon data counts as none, so callers may read WeaponData() unchecked.
    return firearm && firearm->WeaponData() ? firearm : nullptr;
}

JovBaseHotWeapon* FirearmInHand(const Ref<JovAbstractPlayer>& owner) {
    return owner ? FirearmIn(owner, owner->WeaponModule().GetCurrentWeaponSlotIndex()) : nullptr;
}

int32_t ReserveAmmo(const Ref<JovAbstractPlayer>& owner, int32_t slot) {
    const JovBaseHotWeapon* firearm = FirearmIn(owner, slot);
    if (!firearm) return 0;
    const JovWeaponData& data = *firearm->WeaponData();
    const int32_t reserve = owner->entityData().GetAmmoCount(slot, static_cast<int32_t>(data.meAmmo1Type));
    // A negative count stands for an endless reserve: with a miMaxClip1 of 30, -1 gives 30, while
    // 0 stays 0.
    return reserve < 0 ? data.miMaxClip1 : reserve;
}

} // namespace varno
