#include "engine/wheels/Wheel.h"

#include "engine/physics/RigidBody.h"

#include <algorithm>

namespace engine {

DESCRIBE(Wheel, Component) {
    fields("radius", &Wheel::radius);
    fields("sag", &Wheel::sag);
    fields("damping", &Wheel::damping);
    fields("grip", &Wheel::grip);
    fields("steers", &Wheel::steers);
    fields("drives", &Wheel::drives);
}

void Wheel::OnHidden() {
    hit.reset();
    WakeVehicle();
}

// A parked one would go on standing as its wheels have held it.
void Wheel::WakeVehicle() const {
    if (const Ref<RigidBody> body = Object().GetAbove<RigidBody>()) body->Wake();
}

void Wheel::FindGround(const Clearance& world) {
    const GameObject& chassis = *Object().Parent();
    const Vec3 up = chassis.Up();
    // From the top of the tyre, so that a hard landing doesn't put the ray's beginning under the ground.
    hit = world.CastRay(chassis.PointToWorld(hub) + up * radius, -up, 2 * radius + sag);
    // A wall that it scrapes along is no ground.
    if (hit && glm::dot(hit->normal, up) < 0.3f) hit.reset();
    lift = hit ? 2 * radius - hit->distance : -sag;
    if (!hit) return;
    forward = FromAxisAngle(hit->normal, steerAngle) * Normalize(ProjectOnPlane(chassis.Forward(), hit->normal));
    sideways = glm::cross(hit->normal, forward);
}

void Wheel::Spring(Vec3 velocity, float restingMass) {
    const float stiffness = glm::length(Physics::Gravity()) / std::max(sag, 0.01f);
    // By how the vehicle moves, not the wheel: a kerb would be a blow otherwise.
    const float damper = -2 * damping * std::sqrt(stiffness) * glm::dot(velocity, hit->normal);
    load = restingMass * std::max(0.0f, stiffness * (sag + lift) + damper);
}

Vec3 Wheel::Grip(const Demand& demand, float seconds) {
    // Half of the speed a step, since all wheels do so at once. With the pull of the slope, or a parked car creeps.
    const Vec3 toStand = -demand.mass * (demand.velocity * (0.5f / seconds) + Physics::Gravity());
    const float most = grip * load;
    // Keeping the track comes first; motor and brake get what is left.
    const float across = std::clamp(glm::dot(toStand, sideways), -most, most);
    const float left = std::sqrt(std::max(0.0f, most * most - across * across));
    const float wanted = demand.drive + std::clamp(glm::dot(toStand, forward), -demand.brake, demand.brake);
    const float along = std::clamp(wanted, -left, left);

    // What the tyre can't hand on makes it run ahead or lag, as far as would show in a quarter of a second.
    slip = {glm::dot(demand.velocity, sideways), demand.mass > 0 ? (wanted - along) / demand.mass / 4 : 0};
    spin = glm::dot(demand.velocity, forward) / radius;
    return sideways * across + forward * along;
}

void Wheel::Pose(float seconds) {
    turned = Repeat(turned + spin * RadiansToDegrees * seconds, 360);
    Object().SetLocalPosition(hub + Up * std::min(lift, sag));
    Object().SetLocalEuler({turned, steerAngle, 0});
}

} // namespace engine
