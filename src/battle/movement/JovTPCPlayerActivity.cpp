/*
 * Moves the host from his own controls. ProcessEvent turns events into stick, stance, jump and
 * aim, which set velocities and states; FrameTick then does the moving through the controller, in
 * a way that depends on the state. A state changed during a frame is noticed in the next, where
 * ChangeTo gives the body its new shape before the update. On foot, _lastPlayerState and
 * _fallPosition together measure a fall. Apart from the base's part, FrameTick holds still until
 * he is in the game, has a controller and no longer awaits his place.
 */
#include "battle/movement/JovTPCPlayerActivity.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/Body.h"
#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/commands/JovLocalEventService.h"
#include "view/camera/CameraSystem.h"

#include <algorithm>

namespace varno {

namespace {

bool IsAmong(EPlayerState state, std::initializer_list<EPlayerState> states) {
    return std::ranges::count(states, state) > 0;
}

} // namespace

JovTPCPlayerActivity::JovTPCPlayerActivity(JovAbstractPlayer& masterEntity) : JovBasePlayerActivity(masterEntity) {
    // Without an ActorEntityWrapper there is no controller to take, and FrameTick then ends after
    // the base's part.
    if (const auto* actorWrapper = dynamic_cast<ActorEntityWrapper*>(entityWrapper().Get())) {
        _Controller = actorWrapper->ActorCtr();
    }
    // While he sits in the plane, his body must not fall anywhere.
    if (_Controller) _Controller->moves = false;
}

// ---- What others ask

Vec3 JovTPCPlayerActivity::shootDir() const { return CameraSystem::instance().GetHostShootDirection(); }

Vec3 JovTPCPlayerActivity::animVelocity() const {
    if (!_Controller) return m_currentVelocity;
    // Head works out the level part and no more, so the height comes from what the controller
    // really does.
    return {m_currentVelocity.x, _Controller->Velocity().y, m_currentVelocity.z};
}

Vec3 JovTPCPlayerActivity::currentVelocity() const {
    return m_master.playerState() == E_PLAYER_ST_PARACHUTING ? m_currentVelocity : animVelocity();
}

bool JovTPCPlayerActivity::isGrounded() const {
    // Asked before the controller, which may still touch the ground in the frame of a jump.
    if (IsAmong(m_master.playerState(), {E_PLAYER_ST_RISING, E_PLAYER_ST_FALLING})) return false;
    return _Controller && _Controller->IsGrounded();
}

// ---- What the controls say

bool JovTPCPlayerActivity::ProcessEvent(JovClientEvent& e) {
    switch (e.eventID) {
    case e_event_entity_spawn:
        if (m_master.cachedTrans()) m_master.cachedTrans()->SetRotation(e.Get(EntitySpawnArgs::rot));
        Place(e.Get(EntitySpawnArgs::pos));
        Revive();
        break;
    case e_event_entity_move:
        Move(e.Get(EntityMoveArgs::dir));
        break;
    case e_event_entity_lookat:
        LookAt(e.Get(EntityLookAtArgs::forward));
        break;
    case e_event_entity_walk:
        Walk();
        break;
    case e_event_entity_run:
        Run();
        break;
    case e_event_entity_sprint:
        Sprint();
        break;
    case e_event_entity_stand:
        Stand();
        break;
    case e_event_entity_crouch:
        Crouch();
        break;
    case e_event_entity_grovel:
        Grovel();
        break;
    case e_event_entity_jump:
        Jump();
        break;
    case e_event_entity_revive:
        Revive();
        break;
    case e_event_entity_suicide:
        Suicide();
        break;
    case e_event_entity_shoot:
        if (const JovShootRay* ray = e.Get(EntityShootArgs::shootRay)) Shoot(*ray);
        if (m_master.entityHandler()) m_master.entityHandler()->Attack();
        break;
    case e_event_entity_aim:
        SetIsAim(e.Get(EntityFlagArgs::flag));
        break;
    case e_event_entity_scope_aim:
        SetIsAimScope(e.Get(EntityFlagArgs::flag));
        break;
    case e_event_entity_scope_phy:
        SetIsPhyScope(e.Get(EntityFlagArgs::flag));
        break;
    case e_event_entity_parachute_swoop:
        if (m_master.playerState() == E_PLAYER_ST_PARACHUTING) flight.m_is_swoop = e.Get(EntityFlagArgs::flag);
        return false;
    default:
        return false;
    }
    return true;
}

void JovTPCPlayerActivity::Move(Vec2 dir) {
    if (m_master.playerState() == E_PLAYER_ST_SWIM) {
        SwimMove(dir);
    } else if (m_master.playerState() == E_PLAYER_ST_PARACHUTING) {
        flight.Steer(dir);
    } else {
        JovBasePlayerActivity::Move(dir);
    }
    // Kept even for the dead, whom the base's Move ignores, so that a stick held until the rebirth
    // works at once.
    m_lastMoveDirection = dir;
}

void JovTPCPlayerActivity::LookAt(Vec3 forward) {
    if (!IsDead()) m_viewDir = forward;
}

// The button was pressed up to a game frame ago. Who has stepped over an edge since still jumps; who was shot does not.
void JovTPCPlayerActivity::Jump() {
    if (IsSteer()) return;
    if (IsAmong(m_master.playerState(),
                {E_PLAYER_ST_DEAD, E_PLAYER_ST_DYING, E_PLAYER_ST_SWIM, E_PLAYER_ST_PARACHUTING, E_PLAYER_ST_RISING})) {
        return;
    }
    // Were the running speed 6, he would need more than 3 straight ahead for the sprint's impulse;
    // sideways speed does not count.
    const bool withRunUp = m_forwardVelocity > m_master.entityData().baseRunVelocity() / 2;
    const float impulse = withRunUp ? JovUtility::c_sprint_jump_impluse : JovUtility::c_jump_impluse;
    _Controller->AddImpulse(entityRotation() * Up * impulse);
    m_master.SetPlayerState(E_PLAYER_ST_RISING);
}

void JovTPCPlayerActivity::ApplyMotion() {
    const EPlayerState state = m_master.playerState();
    if (IsAmong(state, {E_PLAYER_ST_PARACHUTING, E_PLAYER_ST_FALLING})) return;
    JovBasePlayerActivity::ApplyMotion();
    if (!IsAmong(state, {E_PLAYER_ST_DYING, E_PLAYER_ST_SWIM, E_PLAYER_ST_DEAD, E_PLAYER_ST_REBORN})) {
        // The stance bits decide the state, except that standing does not end a rise, or a jump
        // would be over in its first frame.
        if (!IsStand()) {
            m_master.SetPlayerState(IsCrouch() ? E_PLAYER_ST_CROUCH : E_PLAYER_ST_GROVEL);
        } else if (state != E_PLAYER_ST_RISING) {
            m_master.SetPlayerState(E_PLAYER_ST_STAND);
        }
    }
    // A swimmer has speeds of his own, whatever his pace on land.
    if (state == E_PLAYER_ST_SWIM) return;
    // Keeps the direction and takes the length anew: (3, 0, 4) at a speed of 10 becomes (6, 0, 8).
    // The height is left as it was.
    const Vec3 level = Normalize(Vec3(m_currentVelocity.x, 0, m_currentVelocity.z)) * GetMovementVelocity();
    m_currentVelocity = {level.x, m_currentVelocity.y, level.z};
}

// ---- Every frame

void JovTPCPlayerActivity::FrameTick(float deltaTime) {
    JovBasePlayerActivity::FrameTick(deltaTime);
    if (m_master.gameState != E_PLAYER_GS_IN_GAME || !_Controller || JovAsyncClient::instance().awaitsPlace()) return;
    ApplySpeedRate();
    // The first frame that gets this far frees the controller that the constructor held, and sets
    // it down where the entity is now.
    if (std::exchange(_inital, false)) {
        _Controller->moves = true;
        Place(entityPosition());
    }

    if (IsSteer()) return UpdateInSeat();

    // Read once. What the update below makes of the state is not stored as _lastPlayerState, so
    // the next frame finds it changed and calls ChangeTo.
    const EPlayerState state = m_master.playerState();
    if (state != _lastPlayerState) ChangeTo(state);
    switch (state) {
    case E_PLAYER_ST_DEAD:
        break;
    case E_PLAYER_ST_PARACHUTING:
        UpdateParachute2(deltaTime);
        break;
    case E_PLAYER_ST_SWIM:
        UpdateSwim(deltaTime);
        break;
    case E_PLAYER_ST_DYING:
        Stride(1, deltaTime);
        break;
    default:
        UpdateOnFoot(state, deltaTime);
    }
    _lastPlayerState = state;
}

void JovTPCPlayerActivity::ChangeTo(EPlayerState state) {
    TakeShape(*_Controller, state);
    if (state == E_PLAYER_ST_PARACHUTING) {
        BeginParachute();
    } else {
        StopWindSE();
    }
    // A stick that is held goes on working, at the speed of what he does now.
    UpdateMovementVelocity();
}

// Also has the controller look for the ground there, and takes away whatever height he has fallen.
void JovTPCPlayerActivity::Place(Vec3 position) {
    if (_Controller) _Controller->SetPosition(position);
    _fallPosition = position;
}

// ---- On foot

void JovTPCPlayerActivity::UpdateOnFoot(EPlayerState state, float deltaTime) {
    // Brings the stance into the state first, so that UpdateAirborne can save it.
    ApplyMotion();
    // _fallPosition moves with him until he falls and after that just upwards, so it ends as the
    // highest point of the fall.
    const bool fell = _lastPlayerState == E_PLAYER_ST_FALLING;
    if (!fell || entityPosition().y > _fallPosition.y) _fallPosition = entityPosition();
    UpdateAirborne(state);

    // A landing shows in the frame after UpdateAirborne has ended FALLING, and the report goes out
    // then. A fall that ends in swimming is not reported.
    if (!isSwim()) {
        if (fell && state != E_PLAYER_ST_FALLING) ReportFall();
    } else if (IsGrovel()) {
        JovCommoncmdExtend::SendCrouch(m_master);
    } else {
        return m_master.SetPlayerState(E_PLAYER_ST_SWIM);
    }
    // Asked again, as the state may have changed above. Rising halves the forward speed and leaves
    // the sideways one.
    Stride(m_master.playerState() == E_PLAYER_ST_RISING ? 0.5f : 1, deltaTime);
}

void JovTPCPlayerActivity::UpdateAirborne(EPlayerState state) {
    const bool grounded = _Controller->IsGrounded();
    if (state == E_PLAYER_ST_RISING) {
        // A jump may start while he already falls; until its impulse is used his velocity still
        // points down and must not end the rise.
        if (_Controller->HasPendingImpulse() || _Controller->AccumulatedVelocity().y >= 0) return;
        // He comes down from a jump as standing, whatever he was before; ApplyMotion then follows
        // the bits.
        m_playerStateSave = E_PLAYER_ST_STAND;
        m_master.SetPlayerState(grounded ? E_PLAYER_ST_STAND : E_PLAYER_ST_FALLING);
    } else if (state == E_PLAYER_ST_FALLING) {
        if (grounded) m_master.SetPlayerState(m_playerStateSave);
    } else if (!grounded) {
        m_playerStateSave = m_master.playerState();
        m_master.SetPlayerState(E_PLAYER_ST_FALLING);
    }
}

// The server makes damage of it.
void JovTPCPlayerActivity::ReportFall() {
    // From 10 down to 4.5 gives 6. It cannot be negative, since UpdateOnFoot has just raised
    // _fallPosition if he stands higher.
    const float height = std::ceil(_fallPosition.y - entityPosition().y);
    Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_fall_landed);
    // Capped before the cast, as a larger number would not fit in 16 bits.
    e->Set(EntityFallLandedArgs::height, static_cast<int16_t>(std::min<float>(height, INT16_MAX)));
    JovLocalEventService::SubmitLocalEvent(m_master, std::move(e));
}

