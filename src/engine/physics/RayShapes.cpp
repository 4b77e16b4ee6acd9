#include "engine/physics/RayShapes.h"

#include <algorithm>

namespace engine {

bool EnterBox(const btVector3& from, const btVector3& way, const btVector3& halfSize, RayEntry& entry) {
    float enters = -BT_LARGE_FLOAT, leaves = BT_LARGE_FLOAT;
    int side = 0;
    for (int axis = 0; axis < 3; ++axis) {
        if (way[axis] == 0) {
            if (std::abs(from[axis]) > halfSize[axis]) return false;
            continue;
        }
        const float middle = -from[axis] / way[axis], half = halfSize[axis] / std::abs(way[axis]);
        if (middle - half > enters) {
            enters = middle - half;
            side = axis;
        }
        leaves = std::min(leaves, middle + half);
    }
    if (enters < 0 || enters > leaves) return false;
    entry.distance = enters;
    entry.normal.setZero();
    entry.normal[side] = way[side] > 0 ? -1 : 1;
    return true;
}

bool EnterBall(const btVector3& from, const btVector3& way, float radius, RayEntry& entry) {
    const float nearest = -from.dot(way);
    const float inside = radius * radius - (from + way * nearest).length2();
    if (inside <= 0) return false;
    entry.distance = nearest - std::sqrt(inside);
    entry.normal = (from + way * entry.distance) / radius;
    return entry.distance >= 0;
}

bool EnterCapsule(const btVector3& from, const btVector3& way, float radius, float halfLength, RayEntry& entry) {
    const btVector3 closest(0, std::clamp(from.y(), -halfLength, halfLength), 0);
    if (from.distance2(closest) < radius * radius) return false;
    // The side is a circle, seen from above.
    const btVector3 flatWay(way.x(), 0, way.z());
    const float flat = flatWay.length();
    if (flat > 0 && EnterBall({from.x(), 0, from.z()}, flatWay / flat, radius, entry)) {
        entry.distance /= flat;
        if (std::abs(from.y() + way.y() * entry.distance) <= halfLength) return true;
    }
    const btVector3 end(0, halfLength, 0);
    RayEntry bottom;
    const bool entersTop = EnterBall(from - end, way, radius, entry);
    const bool entersBottom = EnterBall(from + end, way, radius, bottom);
    if (entersBottom && (!entersTop || bottom.distance < entry.distance)) entry = bottom;
    return entersTop || entersBottom;
}

} // namespace engine
