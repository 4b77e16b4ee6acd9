/*
 * Finds where a ray enters a convex hull by cutting it with the plane of each face. Triangles
 * works the faces out of the points once and keeps them, so the points have to be complete before
 * the first ray.
 */
#include "engine/physics/HullShape.h"

#include <LinearMath/btConvexHullComputer.h>

#include <algorithm>

namespace engine {

const std::vector<HullShape::Triangle>& HullShape::Triangles() const {
    if (!triangles.empty()) return triangles;
    btConvexHullComputer hull;
    hull.compute(&getUnscaledPoints()->x(), sizeof(btVector3), getNumPoints(), 0, 0);
    triangles.reserve(2 * static_cast<size_t>(hull.vertices.size()));
    // Its own corners are rounded to a grid.
    const auto corner = [&](int index) { return getUnscaledPoints()[hull.original_vertex_index[index]]; };
    for (int face = 0; face < hull.faces.size(); ++face) {
        const auto* edge = &hull.edges[hull.faces[face]];
        const int first = edge->getSourceVertex();
        // A fan around the first corner: a face 0 1 2 3 gives 0 1 2 and 0 2 3.
        for (edge = edge->getNextEdgeOfFace(); edge->getTargetVertex() != first; edge = edge->getNextEdgeOfFace()) {
            triangles.push_back({corner(first), corner(edge->getSourceVertex()), corner(edge->getTargetVertex())});
        }
    }
    return triangles;
}

bool HullShape::Enter(const btVector3& from, const btVector3& way, RayEntry& entry) const {
    entry.distance = -BT_LARGE_FLOAT;
    float leaves = BT_LARGE_FLOAT;
    for (const auto& [a, b, c] : Triangles()) {
        btVector3 normal = (b - a).cross(c - a);
        if (normal.length2() < 1e-14f) continue;
        normal.normalize();
        const float outside = normal.dot(from - a), nearing = -normal.dot(way);
        if (nearing == 0) {
            if (outside > 0) return false;
        } else if (nearing < 0) {
            leaves = std::min(leaves, outside / nearing);
        } else if (outside / nearing > entry.distance) {
            entry = {outside / nearing, normal};
        }
    }
    // Inside means past the last entry and before the first exit. From x = -3 towards a cube from
    // -1 to 1 that is 2 and 4, a hit at 2. A start inside gives a negative entry, thus none.
    return entry.distance >= 0 && entry.distance <= leaves;
}

} // namespace engine
