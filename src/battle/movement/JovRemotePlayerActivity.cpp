/*
 * Moves a person in one of two ways, chosen each frame by syncState(). A local entity runs on his
 * own body, where FallOrSwim turns depth and ground contact into states. Anybody else follows
 * snapshots: TakeSnapshot sets where he should be and look, and the frame tick glides there.
 * lastFrame keeps out old snapshots, and _initalSnapShot has the next one place him at once
 * instead of gliding. Death and rebirth are checked against the model before a snapshot's state is
 * believed.
 */
#include "battle/movement/JovRemotePlayerActivity.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/Body.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "engine/actor/ActorController.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/Conversions.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/Quantisers.h"
#include "protocol/Snapshot.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

JovEntityWrapper* JovRemotePlayerActivity::SupervisedBody() const {
    return m_master.syncState() == e_Local_Entity ? entityWrapper().Get() : nullptr;
}

Vec3 JovRemotePlayerActivity::viewDir() const {
    const JovEntityWrapper* body = SupervisedBody();
    return body ? body->viewDir() : m_viewDir;
}

Vec3 JovRemotePlayerActivity::currentVelocity() const {
    const JovEntityWrapper* body = SupervisedBody();
    return body ? body->localVelocity() : m_currentVelocity;
}

bool JovRemotePlayerActivity::isGrounded() const {
    const auto* body = dynamic_cast<ActorEntityWrapper*>(SupervisedBody());
    // Without a controller to ask, the state has to answer.
    if (body && body->ActorCtr()) return body->ActorCtr()->IsGrounded();
    const EPlayerState state = m_master.playerState();
    return state != E_PLAYER_ST_FALLING && state != E_PLAYER_ST_PARACHUTING && state != E_PLAYER_ST_RISING;
}

bool JovRemotePlayerActivity::ProcessEvent(JovClientEvent& e) {
    if (e.eventID != e_event_entity_shoot) return false;
    if (const JovShootRay* ray = e.Get(EntityShootArgs::shootRay)) Shoot(*ray);
    if (m_master.entityHandler()) m_master.entityHandler()->Attack();
    return true;
}

void JovRemotePlayerActivity::Suicide() {
    JovBasePlayerActivity::Suicide();
    m_currentVelocity = Vec3(0);
}

void JovRemotePlayerActivity::FrameTick(float deltaTime) {
    JovBasePlayerActivity::FrameTick(deltaTime);
    if (m_master.gameState == E_PLAYER_GS_NOT_SPAWNED) return;
    const bool isSupervised = m_master.syncState() == e_Local_Entity;
    // Only who has a command is in the upload, in a seat too.
    if (isSupervised && m_master.playerState() != E_PLAYER_ST_DEAD) JovCommoncmdExtend::SendMove(m_master, Vec2(0));
    // In a seat his body hangs under the vehicle, so he neither glides nor falls.
    if (IsSteer()) return;
    if (isSupervised) {
        FrameTick_Supervised(deltaTime);
    } else {
        FrameTick_TrustedByClient(deltaTime);
    }
}

// ---- In a seat

void JovRemotePlayerActivity::OnSeated(ActionPoint&) { m_currentVelocity = Vec3(0); }

// What was last heard of him is where he got in.
void JovRemotePlayerActivity::OnGotOut(ActionPoint&) { _initalSnapShot = true; }

// ---- A bot of this device

void JovRemotePlayerActivity::FrameTick_Supervised(float deltaTime) {
    ApplySpeedRate();
    const EPlayerState state = m_master.playerState();
    if (state != E_PLAYER_ST_DEAD) {
        const auto* body = dynamic_cast<ActorEntityWrapper*>(SupervisedBody());
        if (body && body->ActorCtr()) FallOrSwim(*body->ActorCtr(), deltaTime);
    }
    if (entityWrapper() && entityWrapper()->Enabled()) entityWrapper()->FrameTick(deltaTime);
}

void JovRemotePlayerActivity::FallOrSwim(ActorController& body, float deltaTime) {
    const EPlayerState state = m_master.playerState();
    // Two tests, one to enter the water and another to leave it, keep him from changing state in
    // each frame at the edge. One who is knocked down does not begin to swim. Gravity is on in the
    // shapes for land, so if it equals swims the shape does not fit and is taken anew.
    const bool swims =
        state == E_PLAYER_ST_SWIM ? !IsAshore(body) : state != E_PLAYER_ST_DYING && IsOutOfDepth(body, Up);
    // Another device may have had him in between.
    if (swims == body.gravity) TakeShape(body, swims ? E_PLAYER_ST_SWIM : E_PLAYER_ST_STAND);
    if (swims) {
        m_master.SetPlayerState(E_PLAYER_ST_SWIM);
        body.Move(Up * LiftOfWater(body, deltaTime));
    } else if (state == E_PLAYER_ST_SWIM) {
        m_master.SetPlayerState(E_PLAYER_ST_STAND);
    } else if (state != E_PLAYER_ST_FALLING && !body.IsGrounded()) {
        // Kept for the landing: a bot that goes over an edge crouching lands crouching.
        m_playerStateSave = state;
        m_master.SetPlayerState(E_PLAYER_ST_FALLING);
    } else if (state == E_PLAYER_ST_FALLING && body.IsGrounded()) {
        m_master.SetPlayerState(m_playerStateSave);
    }
}

