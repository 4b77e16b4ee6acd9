/*
 * Brings a package down by tweening its model from start to end, and shows or hides its parachute.
 * Spawn and OnUse show the parachute; for an air supply the end of the tween calls
 * OnCompleteAirSupply, which hides it. A running tween is ended before a new one starts and before
 * the model is put aside.
 */
#include "battle/item/loot/JovPackageBase.h"

#include "battle/item/data/JovPackageData.h"
#include "battle/item/loot/CommonUtility.h"
#include "data/StaticDataManager.h"
#include "engine/object/GameObject.h"

#include "battle_generated.h"

namespace varno {

Vec3 JovPackageBase::SkyAbove(Vec3 pos) {
    return {pos.x, static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->ParachutingHeight()), pos.z};
}

// The search begins below the crate that may be hanging there.
Vec3 JovPackageBase::GroundBelowSky(Vec3 pos) { return CommonUtility::GetTerrainPosition(SkyAbove(pos), 3); }

void JovPackageBase::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    // The cast to a reference throws on data of another type, before the base class has made a
    // model.
    mPackageData = &dynamic_cast<JovPackageData&>(itemData);
    LootEntity::Spawn(uid, itemData, pos);
    ShowParachute(true);
}

void JovPackageBase::UnUse() {
    StopFalling();
    LootEntity::UnUse();
}

void JovPackageBase::OnUse(int32_t uid, Vec3 pos) {
    LootEntity::OnUse(uid, pos);
    // A reused model may have had its parachute hidden by an earlier landing, so it is shown
    // again.
    ShowParachute(true);
}

void JovPackageBase::DropDownPackage(Vec3 start, Vec3 end, float duration) {
    const bool fromTheAir = mPackageData && mPackageData->mePackageType == JovPackageData::E_AIRSUPPLY;
    const float way = glm::distance(start, end);
    // A parcel that would move less than 0.1 stays where it is. A crate gets its tween even then,
    // since the tween's completion hides the parachute.
    if (!mObj || (!fromTheAir && way < 0.1f)) return;
    StopFalling();
    mObj->SetPosition(start);
    if (fromTheAir) {
        // The tween moves the crate's middle, so with the ground at y = 10 it stops at 11.
        mTweener = Tween::Move(*mObj, end + Up * mfAirDropHalfSize, duration,
                               {.then = {this, &JovPackageBase::OnCompleteAirSupply}});
    } else {
        // A way of 5 takes one second; the duration passed in counts only for air supplies.
        constexpr float secondsPerMetre = 0.2f;
        mTweener = Tween::Move(*mObj, end, way * secondsPerMetre);
    }
}

void JovPackageBase::OnCompleteAirSupply() { ShowParachute(false); }

void JovPackageBase::ShowParachute(bool shown) {
    if (const Ref<GameObject> parachute = mObj ? mObj->Child("jiangluosan") : nullptr) parachute->SetActive(shown);
}

void JovPackageBase::StopFalling() {
    if (mTweener) mTweener->End();
}

} // namespace varno
