#pragma once

// A projectile with a body. It is thrown, falls and bounces, explodes when it touches something or its time is up, and
// hits all who are near.

#include "battle/actor/JovCollisionHitDetection.h"
#include "battle/projectile/JovBulletPrototype.h"

#include <optional>

namespace engine {
class RigidBody;
}

namespace varno {

class JovBaseGrenadeBullet : public JovBulletPrototype {
public:
    ~JovBaseGrenadeBullet() override { StopSensing(); }

    // Told where each of this prototype's projectiles explodes.
    Callback<Vec3> customExplosionCb;

    void OnTracked() override;
    Vec3 GetPosition() const override;
    Quat GetRotation() const override;
    void SetBulletLayer(int32_t layer) override;
    void Release() override;

protected:
    // The world and everybody in it.
    static uint32_t HitMask();

    Shared<JovBulletPrototype> SpawnInternal() const override;
    void Build(const Launch& launch) override;
    bool OnTick(float deltaTime) override;
    void Apply() override;
    void RemoteApply() override;

    // True the first time.
    bool LaunchOnce();
    void RecordPosition();
    // Effect, sound and flow.
    void Explode();

    // Both are missing when its data names no template.
    Ref<GameObject> m_bulletView;
    Ref<RigidBody> m_bulletBody;
    bool m_breakTick = false; // the flight has ended

private:
    // From the pool, since what is referred to for the first time asks for memory.
    struct Sensor final : AbstractSmartObj, ICollisionSensor {
        void OnCollidedEvent(Collider& col, bool isEnter) override { bullet->OnCollidedEvent(col, isEnter); }
        void OnRelease() override { layerMask = 0; }
        JovBaseGrenadeBullet* bullet = nullptr;
    };

    void OnCollidedEvent(Collider& col, bool isEnter);
    void StopSensing();
    void BuildBody(float powerLevelMod);
    void ShowTrails(bool shown) const;
    void PassThroughOwner(bool passes) const;
    bool UpdateHitPoint();
    void CollectInSphere();
    void CollectTouched();
    JovTargetContext* HitOn(int32_t uid) const;
    JovTargetContext& AddHitOn(int32_t uid);

    Ref<JovCollisionHitDetection> m_hitDetect;
    Lent<Sensor> sensor;
    Ref<Collider> m_bulletCollider;
    std::optional<Vec3> launchVelocity;
    // In the last two steps of its flight.
    std::optional<Vec3> latestPosition, previousPosition;
    Vec3 m_hitPoint{0};
    Vec3 m_hitNormal = Up;
    int32_t m_lastCollideUid = 0;
    uint8_t m_lastCollideBodyPart = 1;
};

} // namespace varno
