/*
 * Keeps Bullet's collision world in step with the game's objects and runs the physics step.
 * Colliders come in through Add, are moved, reshaped and sorted by Place, and go out through
 * Remove. A step follows what has moved, finds pairs, works out their contact points, picks those
 * that touch or push, has the solver work on the bodies, and then lets the bodies move their
 * objects. The step's number, kept as the user index of each Bullet object, marks who has moved
 * lately, so that pairs at rest cost no new test.
 */
#include "engine/physics/PhysicsWorld.h"

#include "engine/object/Layers.h"

#include <BulletCollision/CollisionDispatch/btSphereBoxCollisionAlgorithm.h>

#include <algorithm>

namespace engine {

namespace {

// Bullet wants the offset from the center of mass in world axes here, so the origin is taken away
// but no rotation is undone. What has no body stands still.
btVector3 VelocityAt(const btCollisionObject* object, const btVector3& point) {
    const btRigidBody* body = btRigidBody::upcast(object);
    return body ? body->getVelocityInLocalPoint(point - body->getWorldTransform().getOrigin()) : btVector3(0, 0, 0);
}

// Triangle meshes are not convex, so they count as flat, like boxes.
bool Round(const btCollisionShape& shape) { return shape.isConvex() && !shape.isPolyhedral(); }

// Goes down the first child in the loop and calls itself only for the second, so it needs nothing
// but the stack. The answer of process is dropped: a callback can't end the walk early.
void VisitLeavesIn(const btDbvtVolume& box, const btDbvtNode* node, btBroadphaseAabbCallback& found) {
    for (; node && Intersect(node->volume, box); node = node->childs[0]) {
        if (node->isleaf()) return void(found.process(static_cast<const btDbvtProxy*>(node->data)));
        VisitLeavesIn(box, node->childs[1], found);
    }
}

} // namespace

// Never destroyed, so whatever goes away while the program ends still finds it.
PhysicsWorld& PhysicsWorld::The() {
    static auto* world = new PhysicsWorld;
    return *world;
}

PhysicsWorld::PhysicsWorld() {
    // Bullet asks the filter only when a pair is about to be added. Pairs that exist stay, which
    // is why Place takes a collider out and in again when its layer or body changes, and why
    // SetIgnored edits the pairs by hand.
    broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
    // Otherwise every step tidies a hundredth of the whole map's tree.
    broadphase.m_fupdates = 0;
    // The general way is too coarse for a grenade on a large floor.
    static btSphereBoxCollisionAlgorithm::CreateFunc sphereOnBox, boxOnSphere;
    // The algorithm reckons with the sphere first. This tells it that here the box comes first.
    boxOnSphere.m_swapped = true;
    dispatcher.registerCollisionCreateFunc(SPHERE_SHAPE_PROXYTYPE, BOX_SHAPE_PROXYTYPE, &sphereOnBox);
    dispatcher.registerCollisionCreateFunc(BOX_SHAPE_PROXYTYPE, SPHERE_SHAPE_PROXYTYPE, &boxOnSphere);
}

// Bullet spreads its proxies over two trees, and what is looked for may be in either.
void PhysicsWorld::Broadphase::aabbTest(const btVector3& low, const btVector3& high, btBroadphaseAabbCallback& found) {
    for (const btDbvt& tree : m_sets) VisitLeavesIn(btDbvtVolume::FromMM(low, high), tree.m_root, found);
}

// The number of extra points is a setting shared by all convex pairs, and an algorithm reads it
// when it is made. So it has to be set again before each one is made, or the pair would get what
// the last one needed.
btCollisionAlgorithm* PhysicsWorld::Dispatcher::findAlgorithm(const btCollisionObjectWrapper* one,
                                                              const btCollisionObjectWrapper* other,
                                                              btPersistentManifold* shared,
                                                              ebtDispatcherQueryType query) {
    // With one point of contact a step, a small thing tips from corner to corner and sinks into the ground. Each
    // further point costs as much as the first, so triggers and questions do without.
    const auto solid = [](const btCollisionObjectWrapper* each) {
        // The probe in Overlap carries no collider, so the pointer is tested before ColliderOf
        // follows it.
        const btCollisionObject* object = each->getCollisionObject();
        return object->getUserPointer() && !ColliderOf(object).Trigger();
    };
    static_cast<btDefaultCollisionConfiguration*>(getCollisionConfiguration())
        ->setConvexConvexMultipointIterations(solid(one) && solid(other) ? 3 : 0);
    return btCollisionDispatcher::findAlgorithm(one, other, shared, query);
}

void PhysicsWorld::Add(Collider& collider) {
    collider.placed = std::make_unique<btCollisionObject>();
    collider.placed->setUserPointer(&collider);
    collider.Object().SetWatched(true);
    Place(collider);
}

void PhysicsWorld::Remove(Collider& collider) {
    // Also drops its pairs and their contact points, so it must come while the Bullet object and
    // its shape still live.
    world.removeCollisionObject(collider.placed.get());
    SetBody(collider, nullptr);
    collider.placed = nullptr;
    collider.shape = nullptr;
    collider.triangles = nullptr;
    collider.behind = false;
    // Last, because whoever hears of it may show the collider again.
    contacts.End(collider);
}

// Does as little as the change allows. A mere move sets the transform and perhaps sorts anew. A
// new shape, body or layer takes the collider out of Bullet's world and puts it back, so that its
// pairs are filtered and their algorithms chosen afresh.
void PhysicsWorld::Place(Collider& collider, bool reshape) {
    const GameObject& object = collider.Object();
    btCollisionObject* placed = collider.placed.get();
    const btBroadphaseProxy* proxy = placed->getBroadphaseHandle();
    RigidBody* body = object.GetAbove<RigidBody>().Get();
    const int layer = static_cast<int>(1u << object.Layer());
    const Vec3 scale = object.Scale();
    // Below a turning object, the scale is never quite the same.
    reshape = reshape || !collider.shape || glm::distance(scale, collider.shapeScale) > 1e-4f * glm::length(scale);
    // The order counts: a collider without a shape has set reshape above, which keeps the last
    // test from reading a proxy that it doesn't have yet.
    const bool anew = reshape || body != collider.body || layer != proxy->m_collisionFilterGroup;

    // Before the old shape is replaced below, because its pairs still hold algorithms that were
    // made for that one.
    if (anew && proxy) world.removeCollisionObject(placed);
    if (reshape) {
        collider.shape = collider.MakeShape(scale);
        collider.shapeScale = scale;
        collider.triangles = nullptr;
        placed->setCollisionShape(collider.shape.get());
    }
    placed->setWorldTransform(ToBullet(object.Rotation(), object.PointToWorld(collider.ShapeCenter())));
    // Marks it as moved for needsCollision and Disturb. In step 7, what is placed before the
    // solver has finished is marked 7. What the bodies take along afterwards is marked 8, and so
    // is looked at in the next step.
    placed->setUserIndex(dispatcher.step);
    collider.behind = false;
    if (!anew) {
        // Hit parts are sorted with their figure.
        if (!collider.figure) Resort(collider);
        return;
    }

    // Its body comes first, because who is part of one body doesn't meet the others of it.
    if (body != collider.body)
        SetBody(collider, body);
    else if (reshape && body)
        body->Weigh();
    // The pair filter stands in for Bullet's own test of group and mask, so the mask lets
    // everything through. The group is kept to notice a change of layer above.
    world.addCollisionObject(placed, layer, btBroadphaseProxy::AllFilter);
    // Adding has sorted it by its own tight box. With the room of the whole figure, it can move
    // within that without being sorted again.
    if (collider.figure) Sort(collider, collider.figure->room);
}

void PhysicsWorld::Sort(const Collider& collider, const Bounds& into) {
    // It looks around for others at once, unless this is on. Who goes through everything need not.
    broadphase.m_deferedcollide = Layers::TouchedBy(collider.Object().Layer()) == 0;
    broadphase.setAabb(collider.placed->getBroadphaseHandle(), ToBullet(into.lowest), ToBullet(into.highest),
                       &dispatcher);
    // Left on, it would make the next search for pairs compare whole trees with each other.
    broadphase.m_deferedcollide = false;
}

// Solid colliders that are not kinematic get a tight box at each move. Triggers and kinematic ones
// get room: one that reaches 0.5 to each side of x = 0 is sorted from -2 to 2. At x = 1.2 it ends
// at 1.7 and nothing happens, at x = 1.6 it ends at 2.1 and is sorted anew.
void PhysicsWorld::Resort(const Collider& collider) {
    btCollisionObject* placed = collider.placed.get();
    const bool thrown = !collider.Trigger() && !(collider.body && collider.body->kinematic);
    if (thrown) return world.updateSingleAabb(placed);
    btVector3 low, high;
    collider.shape->getAabb(placed->getWorldTransform(), low, high);
    const btBroadphaseProxy* proxy = placed->getBroadphaseHandle();
    if (btDbvtVolume::FromMM(proxy->m_aabbMin, proxy->m_aabbMax).Contain(btDbvtVolume::FromMM(low, high))) return;
    Sort(collider, {FromBullet(low) - roomToMove, FromBullet(high) + roomToMove});
}

// Gain weighs the body at once and reads the collider's shape, so the shape has to be there before
// a body is set.
void PhysicsWorld::SetBody(Collider& collider, RigidBody* body) {
    if (collider.body) collider.body->Lose(collider);
    collider.body = body;
    if (body) body->Gain(collider);
}

// Searching the list of one is enough, because SetIgnored writes to both.
bool PhysicsWorld::Meet(const Collider& one, const Collider& other) {
    // The landscape is no body, so it doesn't meet itself either. Who is hidden has no body either, but may ask
    // what he would meet.
    return (one.body != other.body || !one.placed) && Layers::Touch(one.Object().Layer(), other.Object().Layer()) &&
           std::find(one.ignored.begin(), one.ignored.end(), &other) == one.ignored.end();
}

void PhysicsWorld::SetIgnored(Collider& one, Collider& other, bool ignored) {
    for (auto [own, another] : {std::pair(&one, &other), std::pair(&other, &one)}) {
        // Clears out colliders that are gone and any earlier entry for this one, so ignoring twice
        // leaves a single entry.
        std::erase_if(own->ignored, [&](const Ref<Collider>& each) { return !each || each == another; });
        if (ignored) own->ignored.push_back(another);
    }
    // Who is not in the world has no pairs to mend. The filter will read the lists when it is
    // added.
    if (!one.placed || !other.placed) return;
    btOverlappingPairCache& pairs = *broadphase.getOverlappingPairCache();
    btBroadphaseProxy *first = one.placed->getBroadphaseHandle(), *second = other.placed->getBroadphaseHandle();
    if (ignored) {
        pairs.removeOverlappingPair(first, second, &dispatcher);
    } else {
        // The cache asks the filter itself, so the lists must have changed by now, and a pair
        // whose layers don't touch is still turned away.
        pairs.addOverlappingPair(first, second);
        // As if it had moved, or nobody would look whether the two touch.
        Place(one);
    }
}

void PhysicsWorld::Follow() { Follow(true); }

void PhysicsWorld::Follow(const Collider& collider) {
    Follow();
    if (collider.behind) collider.figure->CatchUp();
}

// Works only through the objects that have moved since the last call, and through their shown
// components, because hidden colliders have no Bullet object to place.
void PhysicsWorld::Follow(bool freeBodiesToo) {
    static const Class &colliderClass = Class::Of<Collider>(), &bodyClass = Class::Of<RigidBody>(),
                       &figureClass = Class::Of<HitParts>();
    Transform::TakeMoved(moved);
    for (GameObject* object : moved) {
        bool waits = false;
        for (const auto& component : object->Components()) {
            if (!component->Shown()) continue;
            if (component->GetClass().IsA(colliderClass)) {
                auto& collider = static_cast<Collider&>(*component);
                waits = collider.figure && collider.figure->LeavesBehind(collider);
                if (!waits) Place(collider);
            } else if (&component->GetClass() == &figureClass) {
                static_cast<HitParts&>(*component).Follow();
            } else if (component->GetClass().IsA(bodyClass)) {
                auto& body = static_cast<RigidBody&>(*component);
                // Free bodies are left out after a step: they have just moved their objects
                // themselves, and TakePlace would wake them each time, so none would ever fall
                // asleep.
                if (freeBodiesToo || body.kinematic) body.TakePlace();
            }
        }
        if (!waits) object->ToWorld(); // or its next move would go unnoticed
    }
}

void PhysicsWorld::FollowHitPartsOfPairs() {
    late.clear();
    const btBroadphasePairArray& pairs = broadphase.getOverlappingPairCache()->getOverlappingPairArray();
    for (int i = 0; i < pairs.size(); ++i) {
        for (const btBroadphaseProxy* proxy : {pairs[i].m_pProxy0, pairs[i].m_pProxy1}) {
            if (ColliderOf(proxy).behind) late.push_back(&ColliderOf(proxy));
        }
    }
    // Only now, because whoever has grown is sorted anew, which changes the pairs.
    for (Collider* part : late) {
        // A part that is in three pairs is listed three times. Place clears the flag, so it is
        // placed once.
        if (part->behind) Place(*part);
    }
}

bool PhysicsWorld::Overlap(btConvexShape& shape, const btTransform& place, btCollisionObject& object) {
    struct Found : btCollisionWorld::ContactResultCallback {
        btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                                 const btCollisionObjectWrapper*, int, int) override {
            // Bullet also reports points where the two are merely close, with a distance of zero
            // or more. Only a negative one means that they reach into each other.
            inside = inside || point.getDistance() < 0;
            return 0;
        }
        bool inside = false;
    } found;
    btCollisionObject probe;
    probe.setCollisionShape(&shape);
    probe.setWorldTransform(place);
    world.contactPairTest(&probe, &object, found);
    return found.inside;
}

