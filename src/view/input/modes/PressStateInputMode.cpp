#include "view/input/modes/PressStateInputMode.h"

#include "view/input/JoystickContext.h"

namespace varno {

void PressStateInputMode::Freeze() {
    ResetShootState();
    WeaponInputMode::Freeze();
}

void PressStateInputMode::OnShootStateChange(const JoystickContext& context) {
    isCanceled = context.isCanceled;
    joystickDown = context.state == EInputState::Down;
    CheckPress();
}

void PressStateInputMode::ExtraStateChange(bool down) {
    isCanceled = false;
    extraBtnDown = down;
    CheckPress();
}

void PressStateInputMode::CancelExtra() {
    isCanceled = true;
    extraBtnDown = false;
    CheckPress();
}

void PressStateInputMode::ResetShootState() {
    joystickDown = extraBtnDown = false;
    CheckPress();
}

void PressStateInputMode::AskWeapon() {
    enableShoot = CurrentWeaponCanShoot();
    CheckPress();
}

// Up may shoot, and the end of that shot reset the mode and come here again: so the state is written first.
void PressStateInputMode::CheckPress() {
    const bool now = enableShoot && (joystickDown || extraBtnDown);
    if (std::exchange(held, now) == now) return;
    isPressed = now;
    if (now) {
        Down();
    } else if (isCanceled || !CurrentWeaponCanShoot()) {
        Cancel();
    } else {
        Up();
    }
}

} // namespace varno
