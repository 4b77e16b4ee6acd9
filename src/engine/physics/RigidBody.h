#pragma once

// Makes its object fall, bounce and be pushed or, when it is kinematic, lets it push others while the game alone
// moves it. All colliders of its object belong to it, and those below that have no nearer body.

#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <memory>
#include <optional>
#include <vector>

class btRigidBody;

namespace engine {

class Collider;

class RigidBody : public Component {
public:
    RigidBody();
    ~RigidBody() override;

    float mass = 1;
    // In each step, speed *= 1 - drag * step.
    float drag = 0;
    float angularDrag = 0.05f;
    // Radians per second.
    float maxAngularVelocity = 7;
    // At most how fast it is moved out of what it is stuck in.
    float maxDepenetrationVelocity = 10;

    bool UseGravity() const { return useGravity; }
    void SetUseGravity(bool on);
    bool Kinematic() const { return kinematic; }
    void SetKinematic(bool on);

    Vec3 Velocity() const;
    void SetVelocity(Vec3 to);
    // Radians per second around the axes of the world.
    Vec3 AngularVelocity() const;
    void SetAngularVelocity(Vec3 to);

    // Changes the speed at once, that of a heavy body less.
    void AddImpulse(Vec3 impulse, bool ownAxes = false);
    // Work during the next step: the first on all bodies alike, the second turns them too.
    void AddAcceleration(Vec3 acceleration);
    void AddForceAt(Vec3 force, Vec3 point);

    // A kinematic body goes there during the next step and takes along what lies on it; others are there at once.
    void MoveTo(Vec3 position, std::optional<Quat> rotation = {});

    // Whoever has come to rest sleeps until something disturbs it.
    bool Sleeping() const { return sleeping; }
    void Sleep();
    void Wake();

    // Seen from its object, without its scale. Both come from the solid colliders, the first until it is set.
    Vec3 CenterOfMass() const { return centerOfMass; }
    void SetCenterOfMass(Vec3 to);
    Vec3 InertiaTensor() const;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

private:
    friend class Collider;
    friend class PhysicsWorld;

    // Moves, and is moved by others.
    bool Simulated() const { return !kinematic && !sleeping && Shown() && !Doomed(); }
    void Gain(Collider& collider);
    void Lose(Collider& collider);
    // Finds centre and inertia from the colliders.
    void Weigh();
    // Goes where the game has put its object.
    void TakePlace();

    void BeginStep(Vec3 gravity, float seconds);
    void EndStep(float seconds);
    void StopAtWalls(Vec3& way) const;
    void Rest(float seconds);

    std::unique_ptr<btRigidBody> solid;
    std::vector<Collider*> colliders;

    bool useGravity = true;
    bool kinematic = false;
    bool sleeping = false;
    // Seconds for which it has hardly moved.
    float calm = 0;

    Vec3 centerOfMass{};
    bool ownCenter = false;
    Vec3 inertiaPerMass{1, 1, 1};
    // Who moves further in a step than this one is thick could pass through a wall.
    const Collider* thinnest = nullptr;
    float thickness = 0;

    // What the next step will do to it.
    Vec3 acceleration{}, force{}, torque{};
    struct Place {
        Vec3 position;
        // None leaves it as it is by then.
        std::optional<Quat> rotation;
    };
    std::optional<Place> target;
    Vec3 stepBegan{};
};

} // namespace engine