void PhysicsWorld::Step(float seconds) {
    Follow(true);
    for (RigidBody* body : bodies) body->BeginStep(gravity, seconds);
    broadphase.calculateOverlappingPairs(&dispatcher);
    // The pairs come from the rooms of whole figures. Before contact points are worked out, the
    // parts in them have to stand where they really are.
    FollowHitPartsOfPairs();
    ForgetOldPoints();
    dispatcher.dispatchAllCollisionPairs(broadphase.getOverlappingPairCache(), world.getDispatchInfo(), &dispatcher);
    FindContacts();
    Solve(seconds);
    // Before the bodies move their objects, so that these moves count for the next step.
    ++dispatcher.step;
    for (RigidBody* body : bodies) body->EndStep(seconds);
    // What the bodies have taken along: their colliders, and kinematic bodies that hang under them.
    Follow(false);
}

void PhysicsWorld::ForgetOldPoints() {
    const auto pushed = [](const Collider& each) { return each.body && each.body->Simulated(); };
    const auto flat = [](const Collider& each) { return !each.Trigger() && !Round(*each.shape); };
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        btPersistentManifold& contact = *dispatcher.getManifoldByIndexInternal(i);
        // A pair in which nobody has moved is not worked out again in this step. Without its old
        // points, two things at rest would seem to have parted.
        if (!dispatcher.needsCollision(contact.getBody0(), contact.getBody1())) continue;
        const Collider &one = ColliderOf(contact.getBody0()), &other = ColliderOf(contact.getBody1());
        // A crate on the floor keeps its points. A ball on the floor, a kinematic box at a wall
        // and anything in a trigger start afresh.
        const bool heap = flat(one) && flat(other) && (pushed(one) || pushed(other));
        if (!heap) contact.clearManifold();
    }
}