void JovTPCPlayerActivity::Stride(float forwardShare, float deltaTime) {
    _Controller->RelativeMove(Vec3(m_rightVelocity, 0, m_forwardVelocity * forwardShare) * deltaTime);
}

// ---- Death and rebirth

void JovTPCPlayerActivity::Suicide() {
    if (IsDead()) return;
    // Shot under his parachute, he drops.
    if (_Controller && m_master.playerState() == E_PLAYER_ST_PARACHUTING) TakeShape(*_Controller, E_PLAYER_ST_FALLING);
    JovBasePlayerActivity::Suicide();
    StopWindSE();
    // Uses Head and not Move, which does nothing for the dead and would leave him his old speed.
    Head(Vec2(0), 0);
    // A fall that he died in does not end where he is reborn.
    _lastPlayerState = E_PLAYER_ST_DEAD;
    CameraSystem::instance().ChangeState(ECameraStateType::HumanDead);
}

void JovTPCPlayerActivity::Reborn() {
    JovBasePlayerActivity::Reborn();
    // The stance bits outlast death; without this ApplyMotion would have him crouch or lie again.
    Stand();
    // He may have died in his titan, or while it fell: then his weapon was put away, and the camera is still there.
    m_master.WeaponModule().Deploy();
    CameraSystem::instance().Attach(m_master, ECameraStateType::HumanNormal);
}

} // namespace varno
