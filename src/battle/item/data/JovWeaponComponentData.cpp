/*
 * Fills an accessory's data from its row and loads its templates. JovWeaponAttribute later sums
 * the shares over all that is mounted on a firearm.
 */
#include "battle/item/data/JovWeaponComponentData.h"

#include "data/UISpriteUtility.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

namespace varno {

void JovWeaponComponentData::Read(const fbs::FirearmsAccessories& row) {
    ReadNames(row.Rid(), row.Title(), row.Overview());
    meType = static_cast<fb::FirearmsAccessoriesType>(row.AccessoriesType());
    msPrefabName = TextOf(row.ModelPrefab());
    // For other types the path stays empty, so GetSightCamera gives none and reports nothing.
    if (meType == fb::FirearmsAccessoriesType::SIGHT) msCameraPrefab = TextOf(row.CameraPrefab());
    mIcon = UISpriteUtility::GetSprite(TextOf(row.Icon()));
    mfWeight = row.Weight();

    mfSoundVolume = row.Sound();
    mfReloadTime = row.Duration();
    mfSpread = row.BaseSpread();
    mRecoilX = row.LateralBase();
    mRecoilY = row.UpBase();
    mfClipNumAdd = row.AmmoPerMag();
    mfAimPrecision = row.AimPrecision();
    mfLockRange = row.AimRange();
    mbAimRate = row.AimRate();
    mbShow = row.Show() != 0;
    mbEffect = row.Effect() != 0;
}

const Shared<const GameObject>& JovWeaponComponentData::GetSightCamera() {
    return LoadPrefab(mPrefabCamerarObj, msCameraPrefab);
}

// Spawn calls this each time; templates that are already loaded are simply handed back.
void JovWeaponComponentData::Precache() {
    GetModelPrefab();
    GetSightCamera();
}

} // namespace varno
