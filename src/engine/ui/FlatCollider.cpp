#include "engine/ui/FlatCollider.h"

namespace engine {

DESCRIBE(FlatCollider, Component) { fields("corners", &FlatCollider::corners); }

bool FlatCollider::Contains(Vec3 worldPoint) const {
    const Vec2 point = Object().PointToLocal(worldPoint);
    // Who goes right from inside crosses its edges an odd number of times.
    bool inside = false;
    for (size_t i = 0; i < corners.size(); ++i) {
        const Vec2 from = corners[i], to = corners[(i + 1) % corners.size()];
        if ((from.y > point.y) == (to.y > point.y)) continue;
        if (point.x < from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y)) inside = !inside;
    }
    return inside;
}

} // namespace engine
