#pragma once

// A guided missile. It flies straight at first, climbs to a high point, and dives at its target, or without one at the
// end of the line on which it was fired. It steers by turning its engine.

#include "battle/projectile/JovBaseGrenadeBullet.h"

namespace varno {

class JovBaseMissileBullet final : public JovBaseGrenadeBullet {
    enum E_STATE { E_STATE_NONE, E_STATE_CHASING_HIGHTPOINT, E_STATE_CHASING_TARGET, E_STATE_FREE };

    Shared<JovBulletPrototype> SpawnInternal() const override { return Pooled<JovBaseMissileBullet>(); }
    void Build(const Launch& launch) override;
    bool OnTick(float deltaTime) override;

    void Navigate(float deltaTime);
    void ChooseBodyPart();
    void ChooseHighPoint(float deltaTime);
    Vec3 ChasedPoint() const;
    // True when it will be there within this step.
    bool Chase(Vec3 point, float deltaTime);
    Quat TailChase(Vec3 way);
    Quat ProportionalNavigation(Vec3 way, float deltaTime);

    float m_fuel = -1;
    Ref<GameObject> m_target;
    Vec3 m_bulletDir{0};
    float m_shootRange = 0;
    Vec3 m_rayEndPoint{0};

    E_STATE m_chasingState = E_STATE_NONE;
    float m_elapsedTime = 0;
    Vec3 m_highPoint{0};
    // As they were a step ago: the line of sight, where it wanted to go, how far it was.
    Vec3 los{0};
    Vec3 desiredRotation{0};
    float previousDistance = 0;
};

} // namespace varno
