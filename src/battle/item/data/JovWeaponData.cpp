/*
 * Brings two kinds of firearm rows into one set of values, and prepares what a firearm needs in
 * battle. Both Read methods let ReadFirearm take the common part and then add what their rows name
 * or nest differently. Accessories are first kept as rids; ParseWeaponComponent turns these into
 * data, and until then Takes refuses everything. Effects are kept as paths that the getters load
 * on demand, or Precache ahead of time.
 */
#include "battle/item/data/JovWeaponData.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "core/pool/ObjectPool.h"
#include "data/UISpriteUtility.h"
#include "engine/object/Layers.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

// The two enums have no initial value in the class, so they get theirs here.
JovWeaponData::JovWeaponData()
    : meWeaponType(fb::FirearmsType::ASSAULT_RIFLE), meAmmo1Type(fb::BulletType::_9mm),
      miDecalLayerMask(
          Layers::Mask({"Default", "RemoteCollider", "Door", "Vehicle", "Terrain", "DefaultMiddle", "DefaultNear"})) {}

// ---- Reading

template<class Firearm> void JovWeaponData::ReadFirearm(const Firearm& row) {
    // Relies on both row types having accessors of the same names; what differs is left to the
    // callers.
    ReadNames(row.Rid(), row.Title(), row.Overview());
    ReadArt(row.Art());
    // In the order of E_SOUND_TYPE. The two charging sounds are not given and become 0, which
    // stands for none.
    sounds = {row.ShootSound(), row.ReloadSound(), row.DeploySound()};

    meAmmo1Type = static_cast<fb::BulletType>(row.BulletType());
    miReloadMethod = row.ReloadMethod();
    mfDeploy = row.Deploy();
    miRange = row.Range();
    miBulletCount = row.BulletCount();
    miHitAction = row.HitAction();

    ReadRecoil(row.Recoil());
    ReadSpread(row.Spread());
    ReadCrosshair(row.Crosshair());
    ReadAutoShoot(row.AimModule());
    mfAimPrecision = row.AimPrecision();
    mfLockRange = row.AimRange();

    ReadHandling(row.WeaponAction(), row.AttachTag());
    const Row offset = row.Offset(), rotation = row.Rotation();
    mOffsetPos = {offset->X(), offset->Y(), offset->Z()};
    // The row holds angles about the three axes; the rotation is kept as a quaternion.
    mOffsetRot = FromEuler({rotation->X(), rotation->Y(), rotation->Z()});

    // Only the rids for now, because the accessories themselves may not have been read yet.
    for (const int32_t rid : Each(row.Accessories())) mFirearmsAccessories.push_back(rid);
    for (const int32_t rid : Each(row.FixedAccessories())) mFirearmsFixedAccessories.push_back(rid);
}

void JovWeaponData::Read(const fbs::Firearms& row) {
    ReadFirearm(row);
    meWeaponType = static_cast<fb::FirearmsType>(row.FirearmsType());
    miMaxClip1 = row.AmmoPerMag();
    mfFireDuration = row.TimeBetweenShots();
    mfReloadDuration = row.Duration();
}

// What higher levels make of it comes with the server's record.
void JovWeaponData::Read(const fbs::TFxPilotFirearm& row) {
    ReadFirearm(row);
    meWeaponType = static_cast<fb::FirearmsType>(row.FirearmType());
    const auto& levels = Each(row.LevelAttribute());
    const Row<fbs::TFxPilotFirearmAttribute> first = levels.size() > 0 ? levels.Get(0) : nullptr;
    // Here magazine size and timings belong to a level, not to the row itself, and only the first
    // level is used.
    miMaxClip1 = first->AmmoPerMag();
    mfFireDuration = first->TimeBetweenShots();
    mfReloadDuration = first->ReloadTime();
}

void JovWeaponData::ReadArt(Row<fbs::FirearmsArt> art) {
    // The model for lying on the ground, which GetModelPrefab loads.
    msPrefabName = TextOf(art->Pickup());
    // Effects are only noted as paths here, while the sprites below are fetched at once.
    msMuzzleEfx = TextOf(art->MuzzleFlash());
    msSmokeEfx = TextOf(art->Smoke());
    msShellEfx = TextOf(art->Shell());
    msDecalEfx = TextOf(art->Decal());
    mIcon = UISpriteUtility::GetSprite(TextOf(art->Icon()));
    mBigIcon = UISpriteUtility::GetSprite(TextOf(art->Weaponicon()));
    mNotifyIcon = UISpriteUtility::GetSprite(TextOf(art->UseWeaponIcon()));
}

