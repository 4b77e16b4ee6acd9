#pragma once

// One ray or shape on its straight way through the world. For the .cpp files of this folder, like PhysicsWorld.h.

#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

class Cast final : private btBroadphaseRayCallback {
public:
    struct Filter {
        uint32_t layers = Layers::All;
        bool triggers = true;
        // Leaves only what this one would bump into.
        const Collider* sender = nullptr;
    };
    // Without a shape it is a ray. It finds the world as it is: Follow() comes first.
    Cast(PhysicsWorld& world, Vec3 from, Vec3 direction, float length, const Filter& filter,
         btConvexShape* shape = nullptr, Quat rotation = {1, 0, 0, 0});

    std::optional<Hit> First();
    std::vector<Hit> All();
    void All(std::vector<Hit>& hits);

private:
    struct Touch {
        Collider* collider = nullptr;
        float distance = 0;
        btVector3 point{0, 0, 0};
        btVector3 normal{0, 0, 0};
    };

    void Run();
    // Called for each collider whose bounds lie on the way.
    bool process(const btBroadphaseProxy* proxy) override;
    bool Wants(const Collider& collider) const;
    // Leaves the piece of the way that leads through these bounds; false when there is none.
    bool Cut(const btVector3& low, const btVector3& high, float& begin, float& end) const;
    bool Meets(btCollisionObject& object, float begin, float end, Touch& touch) const;
    bool RayMeetsSurface(btCollisionObject& object, float begin, float end, Touch& touch) const;
    // A ray is a ball without a radius.
    bool BallMeetsSolid(const btCollisionObject& object, float radius, float begin, float end, Touch& touch) const;
    bool ShapeMeets(btCollisionObject& object, float begin, float end, Touch& touch) const;
    btTransform At(float distance) const;

    PhysicsWorld& world;
    Filter filter;
    btConvexShape* shape;
    btTransform start;
    btVector3 way;
    float length;
    // The box around the shape, seen from its middle.
    btVector3 lowest{0, 0, 0}, highest{0, 0, 0};

    Touch first;
    // One cast runs at a time, and this keeps its room.
    static std::vector<Touch> touches;
    bool all = false;
};

} // namespace engine
