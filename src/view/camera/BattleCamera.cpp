#include "view/camera/BattleCamera.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "core/values/AngleUtility.h"
#include "core/values/BattleTuning.h"
#include "engine/land/Scatter.h"
#include "engine/model/Model.h"
#include "engine/object/Class.h"
#include "engine/picture/Thinned.h"
#include "engine/time/Time.h"
#include "game/commands/JovLocalEventService.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "view/camera/CameraSystem.h"
#include "view/camera/CameraUtility.h"

#include <algorithm>
#include <array>

namespace varno {

namespace {

constexpr float inputLerpTime = 0.05f;

Vec3 ShortestTurn(Vec3 euler) {
    using AngleUtility::RestrictAngle_NP180;
    return {RestrictAngle_NP180(euler.x), RestrictAngle_NP180(euler.y), RestrictAngle_NP180(euler.z)};
}

} // namespace

DESCRIBE(BattleCamera, Component) {}

void BattleCamera::OnCreated() {
    camera = Object().Get<Camera>();
    CameraSystem::instance().RegisterBattleCamera(*this);
    cameraAnim = JovUtility::IsTitanMode() ? CameraAnim::Create() : CameraAnim::Create2();
    ChangeState(ECameraStateType::Begin);

    subscriptions.Listen(EventID::Battle_Start, this, [this] { camera->SetEnabled(true); });
    // A body says so when it has its last pose of the frame.
    subscriptions.Listen(EventID::Request_Camera_Update, this, [this](const Ref<GameObject>& moved) {
        if (moved == focusObj) UpdateLogic();
    });
    const auto onPostureOf = [this](int32_t uid) {
        if (actorElement.player && actorElement.player->entityUid == uid) RefreshCameraLimit();
    };
    subscriptions.Listen(EventID::Actor_PlayerState_Changed, this,
                         [=](int32_t uid, EPlayerState) { onPostureOf(uid); });
    subscriptions.Listen(EventID::Actor_MotionState_Changed, this,
                         [=](int32_t uid, EEntityMotionState, bool) { onPostureOf(uid); });
    ListenForLocking();
}

void BattleCamera::ListenForLocking() {
    locks = !JovUtility::IsTitanMode() || SettingManager::instance().GetBool(ESettingType::IsLockMode);
    subscriptions.Listen(ESettingType::IsLockMode, this, [this] {
        locks = SettingManager::instance().GetBool(ESettingType::IsLockMode);
        if (!locks) lockMode.LockTarget({});
    });
    subscriptions.Listen(EventID::HostActor_EffectedBy_FlashGrenade, this,
                         [this](float seconds) { lockMode.Freeze(seconds); });
}

// Nothing is drawn behind the loading screen.
void BattleCamera::OnFirstFrame() {
    CameraSystem::instance().SetCameraQuality();
    camera->SetEnabled(false);
}

// ---- What it follows, and how

void BattleCamera::Attach(const Ref<GameObject>& focus, const Ref<JovAbstractPlayer>& player) {
    if (actorElement.player && cameraState) limit.ResetLimitRange(*cameraState);
    actorElement.player = player;
    focusObj = focus;
    RefreshCameraLimit();
}

void BattleCamera::ChangeState(ECameraStateType stateType) {
    const CameraState* next = CameraUtility::GetState(stateType);
    if (!next) return;
    TransitionInfo info;
    if (cameraState) {
        const auto found = std::ranges::find(cameraState->transitions, stateType, &TransitionInfo::stateType);
        if (found != cameraState->transitions.end()) info = *found;
    }
    BlendTo(*next, info.transitionTime);
    if (!next->m_LockTarget) lockMode.LockTarget({});
    cameraStateType = stateType;
    cameraState = next;
    camera->layerMask = next->m_CullingMask;
    // A posture without limits of its own, as in the air, has those of the state.
    limit.ResetLimitRange(*next);
    RefreshCameraLimit();
    TakeAngles(info);
    inputLeft = Vec3(0);
    pitchLerp.Stop();
    if (info.levelsOut) {
        pitchLerp.Start(EStaticLerpMode::Curve3, eulerAngles.x, info.initEuler.x, info.transitionTime);
    }
}

void BattleCamera::BlendTo(const CameraState& next, float seconds) {
    if (!cameraState) {
        offsetLerp.SetCurValue(next.m_CameraOffset);
        camera->fieldOfView = next.m_FieldOfView;
        return;
    }
    if (std::abs(next.m_FieldOfView - cameraState->m_FieldOfView) > JovUtility::kEpsilon) {
        const float wanted = std::exchange(cachedFov, -1);
        fovLerp.Start(EStaticLerpMode::Curve3, camera->fieldOfView, wanted > 0 ? wanted : next.m_FieldOfView, seconds);
    }
    if (glm::distance(next.m_CameraOffset, cameraState->m_CameraOffset) > JovUtility::kEpsilon) {
        offsetLerp.Start(EStaticLerpMode::Curve3, cameraState->m_CameraOffset, next.m_CameraOffset, seconds);
    }
}

void BattleCamera::TakeAngles(const TransitionInfo& info) {
    if (info.initType != ECameraInitType::None) eulerAngles = info.initEuler;
    if (info.initType == ECameraInitType::Ref && focusObj) eulerAngles += focusObj->Euler();
    follows = info.initType == ECameraInitType::None;
    followVelocity = Vec3(0);
}

void BattleCamera::SetFieldOfView(float value, float transitionTime) {
    if (cameraState) fovLerp.Start(EStaticLerpMode::Curve3, cameraState->m_FieldOfView, value, transitionTime);
}

void BattleCamera::StartSummonEnd(float time) {
    const Line behind = CameraUtility::GetRay(focusObj, Object().Rotation(), ECameraStateType::TitanNormal);
    cameraAnim->StartLerpPosition(behind.origin, time);
}

// ---- Turning

void BattleCamera::RefreshCameraLimit() {
    if (cameraState) limit.ChangeLimitRange(actorElement.LimitOfPosture(), *cameraState);
}

Vec3 BattleCamera::LimitEuler(Vec3 euler, Vec3 turn) const {
    const bool relative = cameraState && cameraState->m_LimitedByAttachObj && focusObj;
    return limit.LimitEuler(euler, turn, relative ? focusObj->Euler() : Vec3(0));
}

Vec3 BattleCamera::LimitInput(Vec3 euler, Vec3 turn) const {
    const Vec3 wanted = LimitEuler(euler, turn);
    return actorElement.CanTurnTo(wanted) ? wanted : Vec3(wanted.x, eulerAngles.y, eulerAngles.z);
}

float BattleCamera::GetTurnSpeed() const {
    const SettingManager& settings = SettingManager::instance();
    if (actorElement.player && cameraStateType == ECameraStateType::HumanNormal) {
        return settings.GetFloat(ESettingType::NormalCameraSpeed);
    }
    if (actorElement.player && cameraStateType == ECameraStateType::HumanAim) {
        return settings.GetFloat(ESettingType::AimCameraSpeed);
    }
    if (actorElement.player && cameraStateType == ECameraStateType::HumanScope) {
        const JovBaseHotWeapon* firearm = actorElement.player->WeaponModule().GetCurrentFirearm();
        const int32_t rate = firearm ? firearm->Magnification() : 0;
        if (rate == 2) return settings.GetFloat(ESettingType::Scope2CameraSpeed);
        if (rate == 4) return settings.GetFloat(ESettingType::Scope4CameraSpeed);
        if (rate == 8) return settings.GetFloat(ESettingType::Scope8CameraSpeed);
    }
    return cameraState ? cameraState->m_TurnSpeed : 0;
}

void BattleCamera::InputCamera(Vec3 deltaEuler, bool applyTurnSpeed) {
    // A quick swipe brings hundreds of pixels in a frame, and all of them count.
    inputLeft += applyTurnSpeed ? deltaEuler * GetTurnSpeed() : ShortestTurn(deltaEuler);
    inputSecondsLeft = inputLerpTime;
    pitchLerp.Stop();
}

void BattleCamera::SetIsControlling(bool value) {
    isControlling = value;
    follows = !value;
    followVelocity = Vec3(0);
    if (locks && cameraState && cameraState->m_LockTarget) lockMode.CalcOnControlStateChanged();
    EventManager::instance().BroadCast(EventID::Camera_ControlState_Changed, value);
}

void BattleCamera::SetIsControllingExtra(bool flag) {
    if (!flag) extraEulerAngles = Vec3(0);
    lockMode.LockTarget({});
}

void BattleCamera::HandleShoot() {
    if (lockMode.HasTarget()) lockMode.HandleShoot();
}

void BattleCamera::InputExtra(float deltaYaw, float deltaPitch) {
    const Vec3 turn = Vec3(deltaPitch, deltaYaw, 0) * SettingManager::instance().GetFloat(ESettingType::EyeCameraSpeed);
    extraEulerAngles = ShortestTurn(LimitInput(eulerAngles + extraEulerAngles, turn) - eulerAngles);
}

void BattleCamera::LookAlong(Vec3 direction) {
    Object().SetRotation(LookRotation(direction));
    eulerAngles = ShortestTurn(Object().Euler());
}

void BattleCamera::FeedInput(float deltaTime) {
    if (inputSecondsLeft <= 0 || deltaTime <= 0) return;
    const Vec3 turn = inputLeft * std::min(1.0f, deltaTime / inputSecondsLeft);
    inputLeft -= turn;
    inputSecondsLeft -= deltaTime;
    if (lockMode.HasTarget()) {
        const Vec3 locked = lockMode.GetLockEuler();
        // The lock may end by this very turn, which counts all the same.
        eulerAngles = LimitEuler(locked, turn);
        return lockMode.InputRot(eulerAngles - locked);
    }
    eulerAngles = LimitInput(eulerAngles, turn);
}

void BattleCamera::Follow(float deltaTime) {
    if (!follows || cameraState->m_CameraControlMode != ECameraControlMode::FollowTarget) return;
    if (cameraState->m_FollowSpeed <= 0) return;
    const Vec3 target = focusObj->Euler();
    const bool axes[] = {cameraState->m_X, cameraState->m_Y, cameraState->m_Z};
    for (int axis = 0; axis < 3; ++axis) {
        if (!axes[axis]) continue;
        eulerAngles[axis] = SmoothDampAngle(eulerAngles[axis], target[axis], followVelocity[axis],
                                            cameraState->m_FollowSpeed, deltaTime);
    }
}

// ---- Each frame

void BattleCamera::OnFrame() {
    placedThisFrame = false;
    lockMode.PassTime(Time::Delta());
    FeedInput(Time::SmoothDelta());
    if (cameraState && cameraState->m_SendPacket && !cameraAnim->IsPlaying()) SendRotation();
}

// What is no body, as the plane, has moved by now too.
void BattleCamera::OnLateFrame() { UpdateLogic(); }

// Or the trees behind the login would lose their leaves after a match.
void BattleCamera::OnDestroyed() {
    engine::Scatter::followed = {};
    Thinned::things.clear();
}

void BattleCamera::SendRotation() {
    const Vec3 forward =
        actorElement.player ? actorElement.GetViewDirection(FromEuler(eulerAngles)) : Object().Forward();
    EventManager::instance().BroadCast(EventID::Camera_Send_Rotate, forward);
    const bool watches = cameraStateType == ECameraStateType::Watch || cameraStateType == ECameraStateType::TitanWatch;
    if (!watches) actorElement.TurnBody(forward);

    if (!JovUtility::IsHostPlayerValid()) return;
    Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_lookat);
    e->Set(EntityLookAtArgs::forward, forward);
    JovLocalEventService::SubmitLocalEvent(*JovPlayerManager::instance().HostPlayer()->playerEntity(), std::move(e));
}

