#pragma once

// Finds whom a shot hits that arrives at once. It goes through people, and ends at anything else. The hits of each shot
// wait apart until they are read, so that two shots of one frame don't mix.

#include "battle/entity/JovAbstractEntityTargeting.h"

namespace varno {

class JovSimpleTargeting final : public JovAbstractEntityTargeting {
public:
    explicit JovSimpleTargeting(JovAbstractPlayer& masterEntity);

    void UpdateTargets() override;
    void UpdateTargets(const JovShootRay& ray) override { Cast(ray.origin, ray.direction, ray.distance); }
    // Of the oldest shot that has hit somebody.
    void targets(TargetList& into) override;
    void Clear() override;

private:
    void Cast(Vec3 origin, Vec3 direction, float distance);

    int32_t filterTeamIndex = -1;
    // The first so many are of the shots before the last, the others empty.
    std::vector<TargetList> m_targetsSet;
    ptrdiff_t waiting = 0;
};

} // namespace varno
