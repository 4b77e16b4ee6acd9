#include "engine/wheels/Chassis.h"

#include "engine/base/Faults.h"
#include "engine/physics/RigidBody.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace engine {

DESCRIBE(Chassis, Component) {
    fields("topSpeed", &Chassis::topSpeed);
    fields("reverseSpeed", &Chassis::reverseSpeed);
    fields("acceleration", &Chassis::acceleration);
    fields("braking", &Chassis::braking);
    fields("handbraking", &Chassis::handbraking);
    fields("maxSteerAngle", &Chassis::maxSteerAngle);
    fields("highSpeedSteerAngle", &Chassis::highSpeedSteerAngle);
    fields("highSpeedSteerAngleAtSpeed", &Chassis::highSpeedSteerAngleAtSpeed);
    fields("centerOfMass", &Chassis::centerOfMass);
    fields("antiRoll", &Chassis::antiRoll);
}

namespace {

Vec3 VelocityOfPoint(const RigidBody& body, Vec3 point) {
    return body.Velocity() +
           glm::cross(body.AngularVelocity(), point - body.Object().PointToWorld(body.CenterOfMass()));
}

float Pedal(float input, float least) { return std::clamp(input, least, 1.0f); }

} // namespace

void Chassis::OnCreated() {
    body = Object().GetOrAdd<RigidBody>();
    body->SetCenterOfMass(centerOfMass);
    wheels = Object().GetAllBelow<Wheel>();
    for (const Ref<Collider>& collider : Object().GetAllBelow<Collider>()) {
        if (!hull && !collider->Trigger()) hull = collider;
    }
    if (hull && !wheels.empty()) return;
    Faults::Report("the vehicle '{}' needs wheels and a solid collider", Object().Name());
    SetEnabled(false);
}

float Chassis::Steering() const { return Pedal(steerInput, -1); }
float Chassis::Throttle() const { return Pedal(throttleInput, -1); }

float Chassis::Speed() const {
    return paused && !wheels.empty() ? WheelRate() * wheels[0]->radius : glm::dot(body->Velocity(), Object().Forward());
}

bool Chassis::InTheAir() const {
    return std::ranges::none_of(wheels, [](const Ref<Wheel>& wheel) { return wheel->hit.has_value(); });
}

float Chassis::WheelRate() const {
    float rate = 0;
    for (const Ref<Wheel>& wheel : wheels) rate += wheel->spin / static_cast<float>(wheels.size());
    return rate;
}

void Chassis::SetWheelRate(float radiansPerSecond) {
    for (const Ref<Wheel>& wheel : wheels) wheel->spin = radiansPerSecond;
}

void Chassis::SetPaused(bool on) {
    if (on == Paused()) return;
    if (on) paused = {body->Velocity(), body->AngularVelocity()};
    body->SetKinematic(on);
    if (on) return;
    body->SetVelocity(paused->velocity);
    body->SetAngularVelocity(paused->angular);
    paused.reset();
    calm = 0;
}

void Chassis::OnStep() {
    steppedTo += Time::Step();
    TakeBackLead();
    if (paused || Rests(Time::Step())) return;
    Steer();
    FindGround();
    Push(Time::Step());
    Steady(Time::Step());
}

void Chassis::OnFrame() {
    steppedTo = std::clamp(steppedTo, Time::ExactNow() - Time::Step(), Time::ExactNow());
    TakeBackLead();
    // Each move wakes the body, and a slow one must be able to fall asleep.
    if (!glides || paused || glm::length(body->Velocity()) < 1) return;
    const Vec3 place = Object().Position();
    Object().SetPosition(place + body->Velocity() * static_cast<float>(Time::ExactNow() - steppedTo));
    lead = {place, Object().Position()};
}

// Unless somebody has put it elsewhere meanwhile.
void Chassis::TakeBackLead() {
    if (lead && Object().Position() == lead->second) Object().SetPosition(lead->first);
    lead.reset();
}

void Chassis::OnLateFrame() {
    Steer();
    if (paused && Object().Position() != probedAt) FindGround();
    for (const Ref<Wheel>& wheel : wheels) {
        if (wheel->Shown()) wheel->Pose(Time::Delta());
    }
}

