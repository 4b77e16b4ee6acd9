#pragma once

// A kind of titan weapon, at its first level. What higher levels make of it comes with the server's record.

#include "battle/item/data/JovWeaponData.h"

namespace varno {

// Any other number is a gun too.
enum class ETitanWeaponType : int32_t { AssaultRifle = 1, Grenade = 2, Thrower = 10, MissileLauncher = 11 };
enum class ETitanWeaponSubType : int32_t { Normal, Laser };

class JovTitanWeaponData final : public JovWeaponData {
public:
    void Read(const fbs::TFxTitanFirearm& row);
    void Precache() override;

    ETitanWeaponType GetFirearmType() const { return mFirearmType; }
    ETitanWeaponSubType GetFirearmSubType() const { return miFirearmSubType; }
    // Both are 0 unless it is charged.
    int32_t MaxPowerLevel() const override { return miMaxPowerLevel; }
    int32_t PowerIncPerTurn() const override { return miPowerIncPerTurn; }
    float mfBulletRadius = 0;

    // Each may be none.
    const Shared<const GameObject>& GetShootEffectPrefab() { return LoadPrefab(mPrefabShootEfxObj, msShootEffectStr); }
    const Shared<const GameObject>& GetChargeEffectPrefab() {
        return LoadPrefab(mPrefabChargeEfxObj, msChargeEffectStr);
    }
    const Shared<const GameObject>& GetChargeEffectLoopPrefab() {
        return LoadPrefab(mPrefabChargeLoopEfxObj, msChargeEffectLoopStr);
    }

private:
    void ReadRes(Row<fbs::TitanFirearmsRes> res);
    void ReadAim(Row<fbs::FirearmsAimModule> aim);

    ETitanWeaponType mFirearmType{};
    ETitanWeaponSubType miFirearmSubType{};
    int32_t miMaxPowerLevel = 0, miPowerIncPerTurn = 0;
    std::string msShootEffectStr, msChargeEffectStr, msChargeEffectLoopStr;
    Shared<const GameObject> mPrefabShootEfxObj, mPrefabChargeEfxObj, mPrefabChargeLoopEfxObj;
};

} // namespace varno
