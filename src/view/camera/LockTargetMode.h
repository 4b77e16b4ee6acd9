#pragma once

// Help with the aim: which enemy the battle's camera holds on to, and for how long it may. What the camera then does
// is up to those who derive from this.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class BattleCamera;
class JovAbstractPlayer;

class LockTargetMode {
public:
    // Who is nearer needs no help.
    static constexpr float minDist = 10;

    explicit LockTargetMode(const BattleCamera& camera) : battleCamera(camera) {}
    virtual ~LockTargetMode() = default;

    bool HasTarget() const { return static_cast<bool>(target); }
    // The object of an entity's outer lock; none lets go.
    void LockTarget(const Ref<GameObject>& newTarget);
    // Lets go, and takes nobody for so long.
    void Freeze(float seconds);
    void PassTime(float deltaTime) { lockFreezeTime = std::max(0.0f, lockFreezeTime - deltaTime); }

protected:
    virtual void OnTargetChanged() {}

    // Of an enemy, in the middle of the screen.
    Ref<GameObject> GetFirstOuterHit() const;
    Ref<GameObject> GetFirstInnerHit() const;
    // Lets go of who has died, come near, or is out of sight or reach.
    void CheckCurTarget();

    const BattleCamera& battleCamera;
    Ref<GameObject> target;

private:
    bool CanLockTarget(const GameObject& object) const;
    bool IsInSight(Vec3 place) const;

    float lockFreezeTime = 0;
};

} // namespace varno
