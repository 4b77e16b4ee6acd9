/*
 * A box given by its full edge lengths, which are multiplied by the scale when its Bullet shape is
 * made.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace engine {

class BoxCollider : public Collider {
public:
    Vec3 Size() const { return size; }
    void SetSize(Vec3 to);

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

private:
    Vec3 size{1, 1, 1};
};

} // namespace engine
