#pragma once

// Bullet's hull, with the faces that exact rays need. For the .cpp files of this folder.

#include "engine/physics/RayShapes.h"

#include <array>
#include <vector>

namespace engine {

class HullShape : public btConvexHullShape {
public:
    using Triangle = std::array<btVector3, 3>;
    // Found when first asked for: no ray ever comes near most trees of a map.
    const std::vector<Triangle>& Triangles() const;
    bool Enter(const btVector3& from, const btVector3& way, RayEntry& entry) const;

private:
    mutable std::vector<Triangle> triangles;
};

} // namespace engine
