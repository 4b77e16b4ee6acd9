#pragma once

// For a titan's missiles. The HUD's lock panel finds their target and fires them; this only tells it what happens.

#include "view/input/modes/WeaponInputMode.h"

namespace varno {

class MissileLauncherInputModeNew final : public WeaponInputMode {
public:
    void Active() override;
    void Freeze() override;
    void OnShootStateChange(const JoystickContext& context) override;
    void ExtraStateChange(bool down) override;

private:
    void Reset() override;
};

} // namespace varno
