/*
 * Finds what a capsule overlaps, with the direction and depth of each overlap, and casts rays
 * under the same layers and collider. ObstacleSearch asks the broadphase for colliders near the
 * capsule; process() sifts them and passes convex shapes straight to Measure(), but surfaces
 * triangle by triangle through processTriangle(). Measure() writes into the caller's `room`, so
 * the returned span is valid only as long as that is. Both entry points call Follow() before they
 * look at the world.
 */
#include "engine/physics/Clearance.h"

#include "engine/physics/Cast.h"

#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>

#include <algorithm>

namespace engine {

namespace {

// Works around the capsule's middle: far out on a map, floats are too coarse for the last millimetres.
class ObstacleSearch final : btBroadphaseAabbCallback, btTriangleCallback {
public:
    // Bullet's capsule stands along y and takes the distance between the centres of its half
    // spheres as its height, hence the rotation from Up.
    ObstacleSearch(const Collider& own, uint32_t layers, const Clearance::Capsule& capsule,
                   std::span<Clearance::Obstacle> room)
        : own(own), layers(layers), room(room), shape(capsule.radius, glm::distance(capsule.one, capsule.other)),
          place(ToBullet(FromToRotation(Up, capsule.other - capsule.one))),
          middle(ToBullet((capsule.one + capsule.other) * 0.5f)) {}

    std::span<Clearance::Obstacle> Run(btCollisionWorld& world) {
        btVector3 lowest, highest;
        shape.getAabb(place, lowest, highest);
        world.getBroadphase()->aabbTest(middle + lowest, middle + highest, *this);
        return room.first(found);
    }

private:
    static constexpr float tolerance = 0.01f;

    bool process(const btBroadphaseProxy* proxy) override {
        if (!(static_cast<uint32_t>(proxy->m_collisionFilterGroup) & layers)) return true;
        const Collider& collider = PhysicsWorld::ColliderOf(proxy);
        if (collider.Doomed() || collider.Trigger() || !PhysicsWorld::Meet(own, collider)) return true;
        const auto& object = *static_cast<const btCollisionObject*>(proxy->m_clientObject);
        otherPlace = object.getWorldTransform();
        // `place` has no offset, so the other shape has to be moved by the same amount to keep
        // their distance.
        otherPlace.getOrigin() -= middle;
        const btCollisionShape* other = object.getCollisionShape();
        // With an own radius of 0.3, another capsule that has a body is alike if its radius is
        // below 0.31.
        isAlike = other->getShapeType() == CAPSULE_SHAPE_PROXYTYPE && collider.Body() &&
                  static_cast<const btCapsuleShape*>(other)->getRadius() < shape.getRadius() + tolerance;
        if (other->isConvex()) {
            Measure(*static_cast<const btConvexShape*>(other), otherPlace);
        } else if (other->isConcave()) {
            btVector3 lowest, highest;
            // Triangles are asked for in the surface's own coordinates, so the capsule's box is
            // worked out there.
            shape.getAabb(otherPlace.inverseTimes(place), lowest, highest);
            static_cast<const btConcaveShape*>(other)->processAllTriangles(this, lowest, highest);
        }
        return true;
    }

    void processTriangle(btVector3* corners, int, int) override {
        btTriangleShape triangle(otherPlace(corners[0]), otherPlace(corners[1]), otherPlace(corners[2]));
        // Most of the land under a walker is nowhere near him, as its plane tells at far less cost.
        const btVector3* at = triangle.m_vertices1;
        const btVector3 front = (at[1] - at[0]).cross(at[2] - at[0]).safeNormalize();
        // How far the capsule extends along the triangle's normal. Upright, with radius 0.3 and
        // half height 0.6, that is 0.9 over level ground but 0.3 beside a wall. A plane farther
        // from the middle cannot touch it.
        const float reach =
            shape.getRadius() + shape.getHalfHeight() * std::abs(front.dot(place.getBasis().getColumn(1)));
        if (std::abs(front.dot(at[0])) > reach) return;
        // Bullet's default margin would thicken the triangle and add to the depth.
        triangle.setMargin(0);
        Measure(triangle, btTransform::getIdentity());
    }

    void Measure(const btConvexShape& other, const btTransform& at) {
        btVoronoiSimplexSolver simplex;
        btGjkEpaPenetrationDepthSolver deep;
        btGjkPairDetector::ClosestPointInput pair;
        pair.m_transformA = place;
        pair.m_transformB = at;
        btPointCollector closest;
        btGjkPairDetector(&shape, &other, &simplex, &deep).getClosestPoints(pair, closest, nullptr);
        // A negative distance is an overlap; merely touching does not count.
        if (!closest.m_hasResult || !(closest.m_distance < 0)) return;
        const Clearance::Obstacle obstacle{FromBullet(closest.m_normalOnBInWorld), -closest.m_distance, isAlike};
        // Once the room is full, a deeper obstacle takes the place of the shallowest: with 0.1 and
        // 0.3 in a room for two, 0.2 drives out 0.1.
        if (found < room.size()) {
            room[found++] = obstacle;
        } else if (auto least = std::ranges::min_element(room, {}, &Clearance::Obstacle::depth);
                   least->depth < obstacle.depth) {
            *least = obstacle;
        }
    }

    const Collider& own;
    uint32_t layers = 0;
    std::span<Clearance::Obstacle> room;
    size_t found = 0;
    btCapsuleShape shape;
    btTransform place, otherPlace;
    bool isAlike = false;
    btVector3 middle;
};

} // namespace

std::span<Clearance::Obstacle> Clearance::ObstaclesIn(const Capsule& capsule, std::span<Obstacle> room) const {
    PhysicsWorld::The().Follow();
    return ObstacleSearch(own, layers, capsule, room).Run(PhysicsWorld::The().Bullet());
}

std::optional<Hit> Clearance::CastRay(Vec3 from, Vec3 direction, float length) const {
    PhysicsWorld::The().Follow();
    return Cast(PhysicsWorld::The(), from, direction, length, {.layers = layers, .triggers = false, .sender = &own})
        .First();
}

} // namespace engine
