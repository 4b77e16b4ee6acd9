/*
 * Gives an object mass and motion, through a Bullet body whose origin is the center of mass.
 * Colliders join and leave by Gain and Lose, and each time Weigh works out center, inertia and
 * thinnest part. Forces gather between steps. BeginStep hands them over with the mass, the solver
 * of PhysicsWorld changes the velocities, and EndStep moves the object, stops it at walls and lets
 * it fall asleep.
 */
#include "engine/physics/RigidBody.h"

#include "engine/object/Class.h"
#include "engine/physics/Cast.h"
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

namespace engine {

DESCRIBE(RigidBody, Component) {
    // Needs no setter, because BeginStep reads the mass anew each time. Gravity and kinematic go
    // through theirs, so that a change wakes the body.
    fields("mass", &RigidBody::mass);
    fields("drag", &RigidBody::drag);
    fields("angularDrag", &RigidBody::angularDrag);
    fields("useGravity", &RigidBody::UseGravity, &RigidBody::SetUseGravity);
    fields("kinematic", &RigidBody::Kinematic, &RigidBody::SetKinematic);
    fields("maxAngularVelocity", &RigidBody::maxAngularVelocity);
    fields("maxDepenetrationVelocity", &RigidBody::maxDepenetrationVelocity);
}

namespace {
// Keeps divisions by the mass finite. To Bullet, a mass of zero would mean a body that can't be
// moved.
constexpr float lightest = 1e-4f;
}

// It gets no shape, because the colliders do the touching and this one only carries mass and
// velocity for the solver. The mass of 1 lasts until BeginStep.
RigidBody::RigidBody() : solid(std::make_unique<btRigidBody>(1, nullptr, nullptr)) {
    // Without this, long bodies tumble on their own.
    solid->setFlags(0);
}

// Goes through a copy, because Place can hand a collider to another body, and Lose then erases it
// from the list.
RigidBody::~RigidBody() {
    // Here, because colliders may have joined a body that was given up before its first callback and so gets no last.
    for (Collider* collider : std::vector(colliders)) PhysicsWorld::The().Place(*collider);
}

void RigidBody::OnCreated() {
    // Colliders that were here before it now belong to it.
    for (const Ref<Collider>& collider : Object().GetAllBelow<Collider>()) {
        if (collider->Shown()) PhysicsWorld::The().Place(*collider);
    }
}

void RigidBody::OnShown() {
    Object().SetWatched(true);
    TakePlace();
    PhysicsWorld::The().Add(*this);
}

void RigidBody::OnHidden() {
    // Or a move asked for before hiding would still be made after it is shown again.
    target.reset();
    PhysicsWorld::The().Remove(*this);
}

void RigidBody::Gain(Collider& collider) {
    colliders.push_back(&collider);
    Weigh();
}

void RigidBody::Lose(Collider& collider) {
    std::erase(colliders, &collider);
    if (!Doomed()) Weigh();
}

void RigidBody::SetUseGravity(bool on) {
    if (on == useGravity) return;
    useGravity = on;
    Wake();
}

void RigidBody::SetKinematic(bool on) {
    if (on == kinematic) return;
    kinematic = on;
    target.reset();
    SetVelocity({});
    SetAngularVelocity({});
    Wake();
}

Vec3 RigidBody::Velocity() const { return FromBullet(solid->getLinearVelocity()); }

// A velocity of zero wakes nobody, so Sleep can use this too.
void RigidBody::SetVelocity(Vec3 to) {
    solid->setLinearVelocity(ToBullet(to));
    if (to != Vec3()) Wake();
}

Vec3 RigidBody::AngularVelocity() const { return FromBullet(solid->getAngularVelocity()); }

void RigidBody::SetAngularVelocity(Vec3 to) {
    solid->setAngularVelocity(ToBullet(to));
    if (to != Vec3()) Wake();
}

// An impulse of 10 on a mass of 2 adds a speed of 5 at once. It acts on the center of mass and so
// causes no turning.
void RigidBody::AddImpulse(Vec3 impulse, bool ownAxes) {
    if (kinematic) return;
    SetVelocity(Velocity() + (ownAxes ? Object().DirectionToWorld(impulse) : impulse) / std::max(mass, lightest));
}

// BeginStep multiplies it by the mass, so light and heavy things gain the same speed.
void RigidBody::AddAcceleration(Vec3 more) {
    acceleration += more;
    Wake();
}

void RigidBody::AddForceAt(Vec3 more, Vec3 point) {
    force += more;
    // The lever begins at the center of mass: a force of 10 along y, applied 2 along x from there,
    // turns with 20 around z.
    torque += glm::cross(point - Object().Position() - Object().DirectionToWorld(centerOfMass), more);
    Wake();
}

// A kinematic body goes there during the next step and pushes what is in its way, and the last
// call before it wins. Any other body jumps at once.
void RigidBody::MoveTo(Vec3 position, std::optional<Quat> rotation) {
    if (kinematic) {
        target = {position, rotation};
    } else {
        if (rotation) Object().SetRotation(*rotation);
        Object().SetPosition(position);
    }
}

void RigidBody::Sleep() {
    SetVelocity({});
    SetAngularVelocity({});
    sleeping = !kinematic;
}

void RigidBody::Wake() {
    sleeping = false;
    calm = 0;
}

void RigidBody::SetCenterOfMass(Vec3 to) {
    centerOfMass = to;
    // From now on Weigh leaves the center alone.
    ownCenter = true;
    TakePlace();
}

// Kept for each unit of mass, so a new mass takes effect without weighing again.
Vec3 RigidBody::InertiaTensor() const { return inertiaPerMass * std::max(mass, lightest); }

void RigidBody::Weigh() {
    struct Part {
        const btCollisionShape* shape;
        Vec3 middle;
        Quat rotation;
        float share;
    };
    // Seen from the object, and each as heavy as it is large. The list keeps its room.
    static std::vector<Part> parts;
    parts.clear();
    const Quat toObject = glm::inverse(Object().Rotation());
    Vec3 middle{};
    float total = 0;
    thinnest = nullptr;
    for (const Collider* collider : colliders) {
        const btCollisionShape* shape = collider->shape.get();
        // Triggers and triangle meshes weigh nothing.
        if (collider->Trigger() || !shape->isConvex()) continue;
        btVector3 lowest, highest;
        shape->getAabb(btTransform::getIdentity(), lowest, highest);
        const Vec3 size = FromBullet(highest - lowest);
        const Vec3 place = collider->Object().PointToWorld(collider->ShapeCenter()) - Object().Position();
        // The share is the volume of the shape's own box. Cubes with sides 1 and 2 have shares of
        // 1 and 8, so the center lies eight ninths of the way towards the larger.
        parts.push_back({shape, toObject * place, toObject * collider->Object().Rotation(), size.x * size.y * size.z});
        middle += parts.back().middle * parts.back().share;
        total += parts.back().share;
        const float half = std::min({size.x, size.y, size.z}) / 2;
        if (thinnest && half >= thickness) continue;
        thinnest = collider;
        thickness = half;
    }
    if (!ownCenter) centerOfMass = total > 0 ? middle / total : Vec3();
    // Without any part that weighs, an even inertia still lets it turn.
    inertiaPerMass = total > 0 ? Vec3() : Vec3(1);
    for (const Part& part : parts) {
        if (total == 0) break;
        btVector3 inertia;
        part.shape->calculateLocalInertia(part.share / total, inertia);
        const glm::mat3 axes = glm::mat3_cast(part.rotation);
        // Turns the part's inertia into the object's axes, keeping only the diagonal.
        for (int axis = 0; axis < 3; ++axis) inertiaPerMass += axes[axis] * axes[axis] * inertia[axis];
        // What lies off the center is harder to turn: a part 2 away along x adds 4 times its share
        // around y and z, and nothing around x.
        const Vec3 off = part.middle - centerOfMass;
        inertiaPerMass += (glm::dot(off, off) - off * off) * (part.share / total);
    }
    TakePlace();
}

void RigidBody::TakePlace() {
    const Quat rotation = Object().Rotation();
    // Bullet's origin is the center of mass, the object's may be elsewhere, so the turned offset
    // is added here and taken away again in EndStep.
    solid->setCenterOfMassTransform(ToBullet(rotation, Object().Position() + rotation * centerOfMass));
    Wake();
}

void RigidBody::BeginStep(Vec3 gravity, float seconds) {
    const float weight = std::max(mass, lightest);
    solid->setCollisionFlags(kinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    solid->setMassProps(kinematic ? 0 : weight, ToBullet(kinematic ? Vec3() : InertiaTensor()));
    // Setting the mass changes only the inertia in the body's own axes. The solver reads the one
    // in world axes.
    solid->updateInertiaTensor();
    // Remembered before the solver, which may shift the body out of what it is stuck in.
    stepBegan = FromBullet(solid->getWorldTransform().getOrigin());

    if (kinematic && target) {
        btVector3 velocity, angular;
        const Quat rotation = target->rotation.value_or(Object().Rotation());
        const btTransform to = ToBullet(rotation, target->position + rotation * centerOfMass);
        // The velocity that gets it there in just this step: 0.1 in 0.02 seconds is 5. So the
        // solver has others pushed along.
        btTransformUtil::calculateVelocity(solid->getWorldTransform(), to, seconds, velocity, angular);
        solid->setLinearVelocity(velocity);
        solid->setAngularVelocity(angular);
    }
    if (Simulated()) {
        // A strong drag stops it, but never turns it round: 60 over 0.02 seconds would give a
        // factor of -0.2.
        solid->setLinearVelocity(solid->getLinearVelocity() * std::max(0.0f, 1 - drag * seconds));
        solid->setAngularVelocity(solid->getAngularVelocity() * std::max(0.0f, 1 - angularDrag * seconds));
        solid->clearForces();
        const Vec3 falling = useGravity ? gravity : Vec3();
        solid->applyCentralForce(ToBullet((falling + acceleration) * weight + force));
        solid->applyTorque(ToBullet(torque));
    }
    acceleration = force = torque = {};
}

void RigidBody::EndStep(float seconds) {
    if (kinematic && target) {
        if (target->rotation) Object().SetRotation(*target->rotation);
        Object().SetPosition(target->position);
        target.reset();
        TakePlace();
        // It has arrived. Otherwise it would go on pushing in the next step.
        SetVelocity({});
        SetAngularVelocity({});
    }
    if (!Simulated()) return;

    solid->setAngularVelocity(ToBullet(ClampLength(AngularVelocity(), maxAngularVelocity)));
    btTransform next;
    // Only the rotation of this is used, the place is set below.
    solid->predictIntegratedTransform(seconds, next);
    // The solver has already moved it a little where it was stuck.
    const Vec3 pushed = FromBullet(solid->getWorldTransform().getOrigin()) - stepBegan;
    Vec3 way = Velocity() * seconds + ClampLength(pushed, maxDepenetrationVelocity * seconds);
    StopAtWalls(way);
    next.setOrigin(ToBullet(stepBegan + way));
    solid->setCenterOfMassTransform(next);

    const Quat rotation = FromBullet(next.getRotation());
    Object().SetRotation(rotation);
    Object().SetPosition(stepBegan + way - rotation * centerOfMass);
    Rest(seconds);
}

// A way longer than the thinnest part is thick is swept with a small ball: if a wall comes after
// 0.2 of 0.5, the way shrinks to 0.4 of itself. Short ways, and long ones that bump into
// something, are tried with a ray from the middle instead. The part still stands where the step
// began, because colliders follow only after all bodies have moved.
void RigidBody::StopAtWalls(Vec3& way) const {
    if (!thinnest) return;
    const float length = glm::length(way);
    PhysicsWorld& world = PhysicsWorld::The();
    const Cast::Filter filter{.triggers = false, .sender = thinnest};
    const Vec3 middle = FromBullet(thinnest->placed->getWorldTransform().getOrigin());
    btSphereShape core(thickness / 2);
    if (length > thickness) {
        if (std::optional<Hit> wall = Cast(world, middle, way, length, filter, &core).First()) {
            way *= wall->distance / length;
            return;
        }
        if (!world.Bumps(*this)) return;
    }
    // A small thing that lands on a corner tips over it and sinks in, until its core starts inside the ground and no
    // longer finds it. Were its middle to get through, the triangles would push it out on their far side.
    if (std::optional<Hit> wall = Cast(world, middle, way, length + core.getRadius(), filter).First()) {
        // Leaves the middle one core radius in front of the surface, so that the next cast starts
        // outside.
        way = wall->point + wall->normal * core.getRadius() - middle;
    }
}

void RigidBody::Rest(float seconds) {
    // By its energy for each kilogram: a small thing turns quickly even when it hardly gets anywhere.
    const Vec3 turning = Object().DirectionToLocal(AngularVelocity());
    // Twice the energy, so without turning the limit is a speed of 0.1.
    const bool still = glm::dot(Velocity(), Velocity()) + glm::dot(turning * turning, inertiaPerMass) < 0.01f;
    calm = still ? calm + seconds : 0;
    // Half a second without a break, 25 steps of 0.02. One livelier step begins the count again.
    if (calm >= 0.5f) Sleep();
}

} // namespace engine
