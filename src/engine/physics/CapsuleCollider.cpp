/*
 * Makes an upright Bullet capsule from a radius and a full height, and calls Reshape() when either
 * is set.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE(CapsuleCollider, Collider) {
    fields("radius", &CapsuleCollider::Radius, &CapsuleCollider::SetRadius);
    fields("height", &CapsuleCollider::Height, &CapsuleCollider::SetHeight);
}

void CapsuleCollider::SetRadius(float to) {
    radius = to;
    Reshape();
}

void CapsuleCollider::SetHeight(float to) {
    height = to;
    Reshape();
}

std::unique_ptr<btCollisionShape> CapsuleCollider::MakeShape(Vec3 scale) const {
    const Vec3 sizes = glm::abs(scale);
    const float thickness = std::abs(radius) * std::max(sizes.x, sizes.z);
    // Bullet wants the height between the centres of the half spheres: radius 0.5 and height 2
    // leave 1. A capsule too short for its thickness becomes a ball.
    return std::make_unique<btCapsuleShape>(thickness, std::max(0.0f, height * sizes.y - 2 * thickness));
}

} // namespace engine
