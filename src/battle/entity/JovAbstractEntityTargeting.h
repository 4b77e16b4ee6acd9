#pragma once

// The part of an entity that finds what its shots hit.

#include "battle/entity/IClientTickable.h"
#include "battle/entity/ShotRecords.h"

namespace varno {

class JovAbstractPlayer;

class JovAbstractEntityTargeting : public IClientTickable {
public:
    JovAbstractPlayer& master() const { return m_master; }

    // Of a shot along the camera's ray, or along this one.
    virtual void UpdateTargets() = 0;
    virtual void UpdateTargets(const JovShootRay& ray) = 0;
    // The hits of one shot, in exchange for what is in the list. That way no list loses its room.
    virtual void targets(TargetList& into) = 0;
    // Drops what nobody has read.
    virtual void Clear() = 0;

protected:
    explicit JovAbstractEntityTargeting(JovAbstractPlayer& masterEntity) : m_master(masterEntity) {}

    JovAbstractPlayer& m_master;
    TargetList m_targets;
};

} // namespace varno
