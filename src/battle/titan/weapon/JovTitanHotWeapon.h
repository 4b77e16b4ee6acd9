#pragma once

// A titan's gun; pilots carry some too. Its shots are projectiles, which report their hits themselves. One with power
// levels is charged first, and then reaches further and scatters less.

#include "battle/titan/weapon/JovTitanWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "view/effects/JovEffectSequence.h"

namespace engine {
class MotionController;
}

namespace varno {

class JovLaserEffector;
struct FightVehicleWeaponPM;

class JovTitanHotWeapon : public JovBaseHotWeapon {
public:
    JovTitanWeaponData& TitanData() const { return static_cast<JovTitanWeaponData&>(*mWeaponData); }
    int32_t GetWeaponType() const override;
    int32_t GetClip1() const override;

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void Deploy() override;
    void Holster() override;
    void Remove() override;

    // That he fires is told apart from what he fires.
    void ShootRemote() override {}
    // With the power level that the shooter has reported.
    void ShootRemote(Vec3 dir, int32_t userParam) override;

    bool IsChargableWeapon() const override { return mWeaponData && mWeaponData->MaxPowerLevel() > 0; }
    bool IsWeaponCharging() const override { return mbIsCharing; }
    void WeaponCharge() override;
    void WeaponChargeRemote() override;
    void WeaponStopCharge() override;

protected:
    struct Shot {
        Vec3 from{}, direction{};
        // None for one that is only replayed.
        std::optional<int32_t> actionId{};
        int32_t powerLevel = 0;
        Ref<GameObject> target{};
    };

    void PrimaryAttack(const ShootArgs& args) override;
    void FinishReload() override;
    void PlayWeaponReloadAnim() override;
    void PlayWeaponPrimaryAttackAnim() override;

    Shared<FightVehicleWeaponPM> Record() const;
    Vec3 ShootDirection() const;
    // To the server.
    void Report(const Shot& shot, int32_t userParam) const;
    void Launch(const Shot& shot) const;
    void ShowShot();
    void PlayShootEffect() const;

    // The beam of a laser; none for others.
    Ref<JovLaserEffector> mCustomEffector;

private:
    int32_t GetWeaponForm() const;
    // Null unless a titan carries it.
    Ref<MotionController> Motions() const;
    // Then it leaves no hole at once, straight ahead.
    bool Explodes() const;
    float PowerOf(int32_t level) const;
    // A person sees the bow of what he lobs, and a bot reckons it.
    Vec3 InABow(Vec3 aim, const Ref<GameObject>& target) const;
    void TellOfCharge(bool charges) const;

    bool mbIsCharing = false;
    JovEffectSequence mEffectCtrl;
};

} // namespace varno
