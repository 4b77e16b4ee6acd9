#pragma once

// A mode that knows a press: the fire stick or the second fire button is held, and the weapon can shoot. A press ends
// with Up, or with Cancel when it was called off or the weapon no longer can.

#include "view/input/modes/WeaponInputMode.h"

namespace varno {

class PressStateInputMode : public WeaponInputMode {
public:
    void Freeze() override;
    void OnShootStateChange(const JoystickContext& context) override;
    void ExtraStateChange(bool down) override;
    void CancelExtra() override;
    void Update(float deltaTime) override { AskWeapon(); }

protected:
    virtual void Down() {}
    virtual void Up() {}
    virtual void Cancel() {}
    void Reset() override { ResetShootState(); }
    void ResetShootState();
    void AskWeapon();

    bool isPressed = false;

private:
    void CheckPress();

    bool joystickDown = false;
    bool extraBtnDown = false;
    bool enableShoot = false;
    bool isCanceled = false;
    bool held = false; // what these made, when they last changed
};

} // namespace varno
