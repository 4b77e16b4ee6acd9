#pragma once

// Marks a body as something that the bots of other teams go for.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

namespace varno {

class JovEntityWrapper;

class TargetScript final : public Component {
public:
    static constexpr int32_t noTeam = -1;

    // The body says so itself.
    Ref<JovEntityWrapper> targetObject;

    // With its first team it becomes a target.
    void SetNewTeam(int32_t newTeam);
    void EnableTarget();
    void DisableTarget();

    // A pilot on foot.
    bool IsHuman() const;
    bool IsEnemyOf(const TargetScript& other) const { return myTeamID != other.myTeamID; }
    // Alive, awake, and neither in the plane nor under a parachute.
    bool IsWithinReach() const;
    // Where one aims at it, and where it looks from.
    Vec3 AimPoint() const;
    // Nothing solid is between.
    bool IsVisibleFrom(Vec3 eye) const;

    // All that are turned on, of whatever team.
    static const std::vector<Ref<TargetScript>>& All();

    void OnDestroyed() override { DisableTarget(); }

private:
    int32_t myTeamID = noTeam;
    bool isRegistered = false;
};

} // namespace varno