void PhysicsWorld::FindContacts() {
    // Solid things come to rest a hair's breadth apart.
    constexpr float closeEnough = 0.005f;
    contacts.Clear();
    // These two lists run side by side: entry i of one belongs to entry i of the other, and Solve
    // relies on it.
    bumps.clear();
    bumping.clear();
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        btPersistentManifold* contact = dispatcher.getManifoldByIndexInternal(i);
        Collider &one = ColliderOf(contact->getBody0()), &other = ColliderOf(contact->getBody1());
        if (contact->getNumContacts() == 0 || one.Doomed() || other.Doomed()) continue;
        // A pair that touched already goes on touching as long as it has any point at all. A new
        // one needs a point within the limit: 0.004 begins a touch, 0.01 doesn't. So a small gap
        // doesn't end and begin it again and again.
        bool touch = contacts.Touched(one, other);
        for (int j = 0; j < contact->getNumContacts() && !touch; ++j) {
            touch = contact->getContactPoint(j).getDistance() <= closeEnough;
        }
        if (touch) contacts.Add(one, other);
        // Triggers are told of the touch, but they push nobody and wake nobody.
        if (one.Trigger() || other.Trigger()) continue;
        bumps.push_back(contact);
        bumping.push_back({&one, &other});
        Disturb(one, other);
        Disturb(other, one);
    }
}

