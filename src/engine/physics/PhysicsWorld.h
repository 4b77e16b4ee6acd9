#pragma once

// The Bullet side of the physics, for the .cpp files of this folder: Bullet's headers are heavy.
//
// Every collider is an object of its own in Bullet's world, also when it belongs to a body. So rays, layers, triggers
// and contacts all speak of colliders. Only the solver, which pushes things apart, wants whole bodies: while it
// works, the contacts of the colliders are lent to their bodies.

#include "engine/object/GameObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/HitParts.h"
#include "engine/physics/RigidBody.h"

#include <btBulletDynamicsCommon.h>

namespace engine {

inline btVector3 ToBullet(Vec3 vector) { return {vector.x, vector.y, vector.z}; }
inline btQuaternion ToBullet(Quat rotation) { return {rotation.x, rotation.y, rotation.z, rotation.w}; }
inline btTransform ToBullet(Quat rotation, Vec3 position) {
    return btTransform(ToBullet(rotation), ToBullet(position));
}
inline Vec3 FromBullet(const btVector3& vector) { return {vector.x(), vector.y(), vector.z()}; }
inline Quat FromBullet(const btQuaternion& rotation) {
    return {rotation.w(), rotation.x(), rotation.y(), rotation.z()};
}

class PhysicsWorld {
public:
    static PhysicsWorld& The();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    // Where its object is now, on the layer and in the body that it has now.
    void Place(Collider& collider, bool reshape = false);
    void SetIgnored(Collider& one, Collider& other, bool ignored);
    void Add(RigidBody& body) { bodies.push_back(&body); }
    void Remove(RigidBody& body) { std::erase(bodies, &body); }
    void Add(HitParts& figure) { figures.push_back(&figure); }
    void Remove(HitParts& figure) { std::erase(figures, &figure); }

    // Catches up with what the game has moved. Costs nothing for all that stood still. It leaves the hit parts of
    // figures behind: before you look into their rooms, call one of the others.
    void Follow();
    void Follow(const Collider& collider);
    void FollowHitParts(const auto& looksInto) {
        for (HitParts* figure : figures) {
            const Bounds& room = figure->room;
            if (figure->behind && looksInto(ToBullet(room.lowest), ToBullet(room.highest))) figure->CatchUp();
        }
    }

    // Sorting a collider anew costs more than all else about its move. So walkers and triggers are sorted with this
    // much room around them, and again only when they leave it.
    static constexpr Vec3 roomToMove{1.5f, 0.5f, 1.5f};
    void Sort(const Collider& collider, const Bounds& into);
    void Step(float seconds);
    // Whether it touches something solid in this step.
    bool Bumps(const RigidBody& body) const;

    // Whether the two notice each other at all.
    static bool Meet(const Collider& one, const Collider& other);
    static Collider& ColliderOf(const btCollisionObject* object) {
        return *static_cast<Collider*>(object->getUserPointer());
    }
    static Collider& ColliderOf(const btBroadphaseProxy* proxy) {
        return ColliderOf(static_cast<const btCollisionObject*>(proxy->m_clientObject));
    }

    bool Overlap(btConvexShape& shape, const btTransform& place, btCollisionObject& object);
    btCollisionWorld& Bullet() { return world; }

    Vec3 gravity{0, -9.81f, 0};
    Contacts contacts;

private:
    struct PairFilter : btOverlapFilterCallback {
        bool needBroadphaseCollision(btBroadphaseProxy* one, btBroadphaseProxy* other) const override {
            return Meet(ColliderOf(one), ColliderOf(other));
        }
    };
    struct Broadphase : btDbvtBroadphase {
        // Bullet's own asks for memory at every question once a tree is as deep as that of a large map.
        void aabbTest(const btVector3& low, const btVector3& high, btBroadphaseAabbCallback& found) override;
    };
    struct Dispatcher : btCollisionDispatcher {
        using btCollisionDispatcher::btCollisionDispatcher;
        bool needsCollision(const btCollisionObject* one, const btCollisionObject* other) override {
            return Moved(one) || Moved(other);
        }
        btCollisionAlgorithm* findAlgorithm(const btCollisionObjectWrapper* one, const btCollisionObjectWrapper* other,
                                            btPersistentManifold* shared, ebtDispatcherQueryType query) override;
        // Since the last step.
        bool Moved(const btCollisionObject* object) const { return object->getUserIndex() == step; }
        int step = 0;
    };
    struct Pair {
        Collider* one;
        Collider* other;
    };

    PhysicsWorld();
    void Resort(const Collider& collider);
    static void SetBody(Collider& collider, RigidBody* body);
    void Follow(bool freeBodiesToo);
    // Those that something may touch.
    void FollowHitPartsOfPairs();
    // Bullet keeps the points of earlier steps, which only a heap of boxes needs. Who passes straight through a trigger
    // would be held by them after leaving it, and a ball would be pushed on for ever by those that it has rolled over.
    void ForgetOldPoints();
    void FindContacts();
    void Disturb(const Collider& sleeper, const Collider& by);
    void Solve(float seconds);
    // What the solver moves for a collider. Who sleeps stands as fast as the landscape.
    static const btCollisionObject* Pushed(const Collider& collider);
    static void Lend(btPersistentManifold& contact, const Collider& one, const Collider& other);

    btDefaultCollisionConfiguration configuration;
    Dispatcher dispatcher{&configuration};
    Broadphase broadphase;
    PairFilter filter;
    btCollisionWorld world{&dispatcher, &broadphase, &configuration};
    btSequentialImpulseConstraintSolver solver;

    std::vector<RigidBody*> bodies;
    std::vector<HitParts*> figures;
    // Lists that every step fills anew.
    std::vector<Collider*> late;
    std::vector<GameObject*> moved;
    std::vector<btCollisionObject*> awake;
    // Contacts between solid colliders, and whose each one is.
    std::vector<btPersistentManifold*> bumps;
    std::vector<Pair> bumping;
};

} // namespace engine
