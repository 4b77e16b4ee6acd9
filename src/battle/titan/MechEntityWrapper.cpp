/*
 * Controls a titan from its summons to its destruction: who moves it, who steers it, where it
 * aims, whom it tramples and what its snapshots say. While isSummoned is set, the motion
 * controller, the AI and the aiming all rest; StartSummon sets it and EndSummon clears it, and
 * each then calls SwitchMotion to bring the controllers in line. SaveMiscData puts the view and
 * the pose into a snapshot, loadMiscData takes them out again, and OnFrame passes the received
 * pose to the animator.
 */
#include "battle/titan/MechEntityWrapper.h"

#include "battle/bots/BaseScript.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/titan/JovSequence.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/objects/LayerMaskCache.h"
#include "data/StaticDataManager.h"
#include "engine/actor/ActorController.h"
#include "engine/actor/MotionController.h"
#include "engine/animation/AimSolver.h"
#include "engine/animation/Animator.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/utility/Conversions.h"
#include "game/utility/Fighters.h"
#include "protocol/BitFields.h"
#include "protocol/Snapshot.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"
#include "view/input/InputHandler.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace varno {

DESCRIBE(MechEntityWrapper, ActorEntityWrapper) {}

// Null for no entity and for one whose controller is not a titan's, so callers can use it as a
// test as well.
MechEntityWrapper* MechEntityWrapper::Of(const Ref<JovAbstractPlayer>& entity) {
    return entity ? dynamic_cast<MechEntityWrapper*>(entity->playerController().Get()) : nullptr;
}

void MechEntityWrapper::OnCreated() {
    ActorEntityWrapper::OnCreated();
    _motionController = Object().Get<MotionController>();
    mAnimator = Object().Get<Animator>();
    _aim = Object().Get<AimSolver>();
    figure = Object().Child("Body");
    wake = figure->Child("Wake")->Get<ParticleSystem>();
    // Set as long as nobody steers: EnableSteer clears it and DisableSteer sets it again.
    _motionController->SetDeathFlag(true);
}

void MechEntityWrapper::OnSetEntity(JovAbstractPlayer& master) {
    for (const auto& [uid, pilot] : Models().FightScenePM()->remotePlayers) {
        // The team and the mark for an AI come from the pilot whose summoned titan has this uid.
        // If there is none, both keep their values.
        if (pilot->spawnTitan->uid != MasterID()) continue;
        miTeamID = pilot->myTeamIndex;
        mIsAIplayer = pilot->aiRId != 0;
        break;
    }
    JovEntityWrapper::OnSetEntity(master);
    EnableAITarget(false);
}

// ---- Who moves it

void MechEntityWrapper::LocalStart() {
    ActorEntityWrapper::LocalStart();
    SwitchMotion();
}

void MechEntityWrapper::RemoteStart() {
    ActorEntityWrapper::RemoteStart();
    SwitchMotion();
}

void MechEntityWrapper::UnnameStart() { RemoteStart(); }

// One that is nobody's yet is carried by the snapshots too, but kneels by itself.
void MechEntityWrapper::SwitchMotion() {
    hits.Forget();
    // The summons outweighs both other conditions, so this has to be worked out again whenever
    // isSummoned changes.
    _motionController->SetEnabled(!isSummoned && (isLocal() || isUnname()));
    ActorCtr()->moves = !isSummoned;
}

void MechEntityWrapper::EnableSteer(JovEntityWrapper& steer) {
    // Otherwise OnFrame would show the last pose received under the former pilot until the next
    // snapshot.
    mLocalState = {};
    _motionController->SetDeathFlag(false);
    // Only the host's titan listens to the input and the camera of this device; for other pilots
    // both pointers stay null.
    if (steer.master()->IsLocalPlayer()) {
        _motionController->input = &InputHandler::instance().EntityInput();
        _motionController->camera = CameraSystem::instance().CameraTrans();
    }
    if (const Shared<RemoteFightPlayerPM> pilot = JovUtility::GetPlayerPm(steer.MasterID()); pilot && pilot->aiRId) {
        const Row attrs = StaticDataManager::instance().getAIPlayer(pilot->aiRId)->TitanAttrs();
        if (const Ref<BaseScript> mind = Object().Get<BaseScript>(); mind && attrs) mind->Tune(*attrs);
    }
    // The view starts straight ahead, so TurnAfterView finds an angle of 0 and the legs stay
    // still.
    SetView(Object().Forward());
    steer.EnableAITarget(false);
    JovSequence::RecyclePlayer(steer.Object());
    ActorEntityWrapper::EnableSteer(steer);
}

