/*
 * Ties a collider's settings and visibility to the physics world. Showing adds it, hiding removes
 * it, and a change of trigger or center places it again if it is placed already. Questions about
 * its bounds or triangles first let the world follow the object, so that they see what the game
 * has moved since.
 */
#include "engine/physics/Collider.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/ShapeMesh.h"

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
    if (on == trigger) return;
    trigger = on;
    Reshape();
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
    PhysicsWorld::The().Follow(*this);
    btVector3 lowest, highest;
    shape->getAabb(placed->getWorldTransform(), lowest, highest);
    return {FromBullet(lowest), FromBullet(highest)};
}

const std::shared_ptr<const Mesh>& Collider::Triangles() const {
    if (placed) PhysicsWorld::The().Follow(*this);
    // Built from the shape when first asked for and then kept, so asking again costs little.
    if (!triangles && shape) triangles = std::make_shared<Mesh>(MeshOf(*shape));
    return triangles;
}

// Holds no scale: the shape was made with it, and its triangles already have their full size.
glm::mat4 Collider::TrianglesToWorld() const {
    glm::mat4 matrix = glm::mat4_cast(Object().Rotation());
    matrix[3] = Vec4(Object().PointToWorld(ShapeCenter()), 1);
    return matrix;
}

void Collider::OnShown() { PhysicsWorld::The().Add(*this); }

void Collider::OnHidden() { PhysicsWorld::The().Remove(*this); }

} // namespace engine
