/*
 * Moves a vehicle's body each frame and turns its pose into snapshots and back. A vehicle
 * simulated here moves by itself and is only read, by SaveSnapshot. For others,
 * FrameTick_TrustedByClient takes in newer snapshots and glides the body towards them. The first
 * snapshot places it at once, and until then it is not moved by them. Burning and destruction are
 * offered to the body first, then to the effect component.
 */
#include "battle/vehicle/JovVehicleActivity.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/vehicle/JovVehicleEffect.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "protocol/Snapshot.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/camera/CameraSystem.h"

namespace varno {

Vec3 JovVehicleActivity::shootDir() const {
    // The host aims with his camera; for other drivers the body's own view direction has to do.
    if (JovUtility::GetVehicleDriver(m_master.entityUid) == JovUtility::GetHostPlayerId()) {
        return CameraSystem::instance().GetHostShootDirection();
    }
    return entityWrapper() ? entityWrapper()->viewDir() : Vec3(1);
}

Vec3 JovVehicleActivity::currentVelocity() const {
    // A local body is asked for its real velocity, as m_currentVelocity is filled from received
    // snapshots only.
    return entityWrapper() && entityWrapper()->isLocal() ? entityWrapper()->localVelocity() : m_currentVelocity;
}

// ---- Every frame

void JovVehicleActivity::FrameTick(float deltaTime) {
    const Ref<JovEntityWrapper>& body = entityWrapper();
    if (m_master.syncState() == e_Local_Entity) {
        ApplySpeedRate();
        // Only who has a command is in the upload, and the vehicle with him.
        if (body && body->IsAISteer()) JovCommoncmdExtend::SendMove(*body->Owner(), Vec2(0));
    } else {
        FrameTick_TrustedByClient(deltaTime);
    }
    // The body is ticked in both cases, after its new place has been set.
    if (body && body->Enabled()) body->FrameTick(deltaTime);
}

void JovVehicleActivity::FrameTick_TrustedByClient(float deltaTime) {
    glide.Pass(deltaTime);
    const JovSnapShotData* snapshot = GetRecvSnapshot();
    // Frames that are old or already taken are passed over. lastFrame starts at -1, so frame 0
    // counts as new.
    if (snapshot && snapshot->frame > lastFrame) TakeSnapshot(*snapshot);
    if (_initalSnapShot) return;

    // Most are parked, and each write makes work for the physics.
    const Vec3 position = glide.Step(entityPosition(), m_currentVelocity, deltaTime);
    if (glm::distance(position, entityPosition()) > 1e-3f) SetEntityPosition(position);
    // Turns part of the way to the last heard rotation, by the share that the glide gives for this
    // frame.
    const Quat rotation = Lerp(entityRotation(), _toRot, glide.Share(deltaTime));
    // The absolute value is needed because a quaternion and its negative are the same rotation.
    // The limit leaves out turns under about 0.002 radians, or 0.11 degrees.
    if (std::abs(glm::dot(rotation, entityRotation())) < 1 - 5e-7f) SetEntityRotation(rotation);
}

void JovVehicleActivity::TakeSnapshot(const JovSnapShotData& snapshot) {
    const Vec3 position = compressed_64bit_postion().FromI64ToVector(snapshot.position);
    _toRot = compressed_quaternion().FromI32ToQuaternion(snapshot.rotation);
    // Reads the flag and clears it in one step. When SetInitalSnapShot raises it again, the next
    // newer snapshot makes the body jump instead of glide.
    if (std::exchange(_initalSnapShot, false)) {
        // The tick interval is divided by 1000 for the glide: 50 becomes 0.05.
        glide.Start(position, static_cast<float>(JovAsyncClient::instance().clock().tickInterval()) / 1000);
        SetEntityPosition(position);
        SetEntityRotation(_toRot);
    } else {
        // Tells how many frames lie between the two: after frame 10, frame 13 gives 3. lastFrame
        // must therefore be updated afterwards.
        glide.Hear(position, snapshot.frame - lastFrame);
    }
    lastFrame = snapshot.frame;
    m_currentVelocity = compressed_linear_velocity().FromI32ToVector(snapshot.LinearVel);
    if (entityWrapper()) entityWrapper()->loadMiscData(snapshot.param0, snapshot.param1);
}

// ---- Snapshots

void JovVehicleActivity::SaveSnapshot(JovSnapShotData& args) {
    args.rotation = compressed_quaternion().QuaternionToI32(entityRotation());
    // Position, rotation and velocity use the same quantisers as TakeSnapshot; a change to one
    // side needs the same on the other.
    args.position = compressed_64bit_postion().VectorToI64(entityPosition(), 0);
    args.LinearVel = compressed_linear_velocity().VectorToI32(currentVelocity());
    if (entityWrapper()) entityWrapper()->SaveMiscData(args);
}

void JovVehicleActivity::RefreshPos() {
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(m_master.entityUid);
    if (!record) return;
    if (record->pos) SetEntityPosition(*record->pos);
    // A direction of 0 counts as not given, and the rotation stays as it is.
    if (record->dir != 0) SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(record->dir));
}

// ---- Fire

Ref<JovVehicleEffect> JovVehicleActivity::efx() const {
    return m_master.cachedTrans() ? m_master.cachedTrans()->Get<JovVehicleEffect>() : nullptr;
}

void JovVehicleActivity::BurningCar(bool bPlayEfx) {
    const Ref<JovVehicleEffect> effect = efx();
    // A body that answers true has dealt with the fire itself, so the effect is neither started
    // nor stopped here.
    if (entityWrapper() && entityWrapper()->Burning(effect ? &effect->Object() : nullptr)) return;
    if (effect) bPlayEfx ? effect->PlayBurningEffect() : effect->StopBurning();
}

void JovVehicleActivity::DestroyCar(bool bPlayEfx) {
    const Ref<JovVehicleEffect> effect = efx();
    if (entityWrapper() && entityWrapper()->Destroy(effect ? &effect->Object() : nullptr, bPlayEfx)) return;
    // Called even when nothing is to be shown; the flag is passed on for the effect to act upon.
    if (effect) effect->PlayExplosion(bPlayEfx);
}

} // namespace varno
