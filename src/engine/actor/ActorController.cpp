/*
 * Moves characters by sweeping a capsule through the world instead of leaving them to the physics,
 * so the rigid body stays kinematic. Once per pass of the loop, UpdateAll updates the actors that
 * are shown and then calls their two notifications. Update fits the collider, gathers the way from
 * wishes, pushes, gravity and platform, lets a Walker go it, leans the body and works out the
 * velocity. Wishes and pushes collect in wanted and pending until TakeWay consumes them.
 */
#include "engine/actor/ActorController.h"

#include "engine/actor/Walker.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <array>
#include <limits>

namespace engine {

namespace {

// Never freed, so it can still be used while the program shuts down. Entries whose actor is gone
// compare equal to null and are erased in UpdateAll.
std::vector<Ref<ActorController>>& Actors() {
    static auto* actors = new std::vector<Ref<ActorController>>;
    return *actors;
}

// One sum is enough: a NaN or an infinity in any part makes it not finite, and opposite infinities
// add up to NaN.
bool IsFinite(Vec3 vector) { return std::isfinite(vector.x + vector.y + vector.z); }

} // namespace

void ActorController::Shape::Describe(Fields<Shape>& fields) {
    fields("mask", &Shape::mask);
    fields("radius", &Shape::radius);
    fields("height", &Shape::height);
    fields("lies", &Shape::lies);
}

DESCRIBE(ActorController, Component) {
    fields("shapes", &ActorController::shapes);
    fields("stepHeight", &ActorController::stepHeight);
    fields("slopeLimit", &ActorController::slopeLimit);
    fields("forceGroundingDistance", &ActorController::forceGroundingDistance);
    fields("mass", &ActorController::mass);
    fields("overlapRadius", &ActorController::overlapRadius);
    fields("stepDownSpeed", &ActorController::stepDownSpeed);
}

void ActorController::OnCreated() {
    // The static runs its initializer once, so the first actor installs the update for all of
    // them.
    [[maybe_unused]] static const bool installed = (Loop::At().actors.Add(&UpdateAll), true);
    // Written as a negation so that a NaN radius is dropped as well.
    std::erase_if(shapes, [](const Shape& shape) { return !(shape.radius > 0.01f); });
    // ShapeOf falls back on the first shape, so there must be one.
    if (shapes.empty()) shapes.emplace_back();
    body = Object().GetOrAdd<RigidBody>();
    body->SetKinematic(true);
    // The clone of a living one has it already.
    const Ref<GameObject> holder = Object().Child("ActorShape");
    collider = (holder ? *holder : GameObject::Create("ActorShape", &Object())).GetOrAdd<CapsuleCollider>();
    collider->SetTrigger(true);
    FitCollider();
}

void ActorController::OnShown() {
    collider->SetTrigger(false);
    wasAt = Object().Position();
    // Listed once and kept while hidden; UpdateAll passes over those that are not shown.
    if (!std::exchange(listed, true)) Actors().push_back(this);
}

// The dead stand in nobody's way.
void ActorController::OnHidden() {
    if (collider) collider->SetTrigger(true);
    // Otherwise an actor shown again would go on with the speed and wishes from before.
    wanted = pending = accumulated = velocity = {};
}

void ActorController::OnStep() { body->SetKinematic(true); }

void ActorController::UpdateAll() {
    std::erase(Actors(), nullptr);
    // By index, since a notification may bring another one.
    for (size_t i = 0; i < Actors().size(); ++i) {
        ActorController* actor = Actors()[i].Get();
        if (!actor || !actor->Shown() || actor->Doomed()) continue;
        Objects::Guard(actor, "update", [&] { actor->Update(Time::Delta()); });
        Objects::Guard(actor, "afterUpdate", [&] { actor->afterUpdate(); });
        Objects::Guard(actor, "afterUpdateLast", [&] { actor->afterUpdateLast(); });
    }
}

void ActorController::Update(float deltaTime) {
    FitCollider();
    if (deltaTime <= 0) return;
    Vec3 way{};
    if (moves && !useTransformPosition) {
        // Taken again here, so that a shift made by other code since the last update does not
        // count as walking speed.
        wasAt = Object().Position();
        way = TakeWay(deltaTime);
        Walk(way);
    } else {
        // While something else places the actor, wishes and pushes are dropped rather than saved
        // up for later.
        wanted = pending = accumulated = {};
    }
    if (moves && !useTransformRotation) Lean(deltaTime);
    // Far out on a map places are rounded, and who slows down from a rounded velocity never comes to rest.
    const Vec3 gone = Object().Position() - wasAt;
    // Chosen for each axis: where the real and the intended step differ by less than 0.0005, the
    // intended one counts. With a way of 0.05, a gain of 0.0502 and 0.02 seconds, the speed is
    // 0.05 / 0.02 = 2.5. Against a wall the gain is 0, and so is the speed.
    velocity = glm::mix(gone, way, glm::lessThan(glm::abs(gone - way), Vec3(0.0005f))) / deltaTime;
    wasAt = Object().Position();
    if (platform) platformWasAt = platform->Position();
}

Vec3 ActorController::TakeWay(float deltaTime) {
    constexpr float fastestFall = 55;
    // A push is divided by the mass, which must not be 0: 150 on a mass of 75 adds a speed of 2.
    // The exchange makes it count once.
    accumulated += std::exchange(pending, {}) / mass;
    // Kept for the mean below. With a gravity of -10, a rise of 5 and 0.1 seconds, the speed drops
    // to 4 and the way is 4.5 * 0.1 = 0.45. What is wanted is already a distance and is not
    // multiplied by the time.
    const Vec3 before = accumulated;
    accumulated.y = gravity ? std::max(accumulated.y + Physics::Gravity().y * deltaTime, -fastestFall) : 0;
    // The mean of both, so that a jump is as high at 15 frames a second as at 60.
    Vec3 way = std::exchange(wanted, {}) + (gravity ? (before + accumulated) * 0.5f : accumulated) * deltaTime;
    // Adds what the platform has moved since the last update, so that the actor rides along.
    if (platform) way += platform->Position() - platformWasAt;
    // A bad number must not reach the position, where it would spoil each later update. The
    // accumulated speed goes too, as it may be the source.
    if (!IsFinite(way)) way = accumulated = {};
    return way;
}

void ActorController::Walk(Vec3 way) {
    const Shape& shape = *fitted;
    // The Walker works on its own copy of the place and state, and the results are taken over
    // below. A body that lies points along the slope under it. The slope limit becomes the least
    // upward part of a ground normal: 60 degrees gives 0.5.
    Walker walker{.body = CapsuleOf(shape, Normalize(ProjectOnPlane(Heading() * Forward, groundNormal))),
                  .stepHeight = StepHeightOf(shape),
                  .leastUpness = std::cos(glm::radians(slopeLimit)),
                  .snapDistance = forceGrounding ? forceGroundingDistance : 0,
                  .rising = accumulated.y > 0,
                  .feet = Object().Position(),
                  .grounded = grounded};
    walker.Go(World(), way);

    // Who stands still leaves the physics nothing to catch up with.
    if (glm::distance(walker.feet, Object().Position()) > 1e-5f) Object().SetPosition(walker.feet);
    grounded = walker.grounded;
    groundNormal = walker.groundNormal;
    // Takes away the rise only; a fall that has already begun goes on.
    if (walker.hitCeiling) accumulated.y = std::min(accumulated.y, 0.0f);
    // Swimmers steer from the velocity that they have: a push that stayed would be added to it in every frame.
    if (!gravity) accumulated = {};
    // Landing ends sideways pushes too. The slight fall keeps the next walk from counting as
    // rising.
    if (grounded) accumulated = {0, -0.01f, 0};
}

void ActorController::Lean(float deltaTime) {
    constexpr float degreesPerSecond = 120;
    const Vec3 up = orientToGround ? groundNormal : Up;
    // Close enough to upright, or to the slope, to leave the rotation alone.
    if (glm::distance(Object().Up(), up) < 0.002f) return;
    // The heading is first freed from the old lean and then tilted, so leaning does not turn the
    // actor to another side.
    const Quat leaning = FromToRotation(Up, up) * Heading();
    // At 120 degrees a second, a frame of 0.02 seconds turns by 2.4 degrees at most.
    Object().SetRotation(RotateTowards(Object().Rotation(), leaning, degreesPerSecond * deltaTime));
}

void ActorController::FitCollider() {
    GameObject& holder = collider->Object();
    if (holder.Layer() != Object().Layer()) holder.SetLayer(Object().Layer());
    const Shape& shape = ShapeOf(bodyShapeMask);
    // Compared by address: fitted points into shapes, so that list must not be rebuilt while the
    // actor lives.
    if (fitted == &shape) return;
    // To rise into a ceiling would put it on top: it stays low until there is room.
    const bool rises = fitted && !useTransformPosition && !shape.lies;
    const float low = StepHeightOf(shape);
    // The ray runs from step height to the centre of the upper cap. If it hits something, fitted
    // stays as it was and the next update tries again.
    if (rises && World().CastRay(Object().Position() + Up * low, Up, shape.height - shape.radius - low)) {
        return;
    }
    fitted = &shape;
    const Clearance::Capsule capsule = CapsuleOf(shape, Forward);
    // In local space the actor looks along Forward whatever its rotation is, so the capsule is
    // asked for with that.
    holder.SetLocalPosition((capsule.one + capsule.other) * 0.5f);
    // The collider stands along its own Y axis; 90 degrees about X lay it along Z.
    holder.SetLocalEuler({shape.lies ? 90 : 0, 0, 0});
    collider->SetRadius(capsule.radius);
    // The collider's height includes both caps. A shape of height 1.8 and radius 0.3 with a step
    // of 0.3 has its centres at 0.6 and 1.5, so the height is 0.9 + 0.6 = 1.5, from the step up to
    // the head.
    collider->SetHeight(glm::distance(capsule.one, capsule.other) + 2 * capsule.radius);
}

Clearance ActorController::World() const { return Clearance(*collider, ~passedLayers); }

// Without its leaning.
Quat ActorController::Heading() const { return FromToRotation(Object().Up(), Up) * Object().Rotation(); }

const ActorController::Shape& ActorController::ShapeOf(int32_t mask) const {
    // The first shape that shares a bit with the mask wins, so their order matters. A mask that
    // matches none gets the first shape.
    const auto found = std::ranges::find_if(shapes, [mask](const Shape& shape) { return (shape.mask & mask) != 0; });
    return found == shapes.end() ? shapes.at(0) : *found;
}

Clearance::Capsule ActorController::CapsuleOf(const Shape& shape, Vec3 ahead) const {
    // The ends are relative to the feet. The capsule begins above step height, which leaves low
    // edges to the Walker.
    const Vec3 lowest = Up * (StepHeightOf(shape) + shape.radius);
    // The maximum keeps the upper end from falling below the lower one: a shape that is too short
    // becomes a sphere.
    if (!shape.lies) return {lowest, Up * std::max(shape.height - shape.radius, lowest.y), shape.radius};
    const Vec3 half = ahead * std::max(0.0f, shape.height / 2 - shape.radius);
    return {lowest - half, lowest + half, shape.radius};
}

void ActorController::SetGroundPlatform(const Ref<GameObject>& to) {
    platform = to;
    // Noted at once, so that the next update adds only what the platform moves from now on.
    if (platform) platformWasAt = platform->Position();
}

void ActorController::SetPosition(Vec3 position) {
    if (!IsFinite(position)) return;
    Object().SetPosition(position);
    // The jump must not show up as velocity in the next update.
    wasAt = position;
    wanted = pending = accumulated = {};
    // Whoever asks before the next update must not be told of the place before.
    grounded = collider && GroundDistance(position) < 0.05f;
}

void ActorController::SetYaw(Quat rotation) {
    const Vec3 ahead = ProjectOnPlane(rotation * Forward, Up);
    // A rotation that looks straight up or down has no heading and is ignored, as is one with a
    // NaN.
    if (!(glm::length(ahead) > 1e-4f)) return;
    // Turns about the upright axis and then restores the present lean.
    Object().SetRotation(FromToRotation(Up, Object().Up()) * LookRotation(ahead));
}

bool ActorController::TestOverlap(Vec3 position, Quat rotation, float radiusScale, int32_t mask) const {
    // The mask picks the shape to test with, not the obstacles to look for.
    const Clearance::Capsule capsule = CapsuleOf(ShapeOf(mask), rotation * Forward);
    std::array<Clearance::Obstacle, 1> deepest;
    // Only the radius is scaled; the ends of the capsule stay where they are.
    const Clearance::Capsule there{position + capsule.one, position + capsule.other, capsule.radius * radiusScale};
    // Contact up to a depth of 0.01 passes as free, so that merely touching a wall or floor is no
    // overlap.
    return !World().ObstaclesIn(there, deepest).empty() && deepest[0].depth > 0.01f;
}

float ActorController::GroundDistance(Vec3 from) const {
    // Starts a step above the point, so that ground slightly higher than it is still found.
    const std::optional<Hit> ground = World().CastRay(from + Up * stepHeight, -Up, Physics::Endless);
    // With a step of 0.3, a hit after 1.3 means a distance of 1, and a hit after 0.2 means ground
    // above the point, which counts as 0. No ground at all gives the largest float, so comparisons
    // with a limit still work.
    return ground ? std::max(0.0f, ground->distance - stepHeight) : std::numeric_limits<float>::max();
}

void ActorController::IgnoreCollision(Collider& other, bool ignored) { Physics::Ignore(*collider, other, ignored); }

} // namespace engine
