/*
 * Moves from None over NotReady, WaitCharge and Charge to Ready, at most one step in each
 * UpdateLogic. SetWeapon must come before StartReady, which does nothing without a weapon. The
 * clock advances only in Charge, so waiting for CanShoot() adds nothing to FillAmount().
 */
#include "view/spare/WeaponFillHandler.h"

#include "battle/weapon/JovBaseHotWeapon.h"

namespace varno {

void WeaponFillHandler::SetWeapon(JovBaseHotWeapon& hotWeapon) {
    Reset();
    weapon = &hotWeapon;
    needFill = weapon->IsChargableWeapon();
    clock.SetWeapon(weapon->WeaponData());
}

void WeaponFillHandler::StartReady() {
    if (!weapon) return;
    if (weapon->GetClip1() < 1) {
        weapon->Reload();
        weapon->WeaponStopCharge();
    } else if (needFill) {
        clock.Reset();
        state = EState::NotReady;
        OnStart();
    }
}

void WeaponFillHandler::UpdateLogic(float deltaTime) {
    if (state == EState::NotReady && deltaTime > 0) {
        state = EState::WaitCharge;
    } else if (state == EState::WaitCharge && weapon && weapon->CanShoot()) {
        state = EState::Charge;
        weapon->WeaponCharge();
    } else if (state == EState::Charge && clock.Advance(deltaTime)) {
        state = EState::Ready;
    }
}

void WeaponFillHandler::End() {
    // Before Reset, so that whoever hears OnEnd can still read FillAmount().
    if (state == EState::Charge || state == EState::Ready) OnEnd();
    if (weapon) weapon->WeaponStopCharge();
    Reset();
}

void WeaponFillHandler::Reset() {
    clock.Reset();
    state = EState::None;
}

} // namespace varno
