#pragma once

#include "engine/physics/Collider.h"

namespace engine {

// The smallest shape without dents around some points: a ramp, a roof, a rock.
class HullCollider : public Collider {
public:
    // Reshape() makes later changes count.
    std::vector<Vec3> points;
    using Collider::Reshape;

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;
    Vec3 ShapeCenter() const override { return Center() + Middle(); }

private:
    Vec3 Middle() const;
};

} // namespace engine
