#pragma once

// What never moves and can't be walked through, as triangles: the solid colliders without a body.

#include "engine/physics/Collider.h"

#include <functional>
#include <span>

namespace engine {

class Landscape {
public:
    // One collider: three corners a triangle, in the world. Of a terrain or mesh only those that are near.
    struct Piece {
        std::span<const Vec3> corners;
        bool convex = false;
    };
    static void VisitIn(const Bounds& bounds, uint32_t layers, const std::function<void(const Piece&)>& visit);
};

} // namespace engine