// Takes back what EnableSteer gave, and shows the pilot whom it had hidden.
void MechEntityWrapper::DisableSteer(JovEntityWrapper& steer) {
    EnableAI(false);
    master()->WeaponModule().Holster();
    _motionController->SetDeathFlag(true);
    _motionController->input = nullptr;
    _motionController->camera = nullptr;
    JovSequence::ShowPlayer(steer.Object(), true);
    ActorEntityWrapper::DisableSteer(steer);
}

bool MechEntityWrapper::EnableAI(bool isEnable) {
    // During the summons the wish is only noted and the base class is told false. EndSummon clears
    // isSummoned and calls this again with true, which now reaches the base class and drops the
    // note.
    enableAI = isEnable && isSummoned;
    return ActorEntityWrapper::EnableAI(isEnable && !isSummoned);
}

// It is not charred like a car, since it may be called again.
bool MechEntityWrapper::Destroy(const GameObject* effect, bool bPlayEfx) {
    _motionController->Activate("Destroy");
    ActorEntityWrapper::Destroy(effect, bPlayEfx);
    if (bPlayEfx) JovSequence::PlayTitanExplosionEfx(footPosition() + Up * height() / 2.0f);
    return true;
}

// ---- The summons

void MechEntityWrapper::StartSummon(float secondsOfFall) {
    const Ref<BaseScript> mind = Object().Get<BaseScript>();
    isSummoned = true;
    // After isSummoned is set, so that a mind already at work is put off until EndSummon and not
    // lost.
    EnableAI(mind && mind->isCurrentlyActive());
    SwitchMotion();
    ActorNetworkState{.IsGrounded = false}.SetAnimatorParam(*mAnimator);
    fallSeconds = fallLeft = secondsOfFall;
    // Lifts the body to its full height at once, not a frame later. With no time to fall, it lands
    // right here.
    Fall(0);
}

// Only what is seen falls; the body stands where it will land.
void MechEntityWrapper::Fall(float deltaTime) {
    constexpr float fromHeight = 90;
    fallLeft = std::max(0.0f, fallLeft - deltaTime);
    // The height shrinks evenly: with 1.3 of 3.25 seconds left the body is at 90 * 0.4 = 36. The
    // test for zero also avoids a division by zero when the fall has no length.
    figure->SetLocalPosition(Up * fromHeight * (fallLeft > 0 ? fallLeft / fallSeconds : 0));
    mAnimator->SetBool(AnimatorHash("IsGrounded"), fallLeft == 0);
    // Fired once for each fall, since OnFrame stops calling this when no time is left.
    if (fallLeft == 0) mAnimator->SetTrigger(AnimatorHash("Summon"));
}

// Two kinds of fall leave a wake: the staged one of the summons, and a drop from the air, which
// lasts until the ground is touched.
void MechEntityWrapper::ShowWake() const {
    const bool drops = master()->vehicleState() == E_VEHICLE_ST_AIRDROP && !ActorCtr()->IsGrounded();
    const bool falls = fallLeft > 0 || drops;
    falls ? wake->Play() : wake->Stop();
}

void MechEntityWrapper::EndSummon() {
    // JovSequence calls this for titans that never fell too, and for those it must do nothing.
    if (!std::exchange(isSummoned, false)) return;
    // A fall that was cut short is finished in one step, so the body is not left hanging in the
    // air and the landing is still triggered.
    if (fallLeft > 0) Fall(fallLeft);
    SwitchMotion();
    if (enableAI) EnableAI(true);
}

// ---- Every frame

void MechEntityWrapper::OnFrame() {
    if (!master()) return;
    if (fallLeft > 0) Fall(Time::Delta());
    // One that is dropped falls by itself: the server need not tell each step.
    if (!isLocal()) ActorCtr()->useTransformPosition = master()->vehicleState() != E_VEHICLE_ST_AIRDROP;
    ShowWake();
    _motionController->runSpeed = maxSpeed();
    _motionController->walkSpeed = maxSpeed() / 2;
    // Not during the summons, because the received pose would overwrite the one that the fall has
    // set, the ground flag included.
    if (isServer() && !isSummoned) mLocalState.SetAnimatorParam(*mAnimator);
    AimChest(Time::Delta());
    if (isLocal() && Steer() && !IsAISteer() && !isSummoned) TurnAfterView();
}

