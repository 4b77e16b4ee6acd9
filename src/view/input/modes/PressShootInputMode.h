#pragma once

// Fires for as long as it is pressed. With automatic fire it also does so at an enemy in the crosshair, for most
// weapons after he has been there a moment; the crosshair shows that wait.

#include "view/input/modes/PressStateInputMode.h"

namespace varno {

class PressShootInputMode : public PressStateInputMode {
public:
    void Update(float deltaTime) override;

protected:
    void UpdateWeaponSystem() override;
    void EndShoot() override { ResetFoolAutoShoot(); }
    void Reset() override;

private:
    enum class EFoolAutoShootState { None, Inc, Dec };

    void UpdateAutoShoot(float deltaTime);
    void WaitOnTarget(float deltaTime);
    void LoseTarget(float deltaTime);
    void ResetFoolAutoShoot();

    EFoolAutoShootState curState = EFoolAutoShootState::None;
    float progress = 0; // it fires above 1
    bool needFoolAutoShoot = false;
    bool isScope = false; // as the crosshair was last told
    // A second.
    float incSpeed = 0.5f, incSpeedScope = 1, decSpeed = -1;
};

} // namespace varno
