#include "engine/physics/HullCollider.h"

#include "engine/object/Class.h"
#include "engine/physics/HullShape.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE(HullCollider, Collider) { fields("points", &HullCollider::points); }

Vec3 HullCollider::Middle() const {
    Vec3 middle{0};
    for (const Vec3& point : points) middle += point / static_cast<float>(points.size());
    return middle;
}

std::unique_ptr<btCollisionShape> HullCollider::MakeShape(Vec3 scale) const {
    // Without points it is a speck, as it is for a moment between being added and being told them.
    if (points.empty()) return std::make_unique<btSphereShape>(0.001f);
    auto hull = std::make_unique<HullShape>();
    const Vec3 middle = Middle();
    hull->setMargin(0.002f);
    for (const Vec3& point : points) hull->addPoint(ToBullet((point - middle) * scale), false);
    hull->recalcLocalAabb();
    return hull;
}

} // namespace engine
