#include "engine/physics/Collider.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/ui/Mesh.h"

#include <BulletCollision/CollisionShapes/btShapeHull.h>

#include <string_view>
#include <unordered_map>

namespace engine {

DESCRIBE(Collider, Component) {
    fields("trigger", &Collider::Trigger, &Collider::SetTrigger);
    fields("center", &Collider::Center, &Collider::SetCenter);
    fields("bounciness", &Collider::bounciness);
    fields("staticFriction", &Collider::staticFriction);
    fields("dynamicFriction", &Collider::dynamicFriction);
}

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::SetTrigger(bool on) {
    trigger = on;
    if (body) body->Weigh();
}

void Collider::SetCenter(Vec3 to) {
    center = to;
    Reshape();
}

void Collider::Reshape() {
    if (placed) PhysicsWorld::The().Place(*this, true);
}

Ref<RigidBody> Collider::Body() const { return Object().GetAbove<RigidBody>(); }

Bounds Collider::WorldBounds() const {
    if (!placed) return {};
    PhysicsWorld::The().Follow();
    btVector3 lowest, highest;
    shape->getAabb(placed->getWorldTransform(), lowest, highest);
    return {FromBullet(lowest), FromBullet(highest)};
}

namespace {

// Neighbours share their corners: a terrain has many.
struct TriangleList : btTriangleCallback {
    void processTriangle(btVector3* corners, int, int) override {
        for (int i = 0; i < 3; ++i) AddCorner(corners[i]);
    }
    void AddCorner(const btVector3& corner) {
        const Vec3 place = FromBullet(corner);
        const auto [entry, isNew] = known.try_emplace(place, static_cast<uint32_t>(mesh.vertices.size()));
        if (isNew) mesh.vertices.push_back({.position = place});
        mesh.triangles.push_back(entry->second);
    }
    struct Hash {
        size_t operator()(const Vec3& place) const {
            return std::hash<std::string_view>()({reinterpret_cast<const char*>(&place), sizeof place});
        }
    };
    std::unordered_map<Vec3, uint32_t, Hash> known;
    Mesh mesh;
};

Mesh ToMesh(const btCollisionShape& shape) {
    TriangleList list;
    if (shape.isConvex()) {
        btShapeHull hull(static_cast<const btConvexShape*>(&shape));
        hull.buildHull(0, 1);
        for (int i = 0; i < hull.numIndices(); ++i) list.AddCorner(hull.getVertexPointer()[hull.getIndexPointer()[i]]);
    } else if (shape.isConcave()) {
        const btVector3 far(BT_LARGE_FLOAT, BT_LARGE_FLOAT, BT_LARGE_FLOAT);
        static_cast<const btConcaveShape&>(shape).processAllTriangles(&list, -far, far);
    }
    return std::move(list.mesh);
}

} // namespace

const std::shared_ptr<const Mesh>& Collider::Triangles() const {
    if (!triangles && shape) triangles = std::make_shared<Mesh>(ToMesh(*shape));
    return triangles;
}

glm::mat4 Collider::TrianglesToWorld() const {
    glm::mat4 matrix = glm::mat4_cast(Object().Rotation());
    matrix[3] = Vec4(Object().PointToWorld(ShapeCenter()), 1);
    return matrix;
}

void Collider::OnShown() { PhysicsWorld::The().Add(*this); }

void Collider::OnHidden() { PhysicsWorld::The().Remove(*this); }

} // namespace engine
