#pragma once

// The base of all shapes that rays find and bodies bump into. It goes where its object goes, on the object's layer,
// as large as the object's scale makes it. Without a RigidBody on its object or above, it is part of the landscape.

#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <memory>
#include <vector>

class btCollisionObject;
class btCollisionShape;

namespace engine {

class HitParts;
class RigidBody;
struct Mesh;

// A box along the axes of the world.
struct Bounds {
    Vec3 lowest, highest;
    Vec3 Center() const { return (lowest + highest) * 0.5f; }
    Vec3 Size() const { return highest - lowest; }
};

class Collider : public Component {
public:
    Collider();
    ~Collider() override;

    // Lets everything through and only tells who is inside.
    bool Trigger() const { return trigger; }
    void SetTrigger(bool on);

    // The middle of the shape, seen from its object.
    Vec3 Center() const { return center; }
    void SetCenter(Vec3 to);

    // How it bounces (0 to 1), holds and slides. What touches takes the mean of both sides.
    float bounciness = 0;
    float staticFriction = 0.6f;
    float dynamicFriction = 0.6f;

    // The nearest one, on this object or above; none for the landscape.
    Ref<RigidBody> Body() const;
    // Where it stands now; nothing while it is hidden.
    Bounds WorldBounds() const;

    // What it looks like, as large as it is now. Another one after each change; only while it is shown.
    const std::shared_ptr<const Mesh>& Triangles() const;
    glm::mat4 TrianglesToWorld() const;

    void OnShown() override;
    void OnHidden() override;

protected:
    // Around its own middle, which lies at ShapeCenter() seen from the object.
    virtual std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const = 0;
    virtual Vec3 ShapeCenter() const { return center; }
    // Call it after a change of anything that the shape is made of.
    void Reshape();

private:
    friend class HitParts;
    friend class PhysicsWorld;
    friend class RigidBody;

    bool trigger = false;
    Vec3 center{};
    // Goes through these, whatever the layers say.
    std::vector<Ref<Collider>> ignored;

    // Its part of the world, while it is shown.
    std::unique_ptr<btCollisionObject> placed;
    std::unique_ptr<btCollisionShape> shape;
    Vec3 shapeScale{};
    mutable std::shared_ptr<const Mesh> triangles;
    RigidBody* body = nullptr;
    // Those that it is one of, while they are shown, and whether it has moved since it was placed.
    HitParts* figure = nullptr;
    bool behind = false;
};

} // namespace engine
