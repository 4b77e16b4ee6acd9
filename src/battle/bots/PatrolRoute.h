#pragma once

// A round of a map, which bots walk while they know of no enemy. Its waypoints are its children, in their order.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class PatrolRoute final : public Component {
public:
    std::vector<Vec3> GetRoute() const;
    // The one with the nearest waypoint, if that is within so many metres.
    static Ref<PatrolRoute> Near(Vec3 place, float within);

    void OnShown() override;
    void OnHidden() override;
};

} // namespace varno
