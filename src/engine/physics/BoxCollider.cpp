#include "engine/physics/BoxCollider.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE(BoxCollider, Collider) { fields("size", &BoxCollider::Size, &BoxCollider::SetSize); }

void BoxCollider::SetSize(Vec3 to) {
    size = to;
    Reshape();
}

std::unique_ptr<btCollisionShape> BoxCollider::MakeShape(Vec3 scale) const {
    auto box = std::make_unique<btBoxShape>(ToBullet(glm::abs(size * scale) * 0.5f));
    // Bullet rounds the edges by this much when other shapes touch them.
    box->setMargin(std::min(box->getMargin(), 0.01f));
    return box;
}

} // namespace engine