void BattleCamera::UpdateLogic() {
    if (!focusObj || !cameraState || std::exchange(placedThisFrame, true)) return;
    const float deltaTime = Time::Delta();
    if (fovLerp.IsStart()) {
        fovLerp.Update(deltaTime);
        camera->fieldOfView = fovLerp.CurValue();
    }
    if (offsetLerp.IsStart()) offsetLerp.Update(deltaTime);

    if (cameraAnim->IsPlaying())
        FlyAlong();
    else
        StandBehindFocus();
    EventManager::instance().BroadCast(EventID::Camera_Update_End);
}

void BattleCamera::StandBehindFocus() {
    swing = 0;
    lockMode.Update(Time::Delta());
    Follow(Time::Delta());
    if (pitchLerp.IsStart()) {
        pitchLerp.Update(Time::Delta());
        eulerAngles.x = pitchLerp.CurValue();
    }
    eulerAngles = LimitEuler(lockMode.HasTarget() ? lockMode.GetLockEuler() : eulerAngles);
    if (const Vec3 punch = actorElement.TakePunch(eulerAngles); punch != Vec3(0)) InputCamera(punch, false);
    const Quat rotation = cameraShake.UpdateShake(FromEuler(eulerAngles + extraEulerAngles));
    Object().SetRotation(rotation);
    Object().SetPosition(CameraUtility::GetCameraPosition(focusObj, rotation, cameraStateType, offsetLerp.CurValue()));
    engine::Scatter::followed = focusObj->Position();
    LookPastOwnHead();
    // None must come and go as he hops beside it.
    constexpr float longerThanAJump = 1;
    LookPastVehicles(focusObj->Position() - Up * 0.5f, focusObj, longerThanAJump);
}

