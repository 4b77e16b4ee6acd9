#pragma once

#include "battle/item/data/ItemData.h"
#include "protocol/Messages.h"

namespace varno {

// An accessory for firearms.
class JovWeaponComponentData final : public ItemData {
public:
    fb::FirearmsAccessoriesType meType{};
    // Shares of the firearm's own values that it takes off,
    float mfSoundVolume = 0, mfReloadTime = 0, mfSpread = 0, mRecoilX = 0, mRecoilY = 0;
    // and that it adds.
    float mfClipNumAdd = 0, mfAimPrecision = 0;
    // Metres that it adds.
    float mfLockRange = 0;
    // A sight's magnification.
    int32_t mbAimRate = 0;
    // It is seen on the firearm; the muzzle flash is seen in spite of it.
    bool mbShow = false, mbEffect = false;

    void Read(const fbs::FirearmsAccessories& row);
    // Only sights have one.
    const Shared<const GameObject>& GetSightCamera();
    void Precache() override;

private:
    std::string msCameraPrefab;
    Shared<const GameObject> mPrefabCamerarObj;
};

} // namespace varno
