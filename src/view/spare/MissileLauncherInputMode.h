#pragma once

// Missiles without a lock panel: while it is pressed it fires at the enemy in the crosshair, and when it is let go at
// nobody. No weapon of today is worked so.

#include "view/input/modes/PressShootInputMode.h"

namespace varno {

class MissileLauncherInputMode final : public PressShootInputMode {
    bool HandleShoot() override;
    void Up() override { ShootInterval({}); }
};

} // namespace varno
