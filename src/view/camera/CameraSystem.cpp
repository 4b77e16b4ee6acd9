/*
 * Passes requests on to the one battle camera that has been registered, and answers questions from
 * it. Creating and knowing the camera are two steps: CreateBattleCamera clones the template, but
 * the pointer is set by RegisterBattleCamera alone. Until then requests to the camera are dropped,
 * not queued, so a view or state asked for too early has to be asked for again. The overloads of
 * Attach that take a state first choose what is followed and then change the state.
 */
#include "view/camera/CameraSystem.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "game/utility/Bearings.h"
#include "game/utility/FightMode.h"
#include "view/camera/BattleCamera.h"
#include "view/camera/CameraUtility.h"
#include "view/scene/SceneQuality.h"

namespace varno {

// A camera that is already registered is kept, so a repeated call clones no second one.
void CameraSystem::CreateBattleCamera() {
    if (!battleCamera) Templates::Clone("BattleCamera");
}

void CameraSystem::RegisterBattleCamera(BattleCamera& camera) { battleCamera = &camera; }

bool CameraSystem::IsBattleCameraValid() const { return battleCamera && battleCamera->camera; }

// The battle camera stays registered and only lets go of what it follows. CameraUtility keeps its
// glide and hit records by instance id, so they are emptied here lest they outlive the battle's
// objects.
void CameraSystem::Clear() {
    if (battleCamera) battleCamera->Attach(nullptr, nullptr);
    CameraUtility::ClearOnBattleEnd();
}

// ---- What it shows

void CameraSystem::Attach(JovAbstractPlayer& entity) {
    // Without a body nothing is attached, and the camera is left with what it followed before.
    const Ref<JovEntityWrapper>& body = entity.playerController();
    if (battleCamera && body) battleCamera->Attach(body->cameraAttachRoot, &entity);
}

// The state changes even if the entity has no body and the attaching came to nothing.
void CameraSystem::Attach(JovAbstractPlayer& entity, ECameraStateType stateType) {
    Attach(entity);
    ChangeState(stateType);
}

void CameraSystem::Attach(GameObject& cameraAttachRoot) {
    if (battleCamera) battleCamera->Attach(&cameraAttachRoot, nullptr);
}

void CameraSystem::Attach(GameObject& cameraAttachRoot, ECameraStateType stateType) {
    Attach(cameraAttachRoot);
    ChangeState(stateType);
}

void CameraSystem::ChangeState(ECameraStateType stateType) {
    Log::Info("Camera State: {}", EnumName(stateType));
    if (battleCamera) battleCamera->ChangeState(stateType);
}

void CameraSystem::ShakeCamera(float amount, float duration, float lerpCoe) {
    if (battleCamera) battleCamera->cameraShake.ShakeCamera(amount, duration, lerpCoe);
}

void CameraSystem::SetFieldOfView(float value, float transitionTime) {
    if (battleCamera) battleCamera->SetFieldOfView(value, transitionTime);
}

void CameraSystem::SetNextFieldOfView(float value) {
    if (battleCamera) battleCamera->SetNextFieldOfView(value);
}

void CameraSystem::SetCameraFarNear(bool bPlane) {
    // Camera() is dereferenced below, so a registered object without an engine camera must stop
    // here too.
    if (!IsBattleCameraValid()) return;
    const bool titans = JovUtility::IsTitanMode();
    // From the plane the whole island is to be seen, to choose a place on it.
    Camera()->farthest = titans ? 300 : bPlane ? 4000 : 600;
    // The near plane moves out together with the far one to keep depth precision: 4000 to 2 is a
    // ratio of 2000, while 4000 to 0.2 would be 20000. In titan mode bPlane has no effect, and the
    // pair is 300 and 0.2.
    Camera()->nearest = bPlane && !titans ? 2 : 0.2f;
}

void CameraSystem::SetCameraQuality() {
    if (mSceneQuality) mSceneQuality->SetCameraQuality();
}

// ---- The flight

void CameraSystem::StartSummonAnim(const Transform& trans, float time) {
    if (battleCamera) battleCamera->cameraAnim->StartAnimate(battleCamera->Object(), trans, time);
}

void CameraSystem::StartSummonEnd(float time) {
    if (battleCamera) battleCamera->StartSummonEnd(time);
}

float CameraSystem::SummonAnimLength() const { return battleCamera ? battleCamera->cameraAnim->Length() : 0; }

// ---- The player's thumb

void CameraSystem::InputCamera(Vec3 deltaEuler, bool applyTurnSpeed) {
    if (battleCamera) battleCamera->InputCamera(deltaEuler, applyTurnSpeed);
}

bool CameraSystem::IsControlling() const { return battleCamera && battleCamera->IsControlling(); }

void CameraSystem::SetIsControlling(bool value) {
    if (battleCamera) battleCamera->SetIsControlling(value);
}

void CameraSystem::InputExtra(float deltaYaw, float deltaPitch) {
    if (battleCamera) battleCamera->InputExtra(deltaYaw, deltaPitch);
}

void CameraSystem::SetIsControllingExtra(bool flag) {
    if (battleCamera) battleCamera->SetIsControllingExtra(flag);
}

void CameraSystem::HandleShoot() {
    if (battleCamera) battleCamera->HandleShoot();
}

void CameraSystem::ApplyExtra() {
    if (battleCamera) battleCamera->ApplyExtra();
}

// ---- How it stands

ECameraStateType CameraSystem::CameraStateType() const {
    // Count stands for no state, as it does in the records of CameraUtility.
    return battleCamera ? battleCamera->ActiveStateType() : ECameraStateType::Count;
}

Ref<engine::Camera> CameraSystem::Camera() const { return battleCamera ? battleCamera->camera : nullptr; }

Ref<GameObject> CameraSystem::CameraTrans() const { return battleCamera ? &battleCamera->Object() : nullptr; }

Ref<GameObject> CameraSystem::AttachedTarget() const { return battleCamera ? battleCamera->AttachedTarget() : nullptr; }

Vec3 CameraSystem::EulerAngles() const { return battleCamera ? battleCamera->EulerAngles() : Vec3(0); }

// Without a camera this is the zero vector, which has no direction, so a caller must not normalize
// it unchecked.
Vec3 CameraSystem::GetHostShootDirection() const {
    return battleCamera ? battleCamera->Actor().GetShootDirection(battleCamera->Object().Rotation()) : Vec3(0);
}

// When a plain object is followed, Attach passes no player, and the camera's own place is given
// instead.
Vec3 CameraSystem::ShowPos() const {
    if (!battleCamera) return Vec3(0);
    const Ref<JovAbstractPlayer>& player = battleCamera->Actor().player;
    return player ? JovUtility::GetPlayerPos(player) : battleCamera->Object().Position();
}

// Read from the object as it is turned now, whereas EulerAngles asks for the aim; the two can
// differ while the player looks around.
Vec3 CameraSystem::ShowEuler() const { return battleCamera ? battleCamera->Object().Euler() : Vec3(0); }

} // namespace varno
