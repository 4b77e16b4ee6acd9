/*
 * Sends a ray or a convex shape along a straight way and finds the first collider it meets, or all
 * of them in order of distance. Run() asks Bullet's broadphase for colliders near the way, and
 * process() sifts them: by layer, by Wants(), by Cut() against their bounds, and last by the exact
 * test that Meets() picks. That test looks only at the piece of the way that Cut() left, so its
 * results are turned back into distances from the start. For First(), a hit shortens the way for
 * the colliders that come after it.
 */
#include "engine/physics/Cast.h"

#include "engine/physics/HullShape.h"
#include "engine/physics/RayShapes.h"

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include <algorithm>

namespace engine {

namespace {

// Keeps the nearest hit of a ray: the returned fraction tells Bullet to pass over whatever lies
// farther. Triangles hit from behind do not count.
struct RayTouch : btCollisionWorld::RayResultCallback {
    RayTouch() { m_flags = btTriangleRaycastCallback::kF_FilterBackfaces; }
    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool) override {
        m_collisionObject = result.m_collisionObject;
        normal = result.m_hitNormalLocal;
        return m_closestHitFraction = result.m_hitFraction;
    }
    btVector3 normal{0, 0, 0};
};

struct ShapeTouch : btCollisionWorld::ConvexResultCallback {
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool) override {
        normal = result.m_hitNormalLocal;
        point = result.m_hitPointLocal;
        return m_closestHitFraction = result.m_hitFraction;
    }
    btVector3 point{0, 0, 0}, normal{0, 0, 0};
};

// A shape on its way to a surface of triangles, each of which only counts from its front.
struct SurfaceTouch : btTriangleConvexcastCallback {
    // The whole search happens in here; afterwards `m_hitFraction` is below 1 if something was
    // hit.
    SurfaceTouch(const btConvexShape* shape, const btTransform& from, const btTransform& to,
                 const btCollisionObject& surface)
        : btTriangleConvexcastCallback(shape, from, to, surface.getWorldTransform(), 0),
          way(surface.getWorldTransform().getBasis().transpose() * (to.getOrigin() - from.getOrigin())) {
        // All triangles around the way, seen from the surface.
        const btTransform toSurface = surface.getWorldTransform().inverse();
        btVector3 lowest, highest, lowestEnd, highestEnd;
        shape->getAabb(toSurface * from, lowest, highest);
        shape->getAabb(toSurface * to, lowestEnd, highestEnd);
        // The box spans the shape at both ends of the way. That covers all between, as the shape
        // does not turn.
        lowest.setMin(lowestEnd);
        highest.setMax(highestEnd);
        static_cast<const btConcaveShape*>(surface.getCollisionShape())->processAllTriangles(this, lowest, highest);
    }
    void processTriangle(btVector3* corners, int part, int index) override {
        // Both vectors are in the surface's own axes. A triangle whose front looks along the way,
        // or square to it, is passed over, so a shape behind a surface can leave through it.
        const btVector3 front = (corners[1] - corners[0]).cross(corners[2] - corners[0]);
        if (front.dot(way) < 0) btTriangleConvexcastCallback::processTriangle(corners, part, index);
    }
    btScalar reportHit(const btVector3& hitNormal, const btVector3& hitPoint, btScalar fraction, int, int) override {
        normal = hitNormal;
        point = hitPoint;
        return m_hitFraction = fraction;
    }
    btVector3 way;
    btVector3 point{0, 0, 0}, normal{0, 0, 0};
};

// Expects the way in the shape's own axes. `grownBy` is the radius of a ball in flight: its middle
// is then a ray against a shape that is thicker by that much.
bool EnterShape(const btCollisionShape& shape, const btVector3& from, const btVector3& way, float grownBy,
                RayEntry& entry) {
    switch (shape.getShapeType()) {
    case BOX_SHAPE_PROXYTYPE: {
        const btVector3 half = static_cast<const btBoxShape&>(shape).getHalfExtentsWithMargin();
        return grownBy > 0 ? EnterRoundedBox(from, way, half, grownBy, entry) : EnterBox(from, way, half, entry);
    }
    case CONVEX_HULL_SHAPE_PROXYTYPE:
        // `grownBy` plays no part: Meets() sends a ball that comes to a hull to ShapeMeets(), so
        // it is 0 here.
        return static_cast<const HullShape&>(shape).Enter(from, way, entry);
    case SPHERE_SHAPE_PROXYTYPE:
        return EnterBall(from, way, static_cast<const btSphereShape&>(shape).getRadius() + grownBy, entry);
    // Whatever other convex shape comes here counts as a capsule, so a new kind needs a case of
    // its own.
    default: {
        const auto& capsule = static_cast<const btCapsuleShape&>(shape);
        return EnterCapsule(from, way, capsule.getRadius() + grownBy, capsule.getHalfHeight(), entry);
    }
    }
}

} // namespace