// ---- Somebody who is moved elsewhere

void JovRemotePlayerActivity::FrameTick_TrustedByClient(float deltaTime) {
    // The time passes first, since Hear then takes the ticks off it again.
    glide.Pass(deltaTime);
    const JovSnapShotData* snapshot = GetRecvSnapshot();
    // It must be strictly newer: a snapshot seen twice would reach Hear with 0 ticks, by which it
    // divides.
    if (snapshot && snapshot->frame > lastFrame) TakeSnapshot(*snapshot);
    // Until a first snapshot has placed him there is nothing to glide to.
    if (_initalSnapShot || m_master.playerState() == E_PLAYER_ST_DEAD) return;

    const float share = glide.Share(deltaTime);
    // Not through his controller, which would look for the ground under him each time.
    m_master.cachedTrans()->SetPosition(glide.Step(entityPosition(), m_currentVelocity, deltaTime));
    SetEntityRotation(Lerp(entityRotation(), _toRot, share));
    m_viewDir = Lerp(m_viewDir, _toViewDir, share);
}

void JovRemotePlayerActivity::TakeSnapshot(const JovSnapShotData& snapshot) {
    compressed_64bit_postion place;
    // The state is read from the same number once it is unpacked. TakeState must run before
    // _initalSnapShot is read, as a rebirth raises it, and he then appears at the new place rather
    // than gliding over from where he died.
    const Vec3 position = place.FromI64ToVector(snapshot.position);
    TakeState(place.integer_data);

    const auto [yaw, pitch] = JovBitUtility::UnpackInt2Short(snapshot.param0);
    _toViewDir = JovUtility::YawPitch2Forward(yaw, pitch);
    _toRot = compressed_quaternion().FromI32ToQuaternion(snapshot.rotation);
    if (std::exchange(_initalSnapShot, false)) {
        // The interval is in milliseconds and Glide counts seconds: 30 becomes 0.03.
        glide.Start(position, static_cast<float>(JovAsyncClient::instance().clock().tickInterval()) / 1000);
        m_viewDir = _toViewDir;
        SetEntityPosition(position);
        SetEntityRotation(_toRot);
    } else {
        // From frame 100 to 102 the glide hears of two ticks, so a missed snapshot does not double
        // his pace.
        glide.Hear(position, snapshot.frame - lastFrame);
    }
    lastFrame = snapshot.frame;

    // Asked afresh, as TakeState may just have changed it.
    const bool dead = m_master.playerState() == E_PLAYER_ST_DEAD;
    m_currentVelocity = dead ? Vec3(0) : compressed_linear_velocity().FromI32ToVector(snapshot.LinearVel);
    m_master.syncData.setI32(snapshot.param1);
    if (const Ref<JovBaseCombatWeapon> weapon = m_master.WeaponModule().GetCurrentWeapon()) {
        m_master.syncData.getData(0) == 1 ? weapon->WeaponChargeRemote() : weapon->WeaponStopCharge();
    }
}

// Death and rebirth are told twice, here and by the model. The model's changes overtake snapshots that still wait in
// the queue, so one that contradicts it is from before.
void JovRemotePlayerActivity::TakeState(int32_t state) {
    const EPlayerState was = m_master.playerState();
    if (state == was || state > E_PLAYER_ST_NONE) return;
    const Shared<RemoteFightPlayerPM> model = JovUtility::GetPlayerPm(m_master.entityUid);
    // Without a model the snapshot is taken at its word.
    const int32_t told = model ? model->playerState : state;

    // A model that already says reborn marks this death as an old one.
    if (state == E_PLAYER_ST_DEAD) {
        if (told != E_PLAYER_ST_REBORN) Suicide();
    } else if (was != E_PLAYER_ST_DEAD) {
        // Rebirth counts after a death and not otherwise, so here it is passed over.
        if (state != E_PLAYER_ST_REBORN) m_master.SetPlayerState(static_cast<EPlayerState>(state));
    } else if (told != E_PLAYER_ST_DEAD) {
        // Also when the snapshots of the moment of his rebirth were missed, or he would walk on as a corpse.
        m_master.SetPlayerState(E_PLAYER_ST_REBORN);
        _initalSnapShot = true;
        JovGameplayFramework::instance().PlayerReborn(m_master.entityUid);
    }
}

} // namespace varno
