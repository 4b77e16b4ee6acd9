#pragma once

// For a titan's weapon with power levels: it charges while it is pressed, which the crosshair shows, and fires with
// what it has when it is let go.

#include "view/input/modes/ChargeClock.h"
#include "view/input/modes/PressUpInputMode.h"

namespace varno {

class ChargeWeaponInputMode final : public PressUpInputMode {
public:
    void Update(float deltaTime) override;

private:
    enum class EState { None, WaitCharge, Charge, Ready };

    void UpdateWeaponSystem() override;
    void Down() override;
    void Cancel() override { StopCharge(); }
    bool HandleShoot() override { return ShootInterval({.charge = clock.FillAmount()}); }
    void EndShoot() override { Reset(); }
    void Reset() override;
    void Charge(float deltaTime);
    void StopCharge();

    Ref<JovBaseCombatWeapon> weapon;
    EState state = EState::None;
    ChargeClock clock;
};

} // namespace varno
