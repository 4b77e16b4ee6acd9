#pragma once

// How the thumb works a kind of weapon. The InputHandler has one of each, and speaks to that of the weapon in the
// player's hands. This one is for empty hands: it turns the camera and never fires.

#include "battle/weapon/ShootArgs.h"
#include "engine/math/Math.h"

namespace varno {

class JovAbstractWeaponSystem;
class JovBaseCombatWeapon;
class JovPlayerHandle;
struct JoystickContext;

class WeaponInputMode : public Trackable {
public:
    virtual ~WeaponInputMode() = default;

    // A change of weapons freezes the old mode, and tells and activates the new one, in this order.
    virtual void Freeze();
    void SetWeaponSystem(const Ref<JovAbstractWeaponSystem>& system);
    virtual void Active() { isActive = true; }
    void SetAutoShoot(bool flag);
    void SetReloading(bool flag) { isReloading = flag; }

    virtual void OnCameraDragUpdate(const JoystickContext& context);
    virtual void OnShootDragUpdate(const JoystickContext& context);
    virtual void OnShootStateChange(const JoystickContext& context) {}
    // The second fire button, which is no stick.
    virtual void ExtraStateChange(bool down) {}
    // It counts as let go, and nothing is thrown.
    virtual void CancelExtra() {}
    virtual void Update(float deltaTime) {}

protected:
    virtual void UpdateWeaponSystem() {}
    virtual void Reset() {}

    virtual bool CurrentWeaponCanShoot() const;
    Ref<JovBaseCombatWeapon> CurrentWeapon() const;
    Vec3 CurrentFirePoint() const;
    float CurrentRange() const;
    bool IsScope() const;
    static bool IsLivingEnemy(const JovPlayerHandle& player);
    // An enemy who lives is in the line of fire.
    virtual bool CheckAutoShoot() const;
    // The figure raises its weapon.
    static void ManualAim(bool flag);

    // HandleShoot, unless a reload counts down; OnShootSuccess if it has fired; EndShoot in any case.
    bool Shoot();
    virtual bool HandleShoot() { return ShootInterval({}); }
    virtual void OnShootSuccess();
    virtual void EndShoot() {}
    bool ShootInterval(const ShootArgs& args) const;
    bool ShootInterval(Vec3 point, Vec3 dir, const ShootArgs& args) const;

    bool isActive = false;
    bool autoShoot = false;
    bool isReloading = false;                  // as long as the HUD counts
    Ref<JovAbstractWeaponSystem> weaponSystem; // may be none
};

} // namespace varno
