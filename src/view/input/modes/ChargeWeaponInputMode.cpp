#include "view/input/modes/ChargeWeaponInputMode.h"

#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/values/Fraction.h"
#include "view/crosshair/JovCrosshairCtrl.h"

namespace varno {

void ChargeWeaponInputMode::UpdateWeaponSystem() {
    constexpr float IntervalTime = 0.1f;
    weapon = CurrentWeapon();
    const JovWeaponData* data = weapon ? weapon->WeaponData() : nullptr;
    chargeTime = data ? Fraction(data->MaxPowerLevel(), data->PowerIncPerTurn()) * IntervalTime : 0;
}

void ChargeWeaponInputMode::Down() {
    fillAmount = curTime = 0;
    state = EState::WaitCharge;
}

void ChargeWeaponInputMode::Update(float deltaTime) {
    if (autoShoot && CurrentWeaponCanShoot()) {
        if (state == EState::None) Down();
        if (CheckAutoShoot()) Shoot();
    }
    if (isPressed || autoShoot) Charge(deltaTime);
    PressUpInputMode::Update(deltaTime);
}

void ChargeWeaponInputMode::Charge(float deltaTime) {
    // The ends of the crosshair's bow are hidden.
    constexpr float FillDefect = 0.1f;
    if (state == EState::Charge) {
        curTime += deltaTime;
        fillAmount = curTime < chargeTime ? curTime / chargeTime : 1;
        JovCrosshairCtrl::instance().SetFill(Lerp(FillDefect, 1 - FillDefect, fillAmount));
        if (curTime > chargeTime) state = EState::Ready;
    } else if (state == EState::WaitCharge && CurrentWeaponCanShoot()) {
        state = EState::Charge;
        weapon->WeaponCharge();
    }
}

void ChargeWeaponInputMode::StopCharge() {
    fillAmount = curTime = 0;
    state = EState::None;
    JovCrosshairCtrl::instance().SetFill(0);
    if (weapon) weapon->WeaponStopCharge();
}

void ChargeWeaponInputMode::Reset() {
    StopCharge();
    PressUpInputMode::Reset();
}

} // namespace varno
