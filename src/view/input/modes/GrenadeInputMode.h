#pragma once

// A hand grenade: press to see its way, let go to throw. After each throw the arm rests a moment.

#include "view/input/modes/HintWeaponInputMode.h"

namespace varno {

class GrenadeInputMode final : public HintWeaponInputMode {
private:
    bool CurrentWeaponCanShoot() const override;
    void Down() override;
    void Up() override;
    void Cancel() override;
    bool HandleShoot() override;
    Vec3 GetShootEuler() const override;
    void ShowLine() const override { HintWeaponInputMode::ShowLine(EParabolaType::Grenade, 0); }

    // Of the clock: the arm rests too while it holds a gun.
    float restsUntil = 0;
};

} // namespace varno