void JovWeaponData::ReadRecoil(Row<fbs::FirearmsRecoil> recoil) {
    // The two base values are where JovWeaponAttribute starts from before it takes off the
    // accessories' shares.
    mRecoilUpBase = recoil->UpBase();
    mRecoilUpMax = recoil->UpMax();
    mRecoilLateralBase = recoil->LateralBase();
    mRecoilLateralMax = recoil->LateralMax();
    mRecoilDirectionChange = recoil->DirectionChange();
}

void JovWeaponData::ReadSpread(Row<fbs::FirearmsSpread> spread) {
    // Accessories scale this base value only; the two modifiers are not touched by
    // JovWeaponAttribute.
    mSpreadBaseSpread = spread->BaseSpread();
    mSpreadAimingModifier = spread->AimingModifier();
    mSpreadAdsModifier = spread->AdsModifier();
}

void JovWeaponData::ReadCrosshair(Row<fbs::FirearmsCrosshair> crosshair) {
    // In spite of its name this is the path of a template, which GetCrossHairPrefab loads.
    msCrossHairSpr = TextOf(crosshair->CrosshairPath());
    mCrossHairType = crosshair->CrosshairType();
    mCrossHairCrosshairSpread = crosshair->CrosshairSpread();
    mCrossHairWalkCrosshair = crosshair->WalkCrosshair();
    mCrossHairRunCrosshair = crosshair->RunCrosshair();
    mCrossHairCrouchCrosshair = crosshair->CrouchCrosshair();
    mCrossHairJumpCrosshair = crosshair->JumpCrosshair();
    mCrossHairShootCrosshair = crosshair->ShootCrosshair();
    mCrossHairMaxShootCrosshair = crosshair->MaxShootCrosshair();
}

void JovWeaponData::ReadAutoShoot(Row<fbs::FirearmsAimModule> aim) {
    miIsWaitAutoShoot = aim->AutoshootIsWaitShoot();
    mfWaitAutoshootIncSpeed = aim->AutoshootWaitIncSpeed();
    mfWaitAutoshootIncSpeedScope = aim->AutoshootWaitIncSpeedScoped();
    mfWaitAutoshootDecSpeed = aim->AutoshootWaitDecSpeed();
}

void JovWeaponData::ReadHandling(Row<fbs::FirearmAction> action, Row<fbs::FirearmAttachTag> tag) {
    // The number is taken over as it stands, so the rows have to keep to the values of
    // EWeaponActionType, where Grenade is 6 and not 4.
    mActionType = static_cast<EWeaponActionType>(action->ActionType());
    mbActionAfterShoot = action->PostShootAnim() == 1;
    mAttachPoint_HumanFormBack = tag->HumanFormBack();
    mAttachPoint_HumanFormHand = tag->HumanFormHand();
    mAttachPoint_TitanFormBack = tag->TitanFormBack();
    mAttachPoint_TitanFormHand = tag->TitanFormHand();
}

void JovWeaponData::ParseWeaponComponent() {
    const ItemDataManager& items = ItemDataManager::instance();
    for (const int32_t rid : mFirearmsAccessories) {
        // Rids without accessory data are passed over. Several accessories of one type may fit, so
        // each type has a list. To be run once for each firearm, as a second run would append them
        // all again.
        if (auto* data = items.GetData<JovWeaponComponentData>(rid)) mWeaponComponentData[data->meType].push_back(data);
    }
    for (const int32_t rid : mFirearmsFixedAccessories) {
        // Built-in ones are kept singly, one entry for a type.
        if (auto* data = items.GetData<JovWeaponComponentData>(rid)) mFixedComponentData.Add(data->meType, data);
    }
}

bool JovWeaponData::Takes(const JovWeaponComponentData& accessory) const {
    const auto* fitting = mWeaponComponentData.Find(accessory.meType);
    // Compares addresses, not contents: the accessory has to be the very object that
    // ItemDataManager gave out for its rid. A type for which nothing fits has no list at all.
    return fitting && std::ranges::count(*fitting, &accessory) > 0;
}

// ---- Before the first shot. Templates stay for the whole run; clips and copies go with each battle.

void JovWeaponData::Precache() {
    GetModelPrefab();
    GetCrossHairPrefab();
    GetSmokePrefab();
    for (const int32_t rid : sounds) {
        // Slots that hold 0 have no sound to load.
        if (rid > 0) BattleSoundClipPreload::instance().GetAudioClip(rid);
    }
    // The getter in the condition fills the member that is used after it. With an empty path, or a
    // template that was not found, no copies are reserved.
    if (GetDecalPrefab()) ObjectPool::Reserve(*mPrefabDecalObj, 30);
    if (GetMuzzlePrefab()) ObjectPool::Reserve(*mPrefabMuzzleObj, 10);
    if (GetShellPrefab()) ObjectPool::Reserve(*mPrefabShellObj, 10);
}

} // namespace varno
