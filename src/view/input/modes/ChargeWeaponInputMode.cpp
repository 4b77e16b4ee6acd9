#include "view/input/modes/ChargeWeaponInputMode.h"

#include "battle/weapon/JovBaseCombatWeapon.h"

namespace varno {

void ChargeWeaponInputMode::UpdateWeaponSystem() {
    weapon = CurrentWeapon();
    clock.SetWeapon(weapon ? weapon->WeaponData() : nullptr);
}

void ChargeWeaponInputMode::Down() {
    clock.Reset();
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
    if (state == EState::Charge) {
        if (clock.Advance(deltaTime)) state = EState::Ready;
    } else if (state == EState::WaitCharge && CurrentWeaponCanShoot()) {
        state = EState::Charge;
        weapon->WeaponCharge();
    }
}

void ChargeWeaponInputMode::StopCharge() {
    clock.Reset();
    state = EState::None;
    if (weapon) weapon->WeaponStopCharge();
}

void ChargeWeaponInputMode::Reset() {
    StopCharge();
    PressUpInputMode::Reset();
}

} // namespace varno
