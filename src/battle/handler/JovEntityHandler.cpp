/*
 * Carries what is known of a player over to his figure, his animator and the event bus. Init binds
 * the player, builds the figure and starts the animator handler. From then on the setters pass on
 * what they are told, SetClientAction acts out reported actions, and OnFrame polls the player for
 * view, ground, state and turning. The flag own separates the host, whose camera and crosshair are
 * moved too, from everybody else.
 */
#include "battle/handler/JovEntityHandler.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/states/ArmStates.h"
#include "battle/module/JvoSkillModule.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"
#include "view/crosshair/JovCrosshairCtrl.h"

#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovEntityHandler, Component) {}

void JovEntityHandler::Init(JovAbstractPlayer& master) {
    m_player = &master;
    // The cast yields null when the activity is of another kind, so later uses of activity test it
    // first.
    activity = dynamic_cast<JovBasePlayerActivity*>(&master.entityActivity());
    uid = master.entityUid;
    own = uid == JovUtility::GetHostPlayerId();
    animatorHandler = Object().GetOrAdd<JovAnimatorHandler>();
    // Needs m_player, uid and own from above, and must run before the animator handler's Init,
    // which looks for the animator on the model built here.
    InitActor();
    animatorHandler->Init(*this);
    // So that not all are looked at in the same frame.
    curTickTime = Random::Shared().Float(0, RemoteTickInterval);
    subscriptions.Listen(EventID::Weapon_Shoot, this, &JovEntityHandler::OnHostWeaponShoot);
}

// ---- What he does

bool JovEntityHandler::Is(EPlayerState state) const { return m_player && m_player->playerState() == state; }
bool JovEntityHandler::IsInPlane() const { return m_player && m_player->gameState == E_PLAYER_GS_NOT_SPAWNED; }
bool JovEntityHandler::IsAiming() const { return activity && activity->IsAimScope(); }
bool JovEntityHandler::IsOpenScope() const { return activity && activity->IsPhyScope(); }

bool JovEntityHandler::IsMoving() const {
    // Only the sideways parts count, so someone who falls straight down is not moving.
    return std::max(std::abs(m_currentVelocity.x), std::abs(m_currentVelocity.z)) > JovUtility::kEpsilon;
}

ECameraStateType JovEntityHandler::CameraStateType() const {
    if (IsAiming()) return ECameraStateType::HumanAim;
    return IsOpenScope() ? ECameraStateType::HumanScope : ECameraStateType::HumanNormal;
}

Ref<GameObject> JovEntityHandler::cameraAttachRoot() const {
    return m_player && m_player->playerController() ? m_player->playerController()->cameraAttachRoot : nullptr;
}

// ---- What it is told

void JovEntityHandler::SetMotionState(int32_t bits) {
    // The exclusive or leaves the bits that differ: going from 6 to 3 gives 5, so bits 1 and 4
    // have changed. The first time all bits are set, and the three flags below are announced even
    // where they are off.
    const int32_t changed = motionState ? *motionState ^ bits : ~0;
    // Stored before the broadcasts, so that a listener who asks IsAim already gets the new answer.
    motionState = bits;
    for (const auto aim : {e_EntityMotionSt_Aim, e_EntityMotionSt_AimScope, e_EntityMotionSt_PhyScope}) {
        if (!HasMotion(changed, aim)) continue;
        EventManager::instance().BroadCast(EventID::Actor_MotionState_Changed, uid, aim, HasMotion(bits, aim));
    }
}

void JovEntityHandler::SetPlayerState(EPlayerState state) {
    // This memory is separate from m_playerState, which CheckGameState compares with the player's
    // own state; neither updates the other.
    if (std::exchange(playerState, state) == state) return;
    EventManager::instance().BroadCast(EventID::Actor_PlayerState_Changed, uid, state);
}

void JovEntityHandler::SetCurrentVelocity(Vec3 velocity) {
    // The squared length is compared, so the speed below which he counts as standing is the square
    // root of kEpsilon.
    m_currentVelocity = glm::dot(velocity, velocity) < JovUtility::kEpsilon ? Vec3(0) : velocity;
    const Vec3 local = Object().DirectionToLocal(m_currentVelocity);
    animatorHandler->Set(JovAnimatorHandler::VelocityY, local.y);
    // Under the parachute the forward input tells how far the speed lies between 3 and 30, so 16.5
    // gives 0.5. The horizontal input keeps its last target.
    if (IsParachuting()) return animatorHandler->SetForwardInputValue(InverseLerp(3, 30, local.z));

    const Vec3 way = Normalize(local);
    const float larger = std::max(std::abs(way.x), std::abs(way.z));
    // Stretches the direction until its larger sideways part is 1, so the inputs tell the way and
    // not the speed. A local velocity of (3, 0, 4) becomes (0.6, 0, 0.8) and then (0.75, 0, 1).
    // The check prevents a division by zero when he stands or moves only up or down.
    const Vec3 input = larger > JovUtility::kEpsilon ? way / larger : Vec3(0);
    animatorHandler->SetHorizontalInputValue(input.x);
    animatorHandler->SetForwardInputValue(input.z);
}

