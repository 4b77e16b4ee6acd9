/*
 * Works out by formula where a ray first meets a shape centered at the origin, in the shape's own
 * axes. Box and ball are solved directly, the capsule is put together from balls, and the rounded
 * box from boxes and capsules, with the nearest entry winning. Except for the plain box, the way
 * must have length one. An entry means something only when the answer is true, because it may be
 * written before a shape is ruled out.
 */
#include "engine/physics/RayShapes.h"

#include <algorithm>

namespace engine {

// The ray is inside once it has entered the slabs of all three axes and left none. From x = -3
// along +x into a half size of 1, middle is 3 and half is 1, so it enters at 2 with the normal at
// -x.
bool EnterBox(const btVector3& from, const btVector3& way, const btVector3& halfSize, RayEntry& entry) {
    float enters = -BT_LARGE_FLOAT, leaves = BT_LARGE_FLOAT;
    int side = 0;
    for (int axis = 0; axis < 3; ++axis) {
        // Along this axis the ray never gets nearer, and dividing by zero is avoided.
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
    // The square of half the way through the ball. With radius 1, seen from 3 away and straight
    // on, nearest is 3 and this is 1, so the distance is 2.
    const float inside = radius * radius - (from + way * nearest).length2();
    if (inside <= 0) return false;
    entry.distance = nearest - std::sqrt(inside);
    entry.normal = (from + way * entry.distance) / radius;
    return entry.distance >= 0;
}

bool EnterCapsule(const btVector3& from, const btVector3& way, float radius, float halfLength, RayEntry& entry) {
    const btVector3 closest(0, std::clamp(from.y(), -halfLength, halfLength), 0);
    // Has to be asked first: from within the shaft, a ray could still enter one of the end balls.
    if (from.distance2(closest) < radius * radius) return false;
    // The side is a circle, seen from above.
    const btVector3 flatWay(way.x(), 0, way.z());
    const float flat = flatWay.length();
    if (flat > 0 && EnterBall({from.x(), 0, from.z()}, flatWay / flat, radius, entry)) {
        // From the flat way back to the real one: for a way of (0.6, 0.8, 0), 3 units seen from
        // above are 5 along the ray.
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

bool EnterRoundedBox(const btVector3& from, const btVector3& way, const btVector3& halfSize, float radius,
                     RayEntry& entry) {
    btVector3 outside = from.absolute() - halfSize;
    outside.setMax({0, 0, 0});
    // The parts overlap, so a ray from inside one could otherwise enter another.
    if (outside.length() < radius) return false;

    // It is three boxes, each grown along one axis, and a capsule around each edge.
    entry.distance = BT_LARGE_FLOAT;
    RayEntry part;
    for (int axis = 0; axis < 3; ++axis) {
        btVector3 grown = halfSize;
        grown[axis] += radius;
        if (EnterBox(from, way, grown, part) && part.distance < entry.distance) entry = part;

        // Turned so that the edges along this axis stand upright.
        const int x = (axis + 2) % 3, z = (axis + 1) % 3;
        // The two bits choose the edge: 0 is the one at +x and +z, 1 at -x, 2 at -z, 3 at both.
        for (int edge = 0; edge < 4; ++edge) {
            const btVector3 fromEdge(from[x] + (edge & 1 ? halfSize[x] : -halfSize[x]), from[axis],
                                     from[z] + (edge & 2 ? halfSize[z] : -halfSize[z]));
            if (!EnterCapsule(fromEdge, {way[x], way[axis], way[z]}, radius, halfSize[axis], part)) continue;
            if (part.distance >= entry.distance) continue;
            entry.distance = part.distance;
            entry.normal[x] = part.normal.x();
            entry.normal[axis] = part.normal.y();
            entry.normal[z] = part.normal.z();
        }
    }
    return entry.distance < BT_LARGE_FLOAT;
}

} // namespace engine
