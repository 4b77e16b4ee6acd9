/*
 * Answers the game's questions about the physics world and passes on its orders. Casts and
 * searches first let the world follow what the game has moved, then look at colliders on the
 * wanted layers. Casts leave the work to Cast, while FindInSphere searches by boxes and then tests
 * the shapes themselves. Step works out the contacts and TellContacts reports them, so it belongs
 * after Step.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Cast.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace engine {

namespace {

// With all that the game has moved so far.
PhysicsWorld& World() {
    PhysicsWorld::The().Follow();
    return PhysicsWorld::The();
}

// The capsule between two points, lying as they do.
struct Capsule {
    // Bullet's capsule stands along y, and its height is the distance between the middles of the
    // half spheres. From (0, 0, 0) to (0, 1, 0) with radius 0.5 it is 2 tall in all, around (0,
    // 0.5, 0).
    Capsule(Vec3 bottom, Vec3 top, float radius)
        : middle((bottom + top) * 0.5f), rotation(FromToRotation(Up, top - bottom)),
          shape(radius, glm::distance(bottom, top)) {}
    Vec3 middle;
    Quat rotation;
    btCapsuleShape shape;
};

} // namespace

std::optional<Hit> Physics::CastRay(Vec3 from, Vec3 direction, float length, uint32_t layers, bool triggers) {
    return Cast(World(), from, direction, length, {layers, triggers}).First();
}

std::vector<Hit> Physics::CastRayAll(Vec3 from, Vec3 direction, float length, uint32_t layers, bool triggers) {
    return Cast(World(), from, direction, length, {layers, triggers}).All();
}

void Physics::CastRayAll(std::vector<Hit>& hits, Vec3 from, Vec3 direction, float length, uint32_t layers) {
    // This form has no switch for triggers: they are always among the hits.
    Cast(World(), from, direction, length, {layers, true}).All(hits);
}

std::optional<Hit> Physics::CastSphere(Vec3 from, float radius, Vec3 direction, float length, uint32_t layers,
                                       bool triggers) {
    btSphereShape sphere(radius);
    return Cast(World(), from, direction, length, {layers, triggers}, &sphere).First();
}

std::vector<Hit> Physics::CastSphereAll(Vec3 from, float radius, Vec3 direction, float length, uint32_t layers,
                                        bool triggers) {
    btSphereShape sphere(radius);
    return Cast(World(), from, direction, length, {layers, triggers}, &sphere).All();
}

void Physics::CastSphereAll(std::vector<Hit>& hits, Vec3 from, float radius, Vec3 direction, float length,
                            uint32_t layers) {
    btSphereShape sphere(radius);
    Cast(World(), from, direction, length, {layers, true}, &sphere).All(hits);
}

std::optional<Hit> Physics::CastCapsule(Vec3 bottom, Vec3 top, float radius, Vec3 direction, float length,
                                        uint32_t layers, bool triggers) {
    // The cast takes the shape by pointer, so the capsule has to outlive the whole call.
    Capsule capsule(bottom, top, radius);
    return Cast(World(), capsule.middle, direction, length, {layers, triggers}, &capsule.shape, capsule.rotation)
        .First();
}

std::vector<Ref<Collider>> Physics::FindInSphere(Vec3 center, float radius, uint32_t layers, bool triggers) {
    std::vector<Ref<Collider>> inside;
    FindInSphere(inside, center, radius, layers, triggers);
    return inside;
}

void Physics::FindInSphere(std::vector<Ref<Collider>>& inside, Vec3 center, float radius, uint32_t layers,
                           bool triggers) {
    // One search runs at a time, and this keeps its room.
    static std::vector<const btBroadphaseProxy*> found;
    // Emptied but not freed, so later searches reuse its memory. As it is shared, no other search
    // may start before this one is done with it.
    found.clear();
    struct Near : btBroadphaseAabbCallback {
        bool process(const btBroadphaseProxy* proxy) override {
            // The group is the bit of the collider's layer: layer 3 is 8, which a mask of 9 lets
            // in.
            if (static_cast<uint32_t>(proxy->m_collisionFilterGroup) & layers) found.push_back(proxy);
            return true;
        }
        uint32_t layers;
    } near;
    near.layers = layers;
    PhysicsWorld& world = World();
    btSphereShape sphere(radius);
    const btTransform place(btQuaternion::getIdentity(), ToBullet(center));
    btVector3 lowest, highest;
    sphere.getAabb(place, lowest, highest);
    if (triggers) {
        // Hit parts are triggers and may lag behind their bones. Those of figures near the sphere
        // are placed before the search, or it would test them where they were; without triggers
        // that can be spared.
        world.FollowHitParts([&](const btVector3& low, const btVector3& high) {
            return TestAabbAgainstAabb2(low, high, lowest, highest);
        });
    }
    world.Bullet().getBroadphase()->aabbTest(lowest, highest, near);

    inside.clear();
    for (const btBroadphaseProxy* proxy : found) {
        Collider& collider = PhysicsWorld::ColliderOf(proxy);
        if (collider.Doomed() || (collider.Trigger() && !triggers)) continue;
        // The search compared only boxes. A speck at (0.9, 0.9, 0.9) lies in the box around a
        // sphere of radius 1, but 1.56 from its middle, and is dropped here.
        if (world.Overlap(sphere, place, *static_cast<btCollisionObject*>(proxy->m_clientObject))) {
            inside.push_back(&collider);
        }
    }
    // By id, so that the result doesn't hang on the order in which the search came across them.
    std::ranges::sort(inside, {}, [](const Ref<Collider>& each) { return each->InstanceId(); });
}

void Physics::ListColliders(std::vector<const Collider*>& into) {
    into.clear();
    const btCollisionObjectArray& all = World().Bullet().getCollisionObjectArray();
    // These are plain pointers, good only as long as the colliders live. Triggers are listed too.
    for (int i = 0; i < all.size(); ++i) into.push_back(&PhysicsWorld::ColliderOf(all[i]));
}

void Physics::Ignore(Collider& one, Collider& other, bool ignored) {
    PhysicsWorld::The().SetIgnored(one, other, ignored);
}

Vec3 Physics::Gravity() { return PhysicsWorld::The().gravity; }

void Physics::Step() { PhysicsWorld::The().Step(Time::Step()); }
void Physics::TellContacts() { PhysicsWorld::The().contacts.Tell(); }

} // namespace engine
