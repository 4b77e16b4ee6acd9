#pragma once

// A fast bullet. One cast along its line decides at once whom it hits; what flies afterwards is only to be seen.

#include "battle/projectile/JovBaseGrenadeBullet.h"
#include "engine/physics/Physics.h"

namespace varno {

class JovBaseKineticBullet final : public JovBaseGrenadeBullet {
public:
    // Of the muzzle.
    Vec3 GetPosition() const override { return m_origin; }
    Quat GetRotation() const override { return LookRotation(m_dir); }

private:
    Shared<JovBulletPrototype> SpawnInternal() const override { return Pooled<JovBaseKineticBullet>(); }
    void Build(const Launch& launch) override;
    bool OnTick(float deltaTime) override;
    void Apply() override { Explode(); }

    void CastHits();
    const std::vector<Hit>& HitsOnTheWay() const;
    bool IsBlockedAt(Vec3 point) const;

    Vec3 m_origin{0};
    Vec3 m_dir{0};
    float m_range = 0;
    bool m_isApplied = false;
};

} // namespace varno
