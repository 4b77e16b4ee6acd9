/*
 * Turns corners and indices into a Bullet triangle shape at the object's scale. MakeShape checks
 * the indices, scales a copy of the points and gives both to a shape that owns them, since Bullet
 * keeps only pointers.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/base/Faults.h"
#include "engine/object/GameObject.h"
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

namespace engine {

DESCRIBE(MeshCollider, Collider) {
    fields("points", &MeshCollider::points);
    fields("triangles", &MeshCollider::triangles);
}

namespace {

struct Triangles {
    std::vector<Vec3> points;
    std::vector<int32_t> corners;
    // Declared last, as it takes counts and addresses from the two lists above: 12 indices make 4
    // triangles.
    btTriangleIndexVertexArray mesh{static_cast<int>(corners.size() / 3), corners.data(),    3 * sizeof(int32_t),
                                    static_cast<int>(points.size()),      &points.data()->x, sizeof(Vec3)};
};

// Bullet's own shape only refers to its triangles; this one brings them along.
struct MeshShape : private Triangles, public btBvhTriangleMeshShape {
    MeshShape(std::vector<Vec3> points, std::vector<int32_t> corners)
        : Triangles{std::move(points), std::move(corners)}, btBvhTriangleMeshShape(&mesh, true) {
        setMargin(0);
    }
};

} // namespace

std::unique_ptr<btCollisionShape> MeshCollider::MakeShape(Vec3 scale) const {
    const auto known = [&](int32_t index) { return index >= 0 && index < std::ssize(points); };
    // One bad index empties the whole shape, or Bullet would read past the points. With 4 points,
    // 0 to 3 are fine.
    if (triangles.size() % 3 != 0 || !std::ranges::all_of(triangles, known)) {
        Faults::Report("the mesh of '{}' names corners that it doesn't have", Object().Name());
        return std::make_unique<btEmptyShape>();
    }
    if (triangles.empty()) return std::make_unique<btEmptyShape>();
    std::vector<Vec3> scaled = points;
    for (Vec3& point : scaled) point *= scale;
    return std::make_unique<MeshShape>(std::move(scaled), triangles);
}

} // namespace engine