// With a wall at his back the camera comes so near that he would see nothing but his hat.
void BattleCamera::LookPastOwnHead() {
    constexpr float tooNear = 0.8f, upwards = -5;
    if (cameraStateType != ECameraStateType::HumanNormal && cameraStateType != ECameraStateType::HumanAim) return;
    // One who lies and looks up has his legs before his eyes.
    const Ref<JovAbstractPlayer>& player = actorElement.player;
    const bool looksOverLegs = player && player->playerState() == E_PLAYER_ST_GROVEL && eulerAngles.x < upwards;
    const bool isInTheWay = looksOverLegs || glm::distance(Object().Position(), focusObj->Position()) < tooNear;
    camera->layerMask =
        (isInTheWay ? CameraUtility::GetState(ECameraStateType::HumanScope) : cameraState)->m_CullingMask;
}

// No car and no titan keeps the camera out. One that it looks through becomes thin, and is still to be seen.
void BattleCamera::LookPastVehicles(Vec3 chest, const Ref<GameObject>& his, float secondsToReturn) {
    constexpr float thin = 0.25f, secondsToChange = 0.25f, longest = 7;
    const Vec3 eye = Object().Position();
    const float away = glm::distance(eye, chest);
    // Whoever has lost a titan has it beside him, and it would fill a third of the picture. A car there is lower.
    const std::array seen{Lerp(eye, chest, 0.8f), Object().PointToWorld(Vec3(-0.9f, 0.3f, 1) * away),
                          Object().PointToWorld(Vec3(0, 0.3f, 1) * away * 0.8f),
                          Object().PointToWorld(Vec3(0.9f, 0.3f, 1) * away)};
    const auto isInTheWay = [&](const Ref<Model>& part) {
        return std::ranges::any_of(seen, [&](Vec3 place) { return Thinned::IsInTheWay(*part, eye, place); });
    };
    JovEntityManager::instance().GetEntities(
        [](JovAbstractPlayer& entity, JovAbstractPlayer*) { return entity.IsVehicle(); }, nullptr, vehicles);
    const std::vector<Thinned::Thing> before = std::exchange(Thinned::things, {});
    for (const Ref<JovAbstractPlayer>& vehicle : vehicles) {
        const Ref<GameObject>& body = vehicle->cachedTrans();
        if (!body || (his && his->IsBelow(*body)) || glm::distance(body->Position(), eye) > away + longest) continue;
        const auto known = std::ranges::find(before, body, &Thinned::Thing::object);
        float& until = thinUntil[vehicle->entityUid];
        if (std::ranges::any_of(body->GetAllBelow<Model>(false), isInTheWay)) until = Time::Now() + secondsToReturn;
        const float share = MoveTowards(known == before.end() ? 1 : known->share, Time::Now() <= until ? thin : 1,
                                        Time::Delta() / secondsToChange);
        if (share < 1) Thinned::things.push_back({body, share});
    }
}

