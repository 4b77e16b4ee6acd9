#pragma once

// Locks without waiting: of the enemies in range who are in the middle of the screen, it fires at the one who is
// nearest to the crosshair. No weapon of today is worked so.

#include "view/input/modes/WeaponInputMode.h"

#include <optional>
#include <vector>

namespace engine {
class GameObject;
}

namespace varno {

class AreaLockInputMode final : public WeaponInputMode {
public:
    void OnShootStateChange(const JoystickContext& context) override;
    void Update(float deltaTime) override;

private:
    bool HandleShoot() override { return ShootInterval({.target = cachedTrans}); }
    // 1 is in the crosshair. None for who cannot be locked.
    std::optional<float> NearnessToAim(int32_t uid) const;

    std::vector<int32_t> enemyList;
    Ref<GameObject> cachedTrans;
};

} // namespace varno
