#pragma once

#include "engine/physics/Collider.h"

namespace engine {

// Stays round: the largest part of its object's scale counts.
class SphereCollider : public Collider {
public:
    float Radius() const { return radius; }
    void SetRadius(float to);

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

private:
    float radius = 0.5f;
};

} // namespace engine
