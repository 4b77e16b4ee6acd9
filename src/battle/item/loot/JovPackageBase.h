#pragma once

#include "battle/item/loot/LootEntity.h"
#include "engine/time/Tween.h"

namespace varno {

class JovPackageData;

// What a dead player leaves behind, or a crate from the air. What is in it stands in the server's model alone.
class JovPackageBase final : public LootEntity {
public:
    // How far a crate's middle is above the ground.
    static constexpr float mfAirDropHalfSize = 1;

    JovPackageData* mPackageData = nullptr;

    // Where a crate begins that comes down at this place, and where it lands.
    static Vec3 SkyAbove(Vec3 pos);
    static Vec3 GroundBelowSky(Vec3 pos);

    // A crate takes so many seconds; a dead player's parcel has a speed of its own.
    void DropDownPackage(Vec3 start, Vec3 end, float duration);
    // It has landed.
    void OnCompleteAirSupply();

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void UnUse() override;
    void OnUse(int32_t uid, Vec3 pos) override;

private:
    void ShowParachute(bool shown);
    void StopFalling();

    Ref<Tween> mTweener;
};

} // namespace varno
