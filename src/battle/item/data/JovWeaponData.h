#pragma once

// A kind of firearm, as it is without accessories. Times are seconds, ranges metres, angles degrees.

#include "battle/item/data/ItemData.h"
#include "engine/math/Math.h"
#include "protocol/Messages.h"

#include <array>

namespace varno {

class JovWeaponComponentData;

enum class EWeaponActionType { None, Long, Short, Sub, Grenade = 6 };

class JovWeaponData : public ItemData {
public:
    enum E_SOUND_TYPE { E_SHOOT, E_RELOAD, E_DEPLOY, E_WEAPON_CHARGE, E_WEAPON_CHARGE_SHOOT, E_MAX };
    // The size of a magazine that is not there.
    static constexpr int32_t WEAPON_NOCLIP = -1;

    JovWeaponData();

    // One that is found in the battle, and one that a pilot brings along.
    void Read(const fbs::Firearms& row);
    void Read(const fbs::TFxPilotFirearm& row);
    // Looks its accessories up, once all items are read.
    void ParseWeaponComponent();
    void Precache() override;

    // ---- Firing

    fb::FirearmsType meWeaponType;
    fb::BulletType meAmmo1Type;
    int32_t miMaxClip1 = WEAPON_NOCLIP;
    int32_t miReloadMethod = 0;
    float mfFireDuration = 0, mfReloadDuration = 0, mfDeploy = 0;
    int32_t miRange = 0;
    // Pellets in a shot.
    int32_t miBulletCount = 0;
    // The flow that runs where it hits.
    int32_t miHitAction = 0;

    int32_t GetMaxClip1() const { return miMaxClip1; }
    int32_t ReloadMethod() const { return miReloadMethod; }
    // Only titans' weapons have projectiles, or are charged.
    Row<fbs::TFxFirearmBulletBehavior> GetBulletBehaviour() const { return mBulletBeh; }
    virtual int32_t MaxPowerLevel() const { return 0; }
    virtual int32_t PowerIncPerTurn() const { return 0; }

    // ---- Recoil and spread

    float mRecoilUpBase = 0, mRecoilUpMax = 0;
    float mRecoilLateralBase = 0, mRecoilLateralMax = 0;
    // Kicks before it goes to the other side.
    int32_t mRecoilDirectionChange = 0;

    float mSpreadBaseSpread = 0;
    float mSpreadAimingModifier = 0, mSpreadAdsModifier = 0;

    // ---- Crosshair and help with aiming

    std::string msCrossHairSpr;
    int32_t mCrossHairType = 0;
    float mCrossHairCrosshairSpread = 0;
    float mCrossHairWalkCrosshair = 0, mCrossHairRunCrosshair = 0;
    float mCrossHairCrouchCrosshair = 0, mCrossHairJumpCrosshair = 0;
    float mCrossHairShootCrosshair = 0, mCrossHairMaxShootCrosshair = 0;
    int32_t CrosshairType() const { return mCrossHairType; }

    float mfAimPrecision = 0;
    float mfLockRange = 0;
    int32_t miIsWaitAutoShoot = 0;
    float mfWaitAutoshootIncSpeed = 0, mfWaitAutoshootIncSpeedScope = 0, mfWaitAutoshootDecSpeed = 0;

    // The frame around a locked target, of titans' weapons.
    bool mbIsAimHint = false;
    float mAimLockTime = 0, mAimCancelLockTime = 0, mAimStartLockTime = 0, mAimRadius = 0;
    float mAimFrameSizeRate = 0, mAimFrameSizeHuman = 0, mAimFrameSizeTitan = 0;
    float mAimFrameMinSize = 0, mAimFrameMaxSize = 0, mAimFrameGone = 0;
    Shared<Sprite> mAimFrameIcon;

    // ---- How it is held

    EWeaponActionType mActionType = EWeaponActionType::None;
    bool mbActionAfterShoot = false;
    Vec3 mvScale{1};
    Vec3 mOffsetPos{};
    Quat mOffsetRot{1, 0, 0, 0};
    int32_t mAttachPoint_HumanFormBack = 0, mAttachPoint_HumanFormHand = 0;
    int32_t mAttachPoint_TitanFormBack = 0, mAttachPoint_TitanFormHand = 0;

    // ---- Effects and sounds. Each template may be none.

    const Shared<const GameObject>& GetCrossHairPrefab() { return LoadPrefab(mPrefabCrossHairObj, msCrossHairSpr); }
    const Shared<const GameObject>& GetMuzzlePrefab() { return LoadPrefab(mPrefabMuzzleObj, msMuzzleEfx); }
    const Shared<const GameObject>& GetSmokePrefab() { return LoadPrefab(mPrefabSmokeObj, msSmokeEfx); }
    const Shared<const GameObject>& GetShellPrefab() { return LoadPrefab(mPrefabShellObj, msShellEfx); }
    const Shared<const GameObject>& GetDecalPrefab() { return LoadPrefab(mPrefabDecalObj, msDecalEfx); }
    // Where bullets leave marks.
    uint32_t miDecalLayerMask = 0;

    // 0 when it has none.
    int32_t WeaponSoundRid(E_SOUND_TYPE type) const { return type >= 0 && type < E_MAX ? sounds[type] : 0; }
    int32_t GetShootSound() const { return sounds[E_SHOOT]; }

    // ---- Accessories: those that fit, and those that are built in

    bool Takes(const JovWeaponComponentData& accessory) const;
    std::vector<int32_t> mFirearmsAccessories, mFirearmsFixedAccessories;
    OrderedMap<fb::FirearmsAccessoriesType, std::vector<JovWeaponComponentData*>> mWeaponComponentData;
    OrderedMap<fb::FirearmsAccessoriesType, JovWeaponComponentData*> mFixedComponentData;

protected:
    // The parts of a row that all firearms have.
    void ReadRecoil(Row<fbs::FirearmsRecoil> recoil);
    void ReadSpread(Row<fbs::FirearmsSpread> spread);
    void ReadCrosshair(Row<fbs::FirearmsCrosshair> crosshair);
    void ReadAutoShoot(Row<fbs::FirearmsAimModule> aim);
    void ReadHandling(Row<fbs::FirearmAction> action, Row<fbs::FirearmAttachTag> tag);

    std::string msMuzzleEfx, msSmokeEfx, msShellEfx, msDecalEfx;
    std::array<int32_t, E_MAX> sounds{};
    Row<fbs::TFxFirearmBulletBehavior> mBulletBeh;

private:
    template<class Firearm> void ReadFirearm(const Firearm& row);
    void ReadArt(Row<fbs::FirearmsArt> art);

    Shared<const GameObject> mPrefabCrossHairObj, mPrefabMuzzleObj, mPrefabSmokeObj, mPrefabShellObj, mPrefabDecalObj;
};

} // namespace varno
