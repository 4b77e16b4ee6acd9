/*
 * Fills the description of a titan weapon from its table row. Read copies the numbers of the first
 * level and of the weapon itself, looks up its bullet behaviour, and hands the linked rows to
 * helpers for recoil, spread, crosshair, aim and handling. Effects are kept as names here; the
 * header's getters load their prefabs on demand, and Precache asks for one ahead of time.
 */
#include "battle/titan/weapon/JovTitanWeaponData.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace varno {

void JovTitanWeaponData::Read(const fbs::TFxTitanFirearm& row) {
    const Row res = row.Res();
    ReadNames(row.Rid(), res->Title(), res->Overview());
    ReadRes(res);

    const auto& levels = Each(row.LevelAttribute());
    // An empty list must not be indexed, so the row is null then.
    const Row<fbs::TFxTitanFirearmAttribute> first = levels.size() > 0 ? levels.Get(0) : nullptr;
    miMaxClip1 = first->AmmoPerMag();
    mfFireDuration = first->TimeBetweenShots();
    mfReloadDuration = first->ReloadTime();

    // The enum has a fixed underlying type, so a number without a name survives the cast: 3 stays
    // 3 and equals none of the named types.
    mFirearmType = static_cast<ETitanWeaponType>(row.FirearmType());
    miFirearmSubType = static_cast<ETitanWeaponSubType>(row.FirearmSubType());
    miRange = row.Range();
    miReloadMethod = row.ReloadMethod();
    mfDeploy = row.DeployTime();
    miBulletCount = row.BulletCount();
    mBulletBeh = StaticDataManager::instance().getFirearmBulletBeh(row.BulletBeh());
    // Needs the behaviour looked up on the line before.
    mfBulletRadius = mBulletBeh->Radius();

    ReadRecoil(row.Recoil());
    ReadSpread(row.Spread());
    ReadCrosshair(row.Crosshair());
    ReadAim(row.AimModule());
    ReadHandling(row.WeaponAction(), row.AttachTag());

    // Only a weapon with a charge row gets these values; for others both power numbers keep their
    // 0. The effect names come from the resource row, not from the charge row.
    if (const Row charge = row.WeaponCharge()) {
        miMaxPowerLevel = charge->MaxPowerLevel();
        miPowerIncPerTurn = charge->PowerIncPerTurn();
        msChargeEffectStr = TextOf(res->WeaponChargeEffect());
        msChargeEffectLoopStr = TextOf(res->WeaponChargeLoopEffect());
    }
}

void JovTitanWeaponData::ReadRes(Row<fbs::TitanFirearmsRes> res) {
    msPrefabName = TextOf(res->Pickup());
    msMuzzleEfx = TextOf(res->MuzzleFlash());
    msShellEfx = TextOf(res->Shell());
    msSmokeEfx = TextOf(res->Smoke());
    msDecalEfx = TextOf(res->Decal());
    msShootEffectStr = TextOf(res->Shooteffect());
    mIcon = UISpriteUtility::GetSprite(TextOf(res->Icon()));
    mBigIcon = UISpriteUtility::GetSprite(TextOf(res->Weaponicon()));
    mNotifyIcon = UISpriteUtility::GetSprite(TextOf(res->UseWeaponIcon()));
    // Filled by position, so swapping two entries would swap their sounds.
    sounds = {res->ShootSound(), res->ReloadSound(), res->DeploySound(), res->WeaponChargeSound(),
              res->WeaponChargeShootSound()};
}

void JovTitanWeaponData::ReadAim(Row<fbs::FirearmsAimModule> aim) {
    ReadAutoShoot(aim);
    // Stored as a number in the table; anything but 0 turns the hint on.
    mbIsAimHint = aim->AimHint() != 0;
    mAimLockTime = aim->AimLockTime();
    mAimCancelLockTime = aim->AimCancelLockTime();
    mAimStartLockTime = aim->AimStartLockTime();
    mAimRadius = aim->AimRadius();
    mAimFrameSizeRate = aim->AimFrameSizeRate();
    mAimFrameSizeHuman = aim->AimFrameSizeHuman();
    mAimFrameSizeTitan = aim->AimFrameSizeTitan();
    mAimFrameMinSize = aim->AimFrameMinSize();
    mAimFrameMaxSize = aim->AimFrameMaxSize();
    mAimFrameGone = aim->AimFrameGone();
    mAimFrameIcon = UISpriteUtility::GetSprite(TextOf(aim->AimFrame()));
}

void JovTitanWeaponData::Precache() {
    // The result is dropped, as the call is made for its loading. The charge prefabs are not asked
    // for here and wait for their own getters.
    GetShootEffectPrefab();
    JovWeaponData::Precache();
}

} // namespace varno
