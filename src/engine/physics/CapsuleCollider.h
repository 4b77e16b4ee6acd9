#pragma once

#include "engine/physics/Collider.h"

namespace engine {

// Stands upright in its object: a cylinder with a half sphere at each end.
class CapsuleCollider : public Collider {
public:
    float Radius() const { return radius; }
    void SetRadius(float to);
    // From end to end.
    float Height() const { return height; }
    void SetHeight(float to);

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

private:
    float radius = 0.5f;
    float height = 2;
};

} // namespace engine
