/*
 * Builds a Bullet sphere from the radius and the object's scale.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE(SphereCollider, Collider) { fields("radius", &SphereCollider::Radius, &SphereCollider::SetRadius); }

void SphereCollider::SetRadius(float to) {
    radius = to;
    Reshape();
}

std::unique_ptr<btCollisionShape> SphereCollider::MakeShape(Vec3 scale) const {
    const Vec3 sizes = glm::abs(scale);
    // Radius 0.5 with scale (1, -3, 2) gives 1.5; mirroring never makes it negative.
    return std::make_unique<btSphereShape>(std::abs(radius) * std::max({sizes.x, sizes.y, sizes.z}));
}

} // namespace engine