void MechEntityWrapper::AimChest(float deltaTime) {
    using enum MotionController::Arms;
    constexpr float aimedAtDistance = 25, weightSmoothTime = 0.3f;
    const MotionController::Arms arms = _motionController->PosedArms();
    const bool aims = Steer() && !isSummoned && (arms == Aim || arms == Fire || arms == Charge);
    // The comparison relies on the order of the enumerators: every body state after Slides
    // switches the solver off at once, while the weight of the aim below fades.
    _aim->IKPositionWeight = _motionController->PosedBody() <= MotionController::Body::Slides ? 1 : 0;
    _aim->aimWeight = SmoothDamp(_aim->aimWeight, aims ? 1.0f : 0.0f, weightV, weightSmoothTime, deltaTime);
    _aim->IKPosition = cameraAttachRoot->Position() + viewDir() * aimedAtDistance;
}

// The chest turns only so far, and then the legs follow.
void MechEntityWrapper::TurnAfterView() {
    constexpr float maxRootAngle = 45;
    const Vec3 view = Object().DirectionToLocal(viewDir());
    const float angle = glm::degrees(std::atan2(view.x, view.z));
    // The angle is 0 straight ahead. A view 60 degrees to one side turns the legs by 15 and leaves
    // the chest at its limit of 45; at -60 the turn is -15. Within the limit the legs stay.
    if (std::abs(angle) > maxRootAngle) ActorCtr()->Turn(angle - std::copysign(maxRootAngle, angle));
}

// Its weapons are far from its eyes.
Vec3 MechEntityWrapper::AimFrom(Vec3 firePoint) const {
    constexpr float clearOfItself = 4.5f, farAway = 60;
    // The ray starts some way ahead so that it does not hit the titan itself. The result points
    // from the weapon to what the view meets, or to a point 60 ahead of the start if it meets
    // nothing, so shots from either side converge there.
    const Vec3 start = muzzlePos() + viewDir() * clearOfItself;
    const std::optional<Hit> hit =
        Physics::CastRay(start, viewDir(), farAway, LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit));
    return Normalize((hit ? hit->point : start + viewDir() * farAway) - firePoint);
}

// ---- Trampling

void MechEntityWrapper::OnTriggerBegin(Collider& other) {
    constexpr float mcfTick = 0.5f;
    if (!isLocal() || Time::Now() <= mfNextOnHitTriggerTime) return;
    const Ref<JovEntityWrapper> body = RunOver::FindBody(other);
    if (!body || dynamic_cast<MechEntityWrapper*>(body.Get())) return;
    HitOnEntities(*body);
    // Set only after a real hit: touching another titan, or something without a body, does not use
    // up the half second.
    mfNextOnHitTriggerTime = Time::Now() + mcfTick;
}

void MechEntityWrapper::FrameTick(float) {
    if (!master()) return;
    const float threshold = StaticDataManager::instance().TryGetTFTitan(master()->entityRid)->DamageVelocity();
    // A speed of zero or less in the data counts as not set, and 3 takes its place.
    hits.Tell(threshold > 0 ? threshold : 3);
}

// ---- Snapshots

void MechEntityWrapper::SaveMiscData(JovSnapShotData& args) {
    const auto [yaw, pitch] = JovUtility::Vec3ToYawPitch(viewDir());
    // Reads the phases only. The charge flag is not in the animator and goes out as mLocalState
    // has it.
    mLocalState.GetAnimatorParam(*mAnimator);
    args.param0 = JovBitUtility::PackShort2Int(yaw, pitch);
    args.param1 = mLocalState.ToInt32();
}

void MechEntityWrapper::loadMiscData(int32_t param0, int32_t param1) {
    if (!isServer()) return;
    constexpr int32_t firstFlowRid = 100'000;
    const auto [yaw, pitch] = JovBitUtility::UnpackInt2Short(param0);
    _viewDir = JovUtility::YawPitch2Forward(yaw, pitch);
    mLocalState.FromInt32(param1);
    // Zero means that there is nothing to play. Otherwise the value is an offset: 7 plays the
    // action 100007, and the 12 bits reach up to 104095.
    if (mLocalState.ZevavID != 0) master()->PlayAction(firstFlowRid + mLocalState.ZevavID, {}, false, 0);
    if (const Ref<JovBaseCombatWeapon> weapon = master()->WeaponModule().GetCurrentWeapon()) {
        // The flag is a state and not an event, so each snapshot calls one of the two again,
        // changed or not.
        mLocalState.isWeaponPowerPreserve ? weapon->WeaponChargeRemote() : weapon->WeaponStopCharge();
    }
}

} // namespace varno
