#include "engine/wheels/Motorcycle.h"

#include "engine/physics/RigidBody.h"

#include <algorithm>

namespace engine {

DESCRIBE(Motorcycle, Chassis) {
    fields("maxLean", &Motorcycle::maxLean);
    fields("chassisHorizontalLean", &Motorcycle::chassisHorizontalLean);
    fields("forwardTiltForce", &Motorcycle::forwardTiltForce);
    fields("turnTiltForce", &Motorcycle::turnTiltForce);
}

bool Motorcycle::IsCrashed() const {
    const Vec3 angles = Object().LocalEuler();
    return (angles.z >= 70 && angles.z <= 290) || (angles.x >= 70 && angles.x <= 280);
}

void Motorcycle::Steady(float seconds) {
    body->angularDrag = chassisHorizontalLean + glm::length(body->Velocity()) / 20;
    if (IsCrashed()) return;
    Chassis::Steady(seconds);
    if (InTheAir()) Tilt();
    Lean();
}

void Motorcycle::Tilt() {
    const bool upright = Object().Up().y > 0.707107f;
    const Vec3 degrees(upright ? -Throttle() * forwardTiltForce : 0, Steering() * turnTiltForce, 0);
    if (degrees != Vec3(0)) Object().Turn(degrees);
}

// As far as makes the bend's pull and the weight point down at the tyres.
void Motorcycle::Lean() {
    constexpr float quickness = 7;
    const Vec3 ahead = Object().Forward(), turning = body->AngularVelocity();
    const float pull = InTheAir() ? 0 : Speed() * turning.y;
    const float wanted = std::clamp(-glm::degrees(std::atan2(pull, -Physics::Gravity().y)), -maxLean, maxLean);
    const float missing = glm::radians(DeltaAngle(Object().Euler().z, wanted));
    // Uphill, a part of the turn around the upright is a turn around its own length.
    body->SetAngularVelocity(ProjectOnPlane(turning, ahead) + ahead * (missing * quickness + turning.y * ahead.y));
}

} // namespace engine
