/*
 * Keeps pace, stance and aim as bits of one number and derives speed and velocity from them. A
 * change of a bit goes through SetMotionState, which tells the bus and calls ApplyMotion, a step
 * that subclasses may extend. Choose then has Move reckon the velocity again from the last stick,
 * and Move itself may clear pace bits. Aim has flags of its own behind the bits, with a countdown
 * for the aim from the hip. Dying, Suicide and Reborn set the player state and end the aim.
 */
#include "battle/movement/JovBasePlayerActivity.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/handler/states/BodyStates.h"
#include "battle/player/EHideFlagType.h"
#include "battle/player/JovPlayerHandle.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/BattleTuning.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"

#include <algorithm>

namespace varno {

namespace {

Ref<JovAnimatorHandler> AnimatorHandlerOf(const JovAbstractPlayer& person) {
    return person.entityHandler() ? person.entityHandler()->AnimatorHandler() : nullptr;
}

} // namespace

bool JovBasePlayerActivity::IsDead() const { return m_master.playerState() == E_PLAYER_ST_DEAD; }

// ---- The bits

void JovBasePlayerActivity::SetMotionState(int32_t bits) {
    m_motionState = bits;
    EventManager::instance().BroadCast(EventID::Actor_TotalMotionState_Changed, m_master.entityUid);
    ApplyMotion();
}

void JovBasePlayerActivity::SetMotionState(EEntityMotionState state, bool flag) {
    SetMotionState(flag ? m_motionState | 1 << state : m_motionState & ~(1 << state));
}

void JovBasePlayerActivity::HearMotionState(int32_t bits) {
    // The flag for the hip stays down even if the aim bit is set, so FrameTick runs no countdown
    // against an aim that was heard of.
    scopeFlags = {false, HasMotion(bits, e_EntityMotionSt_AimScope), HasMotion(bits, e_EntityMotionSt_PhyScope)};
    SetMotionState(bits);
}

void JovBasePlayerActivity::ApplyMotion() {
    // The bits are kept all the same; whoever falls gets his new pose when ApplyMotion next runs
    // after the fall.
    if (m_master.playerState() == E_PLAYER_ST_FALLING) return;
    if (m_master.entityHandler()) m_master.entityHandler()->SetMotionState(m_motionState);
}

// ---- Pace and stance

void JovBasePlayerActivity::Walk() {
    if (!IsDead()) Choose(e_EntityMotionSt_Walk, e_EntityMotionSt_Walk);
}

void JovBasePlayerActivity::Run() {
    if (!IsDead()) Choose(e_EntityMotionSt_Run, e_EntityMotionSt_Walk);
}

void JovBasePlayerActivity::Sprint() {
    if (IsDead()) return;
    EventManager::instance().BroadCast(EventID::EVT_SPRINT);
    Choose(e_EntityMotionSt_Sprint, e_EntityMotionSt_Walk);
}

void JovBasePlayerActivity::Choose(EEntityMotionState chosen, EEntityMotionState first) {
    // Relies on the order of the enum: pace is bits 3 to 5 and stance 6 to 8. Crouch begins at
    // Stand, so it clears 6, sets 7 and clears 8.
    for (int32_t bit = first; bit < first + 3; ++bit)
        SetMotionState(static_cast<EEntityMotionState>(bit), bit == chosen);
    // Goes through Move, so on land a pace chosen with the stick at rest is cleared again at once.
    UpdateMovementVelocity();
}

float JovBasePlayerActivity::GetMovementVelocity() const {
    JovAbstractEntityDataSheet& data = m_master.entityData();
    // The first match wins: being knocked down comes before stance, and stance before pace, so
    // whoever crouches with the sprint bit set goes at the crouching speed.
    if (m_master.playerState() == E_PLAYER_ST_DYING) return data.baseVictimVelocity();
    if (IsGrovel()) return data.baseGrovelVelocity();
    if (IsCrouch()) return data.baseCrouchVelocity();
    if (IsRun()) return data.baseRunVelocity();
    if (IsWalk()) return data.baseWalkVelocity();
    return IsSprint() ? data.baseSprintVelocity() : 0;
}

void JovBasePlayerActivity::Move(Vec2 dir) {
    if (IsDead()) return;
    dir = Normalize(dir);
    if (glm::length(dir) < JovUtility::kEpsilon) {
        for (const auto pace : {e_EntityMotionSt_Walk, e_EntityMotionSt_Run, e_EntityMotionSt_Sprint}) {
            SetMotionState(pace, false);
        }
    }
    Head(dir, GetMovementVelocity());
    m_lastMoveDirection = dir;
}

void JovBasePlayerActivity::Head(Vec2 dir, float speed) {
    m_forwardVelocity = speed * dir.y;
    m_rightVelocity = speed * dir.x;
    const Vec3 view = Normalize(Vec3(m_viewDir.x, 0, m_viewDir.z));
    // The cross product points to the right of the view: for a view along z and an upright body it
    // is x. With speed 5 and a stick of (0.6, 0.8), 4 goes forward and 3 to the right.
    const Vec3 velocity = view * m_forwardVelocity + glm::cross(entityRotation() * Up, view) * m_rightVelocity;
    m_currentVelocity = {velocity.x, m_currentVelocity.y, velocity.z};
}

void JovBasePlayerActivity::LookAt(Vec3 forward) {
    if (IsDead()) return;
    m_viewDir = forward;
    if (m_master.cachedTrans()) m_master.cachedTrans()->SetForward(forward);
}

// ---- Aim

void JovBasePlayerActivity::SetIsPhyScope(bool flag) {
    SetScopeState(e_EntityScopeSt_Phy, flag);
    if (m_master.Owner && m_master.Owner->isHost) JovCommoncmd::SendOpenScope(m_master, flag);
}

void JovBasePlayerActivity::SetScopeState(EEntityScopeState state, bool flag) {
    if (!JovUtility::IsHostPlayerValid()) return;
    scopeFlags.at(state) = flag;
    // The aim bit is up while at least one flag is, so taking down the sights leaves it up if the
    // countdown from a shot still runs.
    SetMotionState(e_EntityMotionSt_Aim, std::ranges::count(scopeFlags, true) > 0);
    if (state == e_EntityScopeSt_None) {
        aimCountDown = AimKeepTime;
    } else {
        SetMotionState(state == e_EntityScopeSt_Phy ? e_EntityMotionSt_PhyScope : e_EntityMotionSt_AimScope, flag);
    }
}

void JovBasePlayerActivity::AimForShot() {
    // A new shot restarts a running countdown. Whoever looks down the sights without one gets
    // none.
    if (scopeFlags[e_EntityScopeSt_None] || !IsAim()) SetIsAim(true);
}

void JovBasePlayerActivity::StopAim() {
    // Calls SetScopeState directly, so unlike SetIsPhyScope it sends no command.
    for (const auto state : {e_EntityScopeSt_None, e_EntityScopeSt_Aim, e_EntityScopeSt_Phy})
        SetScopeState(state, false);
}

void JovBasePlayerActivity::FrameTick(float) {
    if (!scopeFlags[e_EntityScopeSt_None]) return;
    aimCountDown -= Time::Delta();
    if (aimCountDown < 0) SetIsAim(false);
}

// ---- Life and death

void JovBasePlayerActivity::Dying() {
    if (IsDead() || m_master.playerState() == E_PLAYER_ST_DYING) return;
    StopAim();
    m_master.SetPlayerState(E_PLAYER_ST_DYING);
}

void JovBasePlayerActivity::Revive() {
    if (m_master.playerState() == E_PLAYER_ST_DYING) m_master.SetPlayerState(E_PLAYER_ST_STAND);
}

void JovBasePlayerActivity::Suicide() {
    if (!IsDead()) {
        // Set before StopAim, so that the ApplyMotion calls it causes find him dead already and do
        // not put the host on his feet.
        m_master.SetPlayerState(E_PLAYER_ST_DEAD);
        StopAim();
        if (const auto figure = AnimatorHandlerOf(m_master)) figure->TryStartState<JovDeadState>();
        EventManager::instance().BroadCast(EventID::Actor_Dead, m_master.entityUid);
        if (entityWrapper() && entityWrapper()->Enabled()) entityWrapper()->Destroy(nullptr, false);
    }
    if (m_master.entityUid != JovUtility::GetHostPlayerId()) return;
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_Dead, true);
}

void JovBasePlayerActivity::Reborn() {
    m_master.SetPlayerState(E_PLAYER_ST_STAND);
    StopAim();
    if (const auto figure = AnimatorHandlerOf(m_master)) figure->TryStopState<JovDeadState>();
    EventManager::instance().BroadCast(EventID::Actor_Reborn, m_master.entityUid);
    if (m_master.entityUid == JovUtility::GetHostPlayerId()) ++m_master.entityData().RebornTimes;
    m_currentVelocity = Vec3(0);
    if (entityWrapper() && entityWrapper()->Enabled()) entityWrapper()->Reset();
}

} // namespace varno