void JovEntityHandler::SetClientAction(int8_t action) {
    // He is out of sight while he sits in it.
    if (static_cast<fb::ClientAction>(action) == fb::ClientAction::CLIENT_ACTION_VEHICLE_CAST_SKILL) {
        return CastTitanSkill();
    }
    // Actions of players outside the host's aoi list are not shown, except in the newbie guide.
    // The titan's skill above has already returned and is not bound by this.
    const bool near = std::ranges::count(*Models().FightScenePM()->aoi, uid) > 0;
    if (!near && !JovUtility::IsNewbieGuid()) return;
    switch (static_cast<fb::ClientAction>(action)) {
    case fb::ClientAction::CLIENT_ACTION_SHOOT:
        EventManager::instance().BroadCast(EventID::Actor_Attack, uid);
        // The event above goes out for every shooter who gets this far, but ShowRemoteShot does
        // nothing for players supervised by this device.
        own ? Attack() : ShowRemoteShot();
        if (activity) activity->AimForShot();
        break;
    case fb::ClientAction::CLIENT_ACTION_RELOAD:
        // Empty for the host and for those supervised here, so their reload is not played a second
        // time.
        if (const Ref<JovBaseCombatWeapon> weapon = RemoteWeapon()) weapon->ReloadRemote();
        break;
    case fb::ClientAction::CLIENT_ACTION_USE:
        animatorHandler->Fire(JovAnimatorHandler::StartAid);
        break;
    case fb::ClientAction::CLIENT_ACTION_CAST_SKILL:
        CastSkill();
        break;
    case fb::ClientAction::CLIENT_ACTION_FINISH_USE:
        animatorHandler->Fire(JovAnimatorHandler::StopAid);
        break;
    case fb::ClientAction::CLIENT_ACTION_THROW_GRENADE:
        // A throw uses the same trigger as the action after a shot, but leaves AttackSpeed as it
        // was.
        animatorHandler->Fire(JovAnimatorHandler::Attack);
        break;
    default:
        break;
    }
}

// What the player and the bots of this device do with their weapons has been shown when they did it.
Ref<JovBaseCombatWeapon> JovEntityHandler::RemoteWeapon() const {
    if (own || !m_player || JovUtility::IsUnderHostSupervisiorByUId(uid)) return {};
    return m_player->WeaponModule().GetCurrentWeapon();
}

void JovEntityHandler::ShowRemoteShot() const {
    if (const Ref<JovBaseCombatWeapon> weapon = RemoteWeapon()) weapon->ShootRemote();
}

void JovEntityHandler::Attack() {
    if (!m_player) return;
    animatorHandler->TryStartState<JovAttackState>();
    const JovBaseHotWeapon* firearm = m_player->WeaponModule().GetCurrentFirearm();
    // The action is played only for firearms marked for it, and only with at least two rounds in
    // the clip. The pointer is tested because he may hold no firearm.
    if (firearm && firearm->WeaponData()->mbActionAfterShoot && firearm->GetClip1() >= 2) {
        PlayActionAfterShoot(firearm->WeaponData()->mfFireDuration);
    }
}

void JovEntityHandler::CastSkill() {
    const int32_t skillId = m_player->skillModule().GetSkillID();
    // The id goes in before the trigger, so that the animator has it when StartSkill takes effect.
    animatorHandler->Set(JovAnimatorHandler::SkillId, skillId);
    animatorHandler->Fire(JovAnimatorHandler::StartSkill);
    EventManager::instance().BroadCast(EventID::Actor_CastSkill, uid, skillId);
}

void JovEntityHandler::CastTitanSkill() const {
    if (const Ref<JovAbstractPlayer> titan = JovUtility::GetPlayerTitanEntity(uid)) {
        const int32_t skillId = titan->skillModule().GetSkillID();
        // Announced under the titan's uid and not that of the person in it. His own animator is
        // not touched.
        EventManager::instance().BroadCast(EventID::Actor_CastSkill, titan->entityUid, skillId);
    }
}

void JovEntityHandler::PlayActionAfterShoot(float fireDuration) {
    constexpr float clipSeconds = 1.5f, haste = 1.2f;
    // The clip is fitted into the pause with a little to spare: for 0.9 seconds the speed is 1.5 *
    // 1.2 / 0.9 = 2, and the clip ends after 0.75. A duration of zero or less would spoil the
    // division and gives normal speed.
    animatorHandler->Set(JovAnimatorHandler::AttackSpeed, fireDuration > 0 ? clipSeconds * haste / fireDuration : 1);
    animatorHandler->Fire(JovAnimatorHandler::Attack);
}

void JovEntityHandler::OnHostWeaponShoot(int32_t shooterUid, int32_t) {
    // Each handler hears the shots of all shooters and must pick out its own.
    if (shooterUid != uid || !activity) return;
    activity->SetIsAim(true);
    if (own) CameraSystem::instance().HandleShoot();
}