void Chassis::Steer() {
    const float most =
        Lerp(maxSteerAngle, highSpeedSteerAngle, InverseLerp(0, highSpeedSteerAngleAtSpeed, Speed() * 3.6f));
    for (const Ref<Wheel>& wheel : wheels) wheel->steerAngle = wheel->steers ? most * Steering() : 0;
}

void Chassis::FindGround() {
    probedAt = Object().Position();
    for (const Ref<Wheel>& wheel : wheels) {
        if (wheel->Shown()) wheel->FindGround(Clearance(*hull));
    }
}

// The springs' forces would keep the body awake for ever.
bool Chassis::Rests(float seconds) {
    const bool disturbed = Throttle() != 0 || Brake() < heldBy;
    heldBy = Brake();
    if (body->Sleeping() && !disturbed) return true;
    const bool still = glm::length(body->Velocity()) < 0.03f && glm::length(body->AngularVelocity()) < 0.03f;
    calm = still && !disturbed ? calm + seconds : 0;
    if (calm < 0.5f) {
        body->Wake();
        return false;
    }
    calm = 0;
    SetWheelRate(0);
    body->Sleep();
    return true;
}

void Chassis::Push(float seconds) {
    float carried = 0, driven = 0;
    for (const Ref<Wheel>& wheel : wheels) {
        if (!wheel->hit) continue;
        wheel->Spring(VelocityOver(*wheel, HoldOf(*wheel)), body->mass / static_cast<float>(wheels.size()));
        carried += wheel->load;
        if (wheel->drives) driven += wheel->load;
    }
    // Each tyre does as much of the work as it carries of the weight.
    for (const Ref<Wheel>& wheel : wheels) {
        if (!wheel->hit || wheel->load <= 0) continue;
        const Vec3 hold = HoldOf(*wheel);
        const float mass = body->mass * wheel->load / carried;
        const float drive = wheel->drives ? Drive() * body->mass * wheel->load / driven : 0;
        const Vec3 tyre = wheel->Grip({VelocityOver(*wheel, hold), mass, drive, Brake() * mass}, seconds);
        const Vec3 force = tyre + wheel->hit->normal * wheel->load;
        body->AddForceAt(force, hold);
        const Ref<RigidBody> ground = wheel->hit->collider->Body();
        if (ground && !ground->Kinematic()) ground->AddForceAt(-force, wheel->hit->point);
    }
}

// The motor has less and less to give towards the top speed, and holds back beyond it.
float Chassis::Drive() const {
    const float throttle = Throttle();
    const float reached = std::max(0.0f, throttle > 0 ? Speed() / topSpeed : -Speed() / reverseSpeed);
    return throttle * acceleration * std::max(-1.0f, 1 - reached * reached);
}

float Chassis::Brake() const {
    constexpr float rolling = 0.4f;
    return std::max({rolling, braking * Pedal(brakeInput, 0), handbraking * Pedal(handbrakeInput, 0)});
}

// A leap ends on the wheels: in the air it stops tumbling and comes level, unless it is on its side already.
void Chassis::Steady(float seconds) {
    constexpr float righting = 8, calming = 4;
    const Vec3 up = Object().Up();
    const bool carried = std::ranges::all_of(wheels, [](const Ref<Wheel>& wheel) { return wheel->hit.has_value(); });
    if (carried || up.y < 0.2f) return;
    const Vec3 turning = body->AngularVelocity();
    const Vec3 towardsLevel = InTheAir() || up.y < 0.7f ? glm::cross(up, Up) * righting : Vec3(0);
    body->SetAngularVelocity(turning + (towardsLevel - ProjectOnPlane(turning, up) * calming) * seconds);
}

Vec3 Chassis::HoldOf(const Wheel& wheel) const {
    const Vec3 up = Object().Up();
    return wheel.hit->point + up * (antiRoll * glm::dot(Object().PointToWorld(centerOfMass) - wheel.hit->point, up));
}

Vec3 Chassis::VelocityOver(const Wheel& wheel, Vec3 point) const {
    const Ref<RigidBody> ground = wheel.hit->collider->Body();
    return VelocityOfPoint(*body, point) - (ground ? VelocityOfPoint(*ground, point) : Vec3(0));
}

} // namespace engine
