#pragma once

// A rifle for trying things out without a server: it counts its own cartridges, and tells only its owner of a shot.

#include "battle/weapon/JovBaseHotWeapon.h"

namespace varno {

class JovWeaponAk47 final : public JovBaseHotWeapon {
public:
    int32_t m_iClip1 = 0;

    void DryFire() { m_flNextPrimaryAttack = GameTime() + 0.15f; }
    void PrimaryAttack(const ShootArgs& args) override;
};

} // namespace varno