// Holds between FindContacts and the next one, so also while the bodies end their step. Any
// contact point counts, even across a small gap.
bool PhysicsWorld::Bumps(const RigidBody& body) const {
    return std::ranges::any_of(bumping,
                               [&](const Pair& pair) { return pair.one->body == &body || pair.other->body == &body; });
}

void PhysicsWorld::Disturb(const Collider& sleeper, const Collider& by) {
    // Who is about to fall asleep wakes nobody, or a heap of things would never come to rest.
    const bool calm = by.body && (by.body->sleeping || by.body->calm > 0);
    // Only someone placed since the last step disturbs. The still floor under a sleeper leaves it
    // asleep, a platform that begins to move wakes it.
    if (sleeper.body && sleeper.body->sleeping && !calm && dispatcher.Moved(by.placed.get())) sleeper.body->Wake();
}

// A kinematic body is handed over as well, because its velocity carries along what stands on it. A
// plain collision object has none, and the solver can't move it.
const btCollisionObject* PhysicsWorld::Pushed(const Collider& collider) {
    const RigidBody* body = collider.body;
    return body && (body->kinematic || body->Simulated()) ? body->solid.get() : collider.placed.get();
}

void PhysicsWorld::Lend(btPersistentManifold& contact, const Collider& one, const Collider& other) {
    // The solver works with the points' world positions, so they hold for the body as well as for
    // the collider.
    contact.setBodies(Pushed(one), Pushed(other));
    for (int i = 0; i < contact.getNumContacts(); ++i) {
        btManifoldPoint& point = contact.getContactPoint(i);
        const btVector3& at = point.getPositionWorldOnB();
        btVector3 slide = VelocityAt(contact.getBody0(), at) - VelocityAt(contact.getBody1(), at);
        // Takes away the part along the normal, which leaves the sliding along the surface.
        slide -= point.m_normalWorldOnB * slide.dot(point.m_normalWorldOnB);
        // Compares squares: sliding begins above a speed of 0.1. Frictions of 0.6 and 0.4 then act
        // as 0.5.
        const bool slides = slide.length2() > 0.01f;
        point.m_combinedFriction =
            (slides ? one.dynamicFriction + other.dynamicFriction : one.staticFriction + other.staticFriction) / 2;
        point.m_combinedRestitution = (one.bounciness + other.bounciness) / 2;
    }
}

void PhysicsWorld::Solve(float seconds) {
    awake.clear();
    for (RigidBody* body : bodies) {
        if (body->Simulated()) awake.push_back(body->solid.get());
    }
    // Must stay ahead of the lending: who leaves here has nothing to give back.
    if (awake.empty()) return;

    for (size_t i = 0; i < bumps.size(); ++i) Lend(*bumps[i], *bumping[i].one, *bumping[i].other);
    btContactSolverInfo how;
    how.m_timeStep = seconds;
    // What is stuck is moved out, not thrown out.
    how.m_splitImpulsePenetrationThreshold = 0;
    // But not quite, or what rolls along would touch the ground anew again and again.
    how.m_linearSlop = 0.001f;
    solver.solveGroup(awake.data(), static_cast<int>(awake.size()), bumps.data(), static_cast<int>(bumps.size()),
                      nullptr, 0, how, nullptr, &dispatcher);
    for (size_t i = 0; i < bumps.size(); ++i) {
        // Has to be undone before anyone reads the contacts again: ColliderOf goes by the user
        // pointer, which is set on the collider's object and not on the body.
        bumps[i]->setBodies(bumping[i].one->placed.get(), bumping[i].other->placed.get());
    }
}

} // namespace engine