Cast::Cast(PhysicsWorld& world, Vec3 from, Vec3 direction, float length, const Filter& filter, btConvexShape* shape,
           Quat rotation)
    : world(world), filter(filter), shape(shape), start(ToBullet(rotation), ToBullet(from)),
      way(ToBullet(Normalize(direction))), length(std::min(length, Physics::Endless)) {
    // Prepares the slab test in Cut() and in Bullet's tree. An axis along which the way does not
    // move gets a huge inverse in place of a division by zero.
    for (int axis = 0; axis < 3; ++axis) {
        m_rayDirectionInverse[axis] = way[axis] == 0 ? BT_LARGE_FLOAT : 1 / way[axis];
        m_signs[axis] = m_rayDirectionInverse[axis] < 0;
    }
    m_lambda_max = this->length;
    if (shape) shape->getAabb(btTransform(ToBullet(rotation)), lowest, highest);
}

btTransform Cast::At(float distance) const { return btTransform(start.getBasis(), start.getOrigin() + way * distance); }

void Cast::Run() {
    first.distance = length;
    if (!(length > 0) || way.isZero()) return;
    if (filter.triggers) {
        world.FollowHitParts([this](const btVector3& low, const btVector3& high) {
            float begin = 0, end = length;
            return Cut(low, high, begin, end);
        });
    }
    btBroadphaseInterface& broadphase = *world.Bullet().getBroadphase();
    const btVector3 from = start.getOrigin(), to = At(length).getOrigin();
    // Most casts are one step of something that flies. The box around so short a way holds little else, and is the
    // cheaper question.
    constexpr float shortWay = 6;
    if (length > shortWay) return broadphase.rayTest(from, to, *this, lowest, highest);
    btVector3 low = from, high = from;
    low.setMin(to);
    high.setMax(to);
    // This box also catches colliders off to the side of a slanting way; Cut() drops many of those
    // before the exact test.
    broadphase.aabbTest(low + lowest, high + highest, *this);
}

std::optional<Hit> Cast::First() {
    Run();
    if (!first.collider) return {};
    return Hit{first.collider, FromBullet(first.point), FromBullet(first.normal), first.distance};
}

std::vector<Cast::Touch> Cast::touches;

std::vector<Hit> Cast::All() {
    std::vector<Hit> hits;
    All(hits);
    return hits;
}

void Cast::All(std::vector<Hit>& hits) {
    all = true;
    touches.clear();
    Run();
    // Equal distances go by id, so the order does not hang on how the broadphase happened to visit
    // the colliders.
    std::ranges::sort(touches, [](const Touch& one, const Touch& other) {
        if (one.distance != other.distance) return one.distance < other.distance;
        return one.collider->InstanceId() < other.collider->InstanceId();
    });
    hits.clear();
    for (const Touch& touch : touches) {
        hits.push_back({touch.collider, FromBullet(touch.point), FromBullet(touch.normal), touch.distance});
    }
}

bool Cast::process(const btBroadphaseProxy* proxy) {
    if (!(static_cast<uint32_t>(proxy->m_collisionFilterGroup) & filter.layers)) return true;
    Touch touch{&PhysicsWorld::ColliderOf(proxy)};
    // When only the first hit is wanted, the way ends at the nearest one so far. Whatever still
    // meets is no farther, so it replaces `first` without a comparison.
    float begin = 0, end = all ? length : first.distance;
    if (!Wants(*touch.collider) || !Cut(proxy->m_aabbMin, proxy->m_aabbMax, begin, end)) return true;
    btCollisionObject& object = *static_cast<btCollisionObject*>(proxy->m_clientObject);
    if (!Meets(object, begin, end, touch)) return true;
    if (all)
        touches.push_back(touch);
    else
        first = touch;
    return true;
}

bool Cast::Wants(const Collider& collider) const {
    if (collider.Doomed() || (collider.Trigger() && !filter.triggers)) return false;
    return !filter.sender || PhysicsWorld::Meet(*filter.sender, collider);
}

