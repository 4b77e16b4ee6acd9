#pragma once

#include "battle/projectile/grenade/JovBaseGrenade.h"

namespace varno {

// While its cloud stands, nobody can lock on a target behind it.
class JovSmokeGrenade final : public JovBaseGrenade {
public:
    void Explode(Vec3 point) override;
};

} // namespace varno