void JovEntityHandler::ResetYaw() {
    animatorHandler->Set(JovAnimatorHandler::Yaw, 0);
    // Taking the present yaw as the last one makes the next frame measure no turn from before the
    // reset.
    preYaw = Object().Euler().y;
}

// ---- Every frame

void JovEntityHandler::OnFrame() {
    if (!m_player) return;
    curTickTime += Time::Delta();
    // The local player is looked at in every frame, others when their half second is over.
    if (m_player->IsLocalPlayer() || curTickTime > RemoteTickInterval) {
        // Carries the excess into the next interval: 0.52 leaves 0.02, so late frames do not add
        // up.
        curTickTime = Repeat(curTickTime, RemoteTickInterval);
        ShowViewAndPace();
        CheckGround();
    }
    MoveCameraAttachRoot();
    CheckGameState();
    ShowTurning(Time::Delta());
    if (own) WidenCrosshair();
}

void JovEntityHandler::WidenCrosshair() const {
    const Ref<JovCrosshairView>& crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair;
    if (!crosshair) return;
    // In the air the jump has precedence, and the run is not shown as well.
    if (!grounded) return crosshair->JumpScale();
    if (IsMoving()) crosshair->RunScale();
}

void JovEntityHandler::ShowViewAndPace() {
    if (!activity) return;
    // Brings the angle into the signed range around zero, so that 350 degrees becomes -10 and the
    // pitch does not swing the long way round.
    animatorHandler->SetPitchValue(DeltaAngle(0, ToEuler(LookRotation(activity->viewDir())).x));
    animatorHandler->Set(JovAnimatorHandler::IsWalk, activity->IsWalk());
    animatorHandler->Set(JovAnimatorHandler::IsSprint, activity->IsSprint());
}

void JovEntityHandler::CheckGround() {
    // Only a player whose owner is local has his ground contact taken from his own movement; for
    // others it is inferred from the reported state.
    if (m_player->Owner && m_player->Owner->isLocal()) {
        grounded = m_player->entityActivity().isGrounded();
    } else {
        grounded = !Is(E_PLAYER_ST_FALLING) && !Is(E_PLAYER_ST_PARACHUTING) && !Is(E_PLAYER_ST_RISING);
    }
    // A swimmer counts as grounded for the animator alone; the member keeps the real answer for
    // IsGround and the crosshair.
    animatorHandler->Set(JovAnimatorHandler::IsGrounded, grounded || IsSwiming());
}

// The view sinks and rises with his posture.
void JovEntityHandler::MoveCameraAttachRoot() {
    const Ref<GameObject> root = cameraAttachRoot();
    if (!root) return;
    // Each frame covers a fifth of what is left, from 1.5 towards 1 first to 1.4 and then to 1.32.
    // Once within kEpsilon the target is set exactly, so that the comparison ends the writing.
    const Vec3 from = root->LocalPosition(), to = m_player->entityData().cameraOffset();
    if (from != to) root->SetLocalPosition(glm::distance(from, to) > JovUtility::kEpsilon ? Lerp(from, to, 0.2f) : to);
}

void JovEntityHandler::CheckGameState() {
    const EPlayerState state = m_player->playerState();
    // m_playerState starts as dead, so a player who is dead in his first frame causes no change
    // here.
    const EPlayerState before = std::exchange(m_playerState, state);
    if (state == before) return;
    EventManager::instance().BroadCast(EventID::Actor_PlayerState_Changed, uid, state);
    // Half a second later a jump would be over.
    CheckGround();
    animatorHandler->UpdatePlayerState();

    if (m_swimWaterEffectObj) m_swimWaterEffectObj->SetActive(state == E_PLAYER_ST_SWIM);
    // What follows concerns the parachute only, and ends here for a figure that has none.
    if (!m_parachuteObj) return;
    m_parachuteObj->SetActive(state == E_PLAYER_ST_PARACHUTING);
    // He leaves the plane facing anywhere, which is no turn.
    if (state == E_PLAYER_ST_PARACHUTING) protectYawTime = 0.2f;
    if (before == E_PLAYER_ST_PARACHUTING && own) EndParachute();
}

void JovEntityHandler::EndParachute() {
    EventManager::instance().BroadCast(EventID::HostActor_Parachute_End);
    CameraSystem& camera = CameraSystem::instance();
    // He may have died on the way down, so the camera is not always given the normal state.
    camera.Attach(*m_player, IsDead() ? ECameraStateType::HumanDead : ECameraStateType::HumanNormal);
    camera.SetCameraFarNear(false);
    camera.SetCameraQuality();
}

void JovEntityHandler::ShowTurning(float deltaTime) {
    const float yaw = Object().Euler().y;
    if (protectYawTime > 0) {
        protectYawTime -= deltaTime;
    } else {
        // Degrees turned since the last frame, divided by 0.3: a turn of 3 gives 10. DeltaAngle
        // takes the short way, so going from 359 to 2 also counts as 3.
        animatorHandler->SetYawValue(DeltaAngle(preYaw, yaw) / 0.3f);
    }
    // Kept up to date during the protected time as well; otherwise the whole turn held back would
    // show at once when it ends.
    preYaw = yaw;
}

} // namespace varno
