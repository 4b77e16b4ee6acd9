#pragma once

// Finds entities before its caller, and leaves them with him for the nodes that shoot.
//
//     radius = 50.0; detectAngle = 30.0; targetMode = 1; targetLimit = 3; priorityTitan = 2; priorityHuman = 1;

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavTargetPick final : public ZevavFunctionalNode {
public:
    // Their name among the caller's values.
    static constexpr const char* pickedTargets = "picked_targets";

private:
    enum ETargetEnum : int32_t { E_TGT_SELF, E_TGT_ENEMIES, E_TGT_ALLIANCE, E_TGT_ALL };
    enum ETargetStrategyEnum : int32_t { E_STG_NEAREST, E_STG_LESS_HP, E_STG_FAREST };
    struct tagEntityPriority {
        int32_t priority = 0;
        EEntityType type = E_ENT_TYPE_PLAYER;
    };

    void OnInitialize() override;
    void Apply() override;

    bool IsInSight(const JovAbstractPlayer& entity, const GameObject& from) const;
    bool IsOnWantedSide(const JovAbstractPlayer& entity) const;
    // The lower, the sooner it is taken: by the first, then by the second.
    ptrdiff_t PlaceOfKind(const JovAbstractPlayer& entity) const;
    float Rank(const JovAbstractPlayer& entity, Vec3 from) const;

    float m_maxRadius = 100;
    float m_minRadius = 1;
    float m_detectAngleCos = 0.707f;
    int32_t targetLimit = -1;
    ETargetEnum targetMode = E_TGT_ENEMIES;
    ETargetStrategyEnum targetStg = E_STG_NEAREST;
    std::vector<tagEntityPriority> m_priorityList; // the highest first
};

} // namespace varno
