#pragma once

// The values of one firearm, with all that is mounted on it.

#include "core/Engine.h"

namespace varno {

class JovBaseHotWeapon;

class JovWeaponAttribute {
public:
    explicit JovWeaponAttribute(JovBaseHotWeapon& weapon) : mWeapon(weapon) {}

    float mfReloadDuration = 0;
    int32_t miMaxClip1 = 0;
    float mfSpread = 0;
    // Sideways and upwards.
    float mRecoilX = 0, mRecoilY = 0;
    float mfAimPrecision = 0;
    float mfLockRange = 0;
    float mfSoundVolume = 0;
    // The muzzle flash is seen.
    bool mbEffect = false;

    // An accessory has come or gone: the next UpdateAttribute counts anew.
    void SetDirty(bool value) { mbDirty = value; }
    void UpdateAttribute();

    // To those of the bare firearm; and from there, never twice in a row, to those with its accessories.
    void ResetAttribute();
    void RefreshAttribute();

private:
    JovBaseHotWeapon& mWeapon;
    bool mbDirty = false;
};

} // namespace varno
