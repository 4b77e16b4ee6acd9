/*
 * Works out a firearm's current values from its data and from the accessories mounted on it.
 * UpdateAttribute does nothing until SetDirty has marked a change; then it goes back to the bare
 * values and applies the summed shares to them. Several values are scaled in place, so a
 * ResetAttribute has to come before each RefreshAttribute, or the shares would be applied twice.
 */
#include "battle/item/accessory/JovWeaponAttribute.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

// Shares are added up before they are applied: 0.2 and 0.3 off the reload time leave 0.5 of it,
// not 0.56.
struct AccessorySum {
    float reload = 0, clip = 0, spread = 0, recoilX = 0, recoilY = 0, aim = 0, volume = 0, lockRange = 0;
    bool effect = true;
};

AccessorySum SumOfAccessories(const JovBaseHotWeapon& weapon) {
    using enum fb::FirearmsAccessoriesType;
    AccessorySum sum;
    for (const fb::FirearmsAccessoriesType type : {MUZZLE, BUTTSTOCK, SIGHT, MAZAZINE, GRIP}) {
        const Ref<JovWeaponComponentBase> accessory = weapon.GetWeaponComponent(type);
        if (!accessory) continue;
        const JovWeaponComponentData& data = *accessory->mWeaponComponentData;
        sum.reload += data.mfReloadTime;
        sum.clip += data.mfClipNumAdd;
        sum.spread += data.mfSpread;
        sum.recoilX += data.mRecoilX;
        sum.recoilY += data.mRecoilY;
        sum.aim += data.mfAimPrecision;
        sum.volume += data.mfSoundVolume;
        sum.lockRange += data.mfLockRange;
        // One accessory without mbEffect is enough to hide the flash; a bare firearm keeps it.
        sum.effect = sum.effect && data.mbEffect;
    }
    return sum;
}

} // namespace

void JovWeaponAttribute::UpdateAttribute() {
    if (!std::exchange(mbDirty, false)) return;
    ResetAttribute();
    RefreshAttribute();
}

void JovWeaponAttribute::ResetAttribute() {
    const JovWeaponData* data = mWeapon.WeaponData();
    if (!data) return;
    mRecoilX = data->mRecoilLateralBase;
    mRecoilY = data->mRecoilUpBase;
    miMaxClip1 = data->miMaxClip1;
    mfReloadDuration = data->mfReloadDuration;
    mfSpread = data->mSpreadBaseSpread;
    mfAimPrecision = data->mfAimPrecision;
    mfSoundVolume = BattleSoundClipPreload::GetSoundInfo(data->GetShootSound(), {}).volume;
    mbEffect = true;
}

void JovWeaponAttribute::RefreshAttribute() {
    const JovWeaponData* data = mWeapon.WeaponData();
    if (!data) return;
    const AccessorySum sum = SumOfAccessories(mWeapon);
    // The clamp keeps shares of more than 1 in sum from giving a negative time, and negative ones
    // from making it longer than the base.
    mfReloadDuration *= Clamp01(1 - sum.reload);
    // Rounded up: 30 rounds and a sum of 0.25 give 37.5, so 38.
    miMaxClip1 = ToInteger(std::ceil((sum.clip + 1) * static_cast<float>(miMaxClip1)));
    mfSpread *= Clamp01(1 - sum.spread);
    mRecoilX *= Clamp01(1 - sum.recoilX);
    mRecoilY *= Clamp01(1 - sum.recoilY);
    mfAimPrecision = (sum.aim + 1) * data->mfAimPrecision;
    // Never beyond the firearm's range: 50 + 30 with a range of 60 gives 60.
    mfLockRange = std::min(data->mfLockRange + sum.lockRange, static_cast<float>(data->miRange));
    mfSoundVolume *= 1 - sum.volume;
    mbEffect = sum.effect;

    if (!JovUtility::IsVarnoMode() || !JovUtility::IsHostPlayer(mWeapon.Owner())) return;
    if (const auto crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair) crosshair->RefreshSpread();
}

} // namespace varno