void BattleCamera::FlyAlong() {
    constexpr float titansChest = 4, clearance = 3;
    eulerAngles = cameraAnim->EulerAngles();
    const Vec3 seen = cameraAnim->Center() + Up * titansChest, way = cameraAnim->Position() - seen;
    SwingPastWalls(seen, way);
    const Quat swung = FromAxisAngle(Up, swing);
    Object().SetRotation(cameraShake.UpdateShake(swung * FromEuler(eulerAngles)));
    Object().SetPosition(CameraUtility::BeforeWalls(seen, seen + swung * way));
    engine::Scatter::followed = {};
    LookPastVehicles(Object().Position() + Object().Forward() * clearance, {}, 0);
}

// With a house beside him the flight round a titan would lead through it. As near as the wall is, the camera would be
// inside the titan, so it keeps to the free side.
void BattleCamera::SwingPastWalls(Vec3 seen, Vec3 way) {
    constexpr float clearOfTitan = 8, step = 5, degreesPerSecond = 240;
    const float wanted = std::min(glm::length(way), clearOfTitan) - 0.01f;
    const auto hasRoom = [&](float degrees) {
        const Vec3 place = CameraUtility::BeforeWalls(seen, seen + FromAxisAngle(Up, degrees) * way);
        return glm::distance(place, seen) >= wanted;
    };
    // Right along the wall it would hide half of the picture.
    const auto findRoom = [&]() -> float {
        constexpr float offTheWall = 30;
        const float side = std::copysign(1.0f, swing);
        for (float degrees = 0; degrees <= 180; degrees += step) {
            for (const float goal : {side * degrees, -side * degrees}) {
                const float further = degrees > 0 ? goal + std::copysign(offTheWall, goal) : 0;
                if (hasRoom(goal)) return hasRoom(further) ? further : goal;
            }
        }
        return 0;
    };
    swing = MoveTowards(swing, findRoom(), degreesPerSecond * Time::Delta());
}

} // namespace varno
