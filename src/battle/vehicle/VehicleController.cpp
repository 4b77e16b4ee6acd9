/*
 * Joins a vehicle's chassis, rigid body and motor sound to its entity. Where it is moved, the
 * chassis runs and the frame tick reports who was hit; elsewhere the chassis is paused, and inputs
 * and wheel rate come out of snapshots. OnCreated must run first, as it fetches the components
 * that the rest uses. Trigger contacts feed the list of hits and also a list of people whose
 * collisions stay off until the vehicle is away from them.
 */
#include "battle/vehicle/VehicleController.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/vehicle/JovVehicleEffect.h"
#include "core/events/EventManager.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/sound/AudioSource.h"
#include "engine/wheels/Chassis.h"
#include "engine/wheels/MotorSound.h"
#include "protocol/Snapshot.h"
#include "view/sound/SoundManager.h"

#include <algorithm>

namespace varno {

DESCRIBE(VehicleController, JovEntityWrapper) {}

void VehicleController::OnCreated() {
    JovEntityWrapper::OnCreated();
    // Chassis and rigid body are used without a check, so the object must have both. Motor and
    // audio source may be missing; then it is silent.
    chassis = Object().Get<Chassis>();
    chassis->glides = true;
    m_rigidbody = Object().Get<RigidBody>();
    motor = Object().Get<MotorSound>();
    motorSource = Object().Get<AudioSource>();
}

DriverInputs VehicleController::Inputs() const {
    return {chassis->steerInput, chassis->throttleInput, chassis->brakeInput, chassis->handbrakeInput};
}

void VehicleController::SetInputs(const DriverInputs& inputs) {
    chassis->steerInput = inputs.steer;
    chassis->throttleInput = inputs.throttle;
    chassis->brakeInput = inputs.brake;
    chassis->handbrakeInput = inputs.handbrake;
}

float VehicleController::speed() const {
    // With a master his activity gives the velocity, since the rigid body need not know it where
    // the chassis is paused. Reversing at 3 gives -3, sliding straight sideways gives 0.
    return glm::dot(master() ? master()->entityActivity().currentVelocity() : localVelocity(), Object().Forward());
}

Vec3 VehicleController::localVelocity() const { return m_rigidbody->Velocity(); }

// ---- Who moves it

void VehicleController::SetEntity(JovAbstractPlayer& inMaster) {
    JovEntityWrapper::SetEntity(inMaster);
    // Stays paused until InitialSync says who moves it.
    chassis->SetPaused(true);
    if (const auto effect = Object().Get<JovVehicleEffect>()) effect->wheelCount = std::ssize(chassis->Wheels());
}

void VehicleController::InitialSync(SyncEntityState inital) {
    chassis->SetPaused(inital != e_Local_Entity);
    m_rigidbody->SetVelocity({});
    m_rigidbody->SetAngularVelocity({});
    // Or it would go on as the last snapshot had it. Who sits at the wheel may be away, and have left it to this
    // device.
    if (inital == e_Local_Entity && !(Steer() && Steer()->isLocal())) SetInputs({.handbrake = 1});
    // What was touched before the change of hands must not be told afterwards.
    hits.Forget();
}

void VehicleController::EnableSteer(JovEntityWrapper& steer) {
    // Also lets go of the handbrake that DisableSteer or InitialSync has pulled.
    SetInputs({});
    JovEntityWrapper::EnableSteer(steer);
}

void VehicleController::DisableSteer(JovEntityWrapper& steer) {
    // Inputs not named here return to their defaults, so the throttle is not left as the driver
    // had it.
    SetInputs({.handbrake = 1});
    JovEntityWrapper::DisableSteer(steer);
}

void VehicleController::FrameTick(float deltaTime) {
    // Told by the moving device alone, or several would report the same accident.
    if (isLocal()) hits.Tell(ImputVel);
    // Runs on all devices: one that no longer moves the vehicle may still have people in its list.
    ForgetThoseBehind();
    Sound(deltaTime);
}

void VehicleController::Sound(float deltaTime) {
    if (!motor || !motorSource) return;
    motor->running = Steer() && master()->vehicleState() != E_VEHICLE_ST_BROKEN;
    if (!motor->running) return;
    motor->volume = SoundManager::VolumeOf(AudioComponent::AudioType::Sound);
    // The countdown rests while the motor does not run. At 30 frames a second the 0.25 s are used
    // up on the eighth frame, so the signal goes out about every 0.27 s.
    if ((secondsToNextSignal -= deltaTime) > 0) return;
    secondsToNextSignal = 0.25f;
    // For the marks of sounds, which those see too who play without any.
    EventManager::instance().BroadCast(EventID::BattleSoundSource_Car, MasterID(), motorSource->maxDistance, 1.0f);
}

bool VehicleController::Destroy(const GameObject* effect, bool bPlayEfx) {
    // Multiplied by the mass, the impulse gives light and heavy vehicles the same 5 m/s upwards.
    // The rigid body is not disabled below, so the wreck can fly and land.
    if (isLocal()) m_rigidbody->AddImpulse(Object().Up() * m_rigidbody->mass * 5.0f);
    for (const Ref<Wheel>& wheel : chassis->Wheels()) wheel->SetEnabled(false);
    chassis->SetEnabled(false);
    if (motor) motor->SetEnabled(false);
    SetEnabled(false);
    if (const auto look = effect ? effect->Get<JovVehicleEffect>() : nullptr) look->PlayExplosion(bPlayEfx);
    return true;
}

// ---- Snapshots

bool VehicleController::IsNeedSaveSnapshot() const {
    return JovEntityWrapper::IsNeedSaveSnapshot() && !m_rigidbody->Sleeping();
}

void VehicleController::SaveMiscData(JovSnapShotData& args) {
    args.param0 = Inputs().Pack(chassis->WheelRate());
    args.param1 = 0;
}

// Reads back the word that SaveMiscData packed. Below 0.2 m/s in either direction the wheel rate
// is set to 0: at -0.1 the wheels stand, at -0.5 they turn.
void VehicleController::loadMiscData(int32_t param0, int32_t) {
    SetInputs(DriverInputs::Unpack(param0));
    // The word has no value for wheels that stand still.
    chassis->SetWheelRate(std::abs(speed()) < 0.2f ? 0 : DriverInputs::WheelRateIn(param0));
}

// ---- Running over

void VehicleController::OnTriggerBegin(Collider& other) {
    // The speed is checked here and again when the hits are told: a touch at 5 m/s followed by
    // braking to 3 within the frame harms nobody.
    if (!isLocal() || glm::length(localVelocity()) <= ImputVel || other.Trigger()) return;
    const Ref<JovEntityWrapper> body = RunOver::FindBody(other);
    if (!body) return;
    HitOnEntities(*body);
    // To the physics a person is a post that nothing moves.
    if (!body->IsVehicle() && std::ranges::count(passed, Ref<Collider>(&other)) == 0) {
        // Ignoring and listing belong together: ForgetThoseBehind restores collisions only for
        // colliders in the list.
        PassThrough(other, true);
        passed.emplace_back(&other);
    }
}

void VehicleController::PassThrough(Collider& person, bool passes) {
    for (const Ref<Collider>& own : Colliders()) {
        // The vehicle's own triggers are left out, so that they go on noticing the person.
        if (own && !own->Trigger()) Physics::Ignore(*own, person, passes);
    }
}

void VehicleController::ForgetThoseBehind() {
    constexpr float clearOfIt = 5;
    std::erase_if(passed, [this](const Ref<Collider>& person) {
        // The collider is gone, so there is nothing to restore.
        if (!person) return true;
        // Who has got in meanwhile is the seat's business.
        if (person->Object().IsBelow(Object())) return true;
        // Made solid again too early, he would be pushed by the body he is still inside. At 4.9 he
        // stays in the list, at 5 he leaves it.
        if (glm::distance(person->Object().Position(), Object().Position()) < clearOfIt) return false;
        PassThrough(*person, false);
        return true;
    });
}

} // namespace varno
