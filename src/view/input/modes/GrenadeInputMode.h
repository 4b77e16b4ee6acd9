#pragma once

// A hand grenade: press to see its way, let go to throw. After each throw the arm rests a moment.

#include "view/input/modes/HintWeaponInputMode.h"

namespace varno {

class GrenadeInputMode final : public HintWeaponInputMode {
public:
    void Update(float deltaTime) override;

private:
    bool CurrentWeaponCanShoot() const override { return coolTime < 0; }
    void Down() override;
    void Up() override;
    void Cancel() override;
    bool HandleShoot() override;
    Vec3 GetShootEuler() const override;
    void ShowLine() const override { HintWeaponInputMode::ShowLine(EParabolaType::Grenade, 0); }

    float coolTime = 0;
};

} // namespace varno