bool Cast::Cut(const btVector3& low, const btVector3& high, float& begin, float& end) const {
    // A shape that fills its bounds must not be cut at its very surface.
    constexpr float spare = 0.05f;
    // Growing the bounds by the shape's own box lets its middle be treated as a ray. For a ball of
    // radius 0.5 that flies along x from 0, bounds from 3 to 4 become 2.5 to 4.5, and with the
    // spare the piece from 2.45 to 4.55 remains.
    const btVector3 from = low - highest - start.getOrigin(), to = high - lowest - start.getOrigin();
    for (int axis = 0; axis < 3; ++axis) {
        const float enters = (m_signs[axis] ? to : from)[axis] * m_rayDirectionInverse[axis];
        const float leaves = (m_signs[axis] ? from : to)[axis] * m_rayDirectionInverse[axis];
        begin = std::max(begin, enters - spare);
        end = std::min(end, leaves + spare);
    }
    return begin < end;
}

// Rays against solids, and balls against solids other than hulls, are answered directly by
// EnterShape(). The rest goes through Bullet's own casts.
bool Cast::Meets(btCollisionObject& object, float begin, float end, Touch& touch) const {
    const bool solid = object.getCollisionShape()->isConvex();
    if (!shape)
        return solid ? BallMeetsSolid(object, 0, begin, end, touch) : RayMeetsSurface(object, begin, end, touch);
    const bool hull = object.getCollisionShape()->getShapeType() == CONVEX_HULL_SHAPE_PROXYTYPE;
    if (solid && !hull && shape->getShapeType() == SPHERE_SHAPE_PROXYTYPE) {
        return BallMeetsSolid(object, static_cast<const btSphereShape*>(shape)->getRadius(), begin, end, touch);
    }
    return ShapeMeets(object, begin, end, touch);
}

bool Cast::RayMeetsSurface(btCollisionObject& object, float begin, float end, Touch& touch) const {
    RayTouch found;
    btCollisionWorld::rayTestSingle(At(begin), At(end), &object, object.getCollisionShape(), object.getWorldTransform(),
                                    found);
    // The fraction counts within the cut piece: between 20 and 30, a fraction of 0.25 is a
    // distance of 22.5.
    touch.distance = begin + found.m_closestHitFraction * (end - begin);
    touch.point = At(touch.distance).getOrigin();
    touch.normal = found.normal;
    return found.hasHit();
}

bool Cast::BallMeetsSolid(const btCollisionObject& object, float radius, float begin, float end, Touch& touch) const {
    RayEntry entry;
    const btMatrix3x3& axes = object.getWorldTransform().getBasis();
    // In Bullet a vector times a matrix applies the transpose, which for a rotation is the
    // inverse, so this turns the way into the object's axes.
    const btVector3 from = object.getWorldTransform().invXform(At(begin).getOrigin()), along = way * axes;
    if (!EnterShape(*object.getCollisionShape(), from, along, radius, entry) || begin + entry.distance > end) {
        return false;
    }
    touch.distance = begin + entry.distance;
    touch.normal = axes * entry.normal;
    touch.point = At(touch.distance).getOrigin() - touch.normal * radius;
    return true;
}

bool Cast::ShapeMeets(btCollisionObject& object, float begin, float end, Touch& touch) const {
    // What the shape already overlaps at the start is no hit. With `begin` above 0 the start lies
    // outside the grown bounds, so the question can be spared.
    if (begin == 0 && world.Overlap(*shape, start, object)) return false;
    if (!object.getCollisionShape()->isConcave()) {
        ShapeTouch found;
        btCollisionWorld::objectQuerySingle(shape, At(begin), At(end), &object, object.getCollisionShape(),
                                            object.getWorldTransform(), found, 0);
        touch.distance = begin + found.m_closestHitFraction * (end - begin);
        touch.point = found.point;
        touch.normal = found.normal;
        return found.hasHit();
    }
    // Piece by piece, or a long way across a map would look at all of its triangles.
    constexpr float piece = 16;
    for (; begin < end; begin += piece) {
        // A way of 40 is looked at from 0 to 16, from 16 to 32 and from 32 to 40. The pieces come
        // in order, so the first that hits holds the nearest hit.
        const float pieceEnd = std::min(begin + piece, end);
        SurfaceTouch found(shape, At(begin), At(pieceEnd), object);
        if (found.m_hitFraction >= 1) continue;
        touch.distance = begin + found.m_hitFraction * (pieceEnd - begin);
        touch.point = found.point;
        touch.normal = found.normal;
        return true;
    }
    return false;
}

} // namespace engine
