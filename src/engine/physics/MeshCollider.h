#pragma once

#include "engine/physics/Collider.h"

namespace engine {

// A surface of triangles, for buildings and rocks. Each is solid on the side from which its corners run clockwise;
// from behind, rays go through. It can be moved, but only boxes, spheres and capsules fall and get pushed.
class MeshCollider : public Collider {
public:
    // Corners, and three indices of them for each triangle. Reshape() makes later changes count.
    std::vector<Vec3> points;
    std::vector<int32_t> triangles;
    using Collider::Reshape;

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;
};

} // namespace engine
