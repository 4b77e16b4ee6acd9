/*
 * Lets the player get into a vehicle, drive it and get out again. OnFrame first handles the
 * Interact key and then, while vehicle is set, passes the input on through Drive. GetIn and GetOut
 * both go through SetSeated, which switches between walking and sitting; it uses vehicle, so
 * vehicle must be set before the call and cleared only after it.
 */
#include "samples/src/island/Driver.h"

#include "engine/land/Water.h"
#include "engine/physics/Physics.h"
#include "engine/platform/NamedInput.h"
#include "engine/time/Time.h"
#include "engine/wheels/MotorSound.h"
#include "engine/wheels/Motorcycle.h"
#include "samples/src/island/SwingingDoor.h"

namespace varno {

DESCRIBE(Driver, Component) {}

void Driver::OnCreated() {
    rambler = Object().Get<Rambler>();
    actor = Object().Get<ActorController>();
}

void Driver::OnFrame() {
    if (NamedInput::WentDown("Interact")) Interact();
    if (!vehicle) return;
    Drive();
    const Ref<Water> sea = Water::Active();
    // More than 0.6 below the sea the driver gets out; if there is no room, the next frame tries
    // again.
    if (sea && Object().Position().y + 0.6f < sea->Object().Position().y) GetOut();
}

void Driver::Interact() {
    if (vehicle) return GetOut();
    // A door that can be used wins over a vehicle nearby.
    if (SwingingDoor::UseFrom(Object().Position())) return;
    const auto hulls = Physics::FindInSphere(Object().Position() + Up, 1.8f, Layers::Mask({"Vehicle"}), false);
    if (!hulls.empty()) GetIn(*hulls[0]->Object().GetAbove<Chassis>());
}

void Driver::GetIn(Chassis& chassis) {
    vehicle = &chassis;
    GameObject& body = chassis.Object();
    // One that has fallen over is put back on its wheels.
    if (body.Up().y < 0.5f) {
        // An up vector under 0.5 is a tilt of more than 60 degrees. Only the heading is kept, and
        // the lift makes room for the wheels.
        body.SetRotation(LookRotation(ProjectOnPlane(body.Forward(), Up)));
        body.Move(Up * 0.5f, false);
    }
    SetSeated(true);
    Object().SetParent(body.Child("Seat0").Get());
    Object().SetLocalPosition({});
    Object().SetLocalEuler({});

    const bool rides = bool(body.Get<Motorcycle>());
    Object().Get<Animator>()->SetInt(AnimatorHash("PostureState"), rides ? 9 : 7);
    rambler->camera->height = 1.3f;
    rambler->camera->distance = rides ? 5 : 7.5f;
}

// On the first side that has room; with none it stays.
void Driver::GetOut() {
    const GameObject& body = vehicle->Object();
    const Quat heading = LookRotation(ProjectOnPlane(body.Forward(), Up));
    // Tried in this order: 1.7 to either side, then 2 above, turned with the vehicle's heading but
    // not with its tilt.
    for (const Vec3& side : {Vec3(-1.7f, 0.3f, 0), Vec3(1.7f, 0.3f, 0), Vec3(0, 2, 0)}) {
        const Vec3 place = body.Position() + heading * side;
        if (actor->TestOverlap(place, heading, 1, ActorController::Standing)) continue;
        Object().SetParent(nullptr);
        Object().SetRotation(heading);
        actor->SetPosition(place);
        SetSeated(false);
        vehicle = nullptr;
        return;
    }
}

void Driver::SetSeated(bool seated) {
    rambler->SetEnabled(!seated);
    actor->useTransformPosition = actor->useTransformRotation = seated;
    actor->bodyShapeMask = seated ? ActorController::Seated : ActorController::Standing;
    actor->IgnoreCollision(*vehicle->Object().Get<Collider>(), seated);
    vehicle->Object().Get<MotorSound>()->running = seated;
    vehicle->steerInput = vehicle->throttleInput = 0;
    // Holds for both ways: a vehicle is left with its handbrake on, and a new ride starts without
    // old input.
    vehicle->handbrakeInput = 1;
}

void Driver::Drive() {
    // A key is all or nothing, a hand on the wheel is not.
    vehicle->steerInput = MoveTowards(vehicle->steerInput, NamedInput::Axis("Horizontal"), 4 * Time::Delta());
    const float pedal = NamedInput::Axis("Vertical");
    // A pedal against the movement brakes: -1 at speed 3 gives -3, while 1 at speed -0.3 gives
    // only -0.3 and still drives.
    const bool brakes = NamedInput::Held("Jump") || pedal * vehicle->Speed() < -0.5f;
    vehicle->throttleInput = brakes ? 0 : pedal;
    vehicle->handbrakeInput = brakes || (pedal == 0 && std::abs(vehicle->Speed()) < 1) ? 1 : 0;
    // Without a pedal it rolls out at half brake, and below speed 1 the handbrake holds it.
    vehicle->brakeInput = pedal == 0 ? 0.5f : 0;
    // Only when going forwards, so the view doesn't swing round in reverse or at a standstill.
    if (vehicle->Speed() > 1) rambler->camera->DriftTowards(vehicle->Object().Euler().y);
}

} // namespace varno
