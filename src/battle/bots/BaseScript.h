#pragma once

// The mind of a bot that this device runs. He goes for the nearest enemy, steps from side to side once he has him in
// sight and range, and fires bursts. With nobody in sight he keeps inside the safe zone, and where there are
// strongholds they come first. It stands on the body's object, turned off, beside a NavAgent and a TargetScript.

#include "battle/bots/GunScript.h"
#include "data/Tables.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <span>

namespace engine {
class NavAgent;
}

namespace varno {

class JovAbstractPlayer;
class TargetScript;

class BaseScript final : public Component {
public:
    GunScript gunScript;
    // Metres a second.
    float runSpeed = 4;
    float dodgeSpeed = 3;

    void Tune(const fbs::AiAttributes& attrs);

    void EnableAI();
    void KillAI();
    bool isCurrentlyActive() const { return Enabled(); }
    // He was hit: he looks all around, and steps aside.
    void Damage();
    // From now on they keep near him while they see no enemy.
    void Lead(std::span<const Ref<BaseScript>> squadMembers);

    // Whom he is after.
    const Ref<TargetScript>& Enemy() const { return enemy; }

    void OnCreated() override;
    void OnFrame() override;

private:
    JovAbstractPlayer& Master() const;
    bool Swims() const;

    void Think();
    void ChooseEnemy();
    bool Sees(const TargetScript& other) const;
    void ChooseWay();
    bool KeepToTeam();
    bool FollowCaptain();
    bool StayNear(const TargetScript& mate, float metres);
    bool TakeStronghold();
    void Roam();
    void Strafe();
    void GoTo(Vec3 place, float speed);
    void OpenDoorAhead() const;
    void ChooseWeapon();
    void Aim(float deltaTime);
    float RangeOfFire() const;
    void AskForTitan() const;

    Ref<ActorEntityWrapper> body;
    Ref<NavAgent> navI;
    Ref<TargetScript> myTargetScript;

    Ref<BaseScript> captain;
    Ref<TargetScript> enemy;
    bool hasHimInSight = false;
    // Of the nearest patrol route.
    std::optional<size_t> waypoint;
    // Seconds.
    float toThought = 0, toStride = 0, toSummons = 0, toChangeOfWeapon = 0;
    // So long he also notices who is behind him.
    float alert = 0;
};

} // namespace varno
