#include "battle/actor/ActorEntityWrapper.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventManager.h"
#include "engine/actor/ActorController.h"
#include "engine/physics/RigidBody.h"
#include "game/JovUtility.h"
#include "protocol/Snapshot.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

DESCRIBE(ActorEntityWrapper, JovEntityWrapper) {}

void ActorEntityWrapper::OnCreated() {
    JovEntityWrapper::OnCreated();
    _actorController = Object().Get<ActorController>();
    if (!_actorController) return;
    _actorController->afterUpdateLast.Add(this, &ActorEntityWrapper::OnControllerAlwaysLateUpdate);
}

void ActorEntityWrapper::OnSetEntity(JovAbstractPlayer&) {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(MasterID());
    if (!record) return;
    miTeamID = record->myTeamIndex;
    mIsAIplayer = record->aiRId != 0;
}

// ---- Who moves it

void ActorEntityWrapper::OnFirstFrame() { InitialSync(master() ? master()->syncState() : e_Local_Entity); }

void ActorEntityWrapper::InitialSync(SyncEntityState inital) {
    if (inital == e_Local_Entity) {
        LocalStart();
    } else if (inital == e_Unname_Entity) {
        UnnameStart();
    } else {
        RemoteStart();
    }
}

void ActorEntityWrapper::LocalStart() {
    if (!_actorController) return;
    _actorController->useTransformPosition = _actorController->useTransformRotation = false;
    _actorController->SetEnabled(!Sleeps());
}

void ActorEntityWrapper::RemoteStart() {
    if (!_actorController) return;
    _actorController->useTransformPosition = _actorController->useTransformRotation = true;
    _actorController->SetEnabled(!Sleeps());
}

// Or it would stand in the way, unseen, where it was last heard of.
void ActorEntityWrapper::OnSleep(bool asleep) {
    if (_actorController) _actorController->SetEnabled(!asleep);
}

bool ActorEntityWrapper::Sleeps() const { return master() && master()->isSleep(); }

// The camera follows only now, or it would be a frame behind.
void ActorEntityWrapper::OnControllerAlwaysLateUpdate() {
    EventManager::instance().BroadCast(EventID::Request_Camera_Update, cameraAttachRoot);
}

// ---- Where it is and looks

Ref<RigidBody> ActorEntityWrapper::ActorRigidbody() const { return Object().Get<RigidBody>(); }

void ActorEntityWrapper::SetFootPosition(Vec3 position) {
    if (_actorController) _actorController->SetPosition(position);
}

Vec3 ActorEntityWrapper::localVelocity() const { return _actorController ? _actorController->Velocity() : Vec3(0); }

float ActorEntityWrapper::maxSpeed() const { return master() ? master()->entityData().baseRunVelocity() : 0; }

void ActorEntityWrapper::SetView(Vec3 viewDir) {
    _viewDir = viewDir;
    const Vec3 level(viewDir.x, 0, viewDir.z);
    // Straight up or down says nothing about the way to face.
    if (_actorController && glm::length(level) > JovUtility::kEpsilon) _actorController->SetYaw(LookRotation(level));
}

void ActorEntityWrapper::SaveMiscData(JovSnapShotData& args) {
    const auto [yaw, pitch] = JovUtility::Vec3ToYawPitch(Object().Forward());
    args.param0 = JovBitUtility::PackShort2Int(yaw, pitch);
    args.param1 = 0;
}

// Machines don't bleed.
void ActorEntityWrapper::PlayHitEffect(Vec3 offset, float distance) {
    if (!IsVehicle()) JovEntityWrapper::PlayHitEffect(offset, distance);
}

} // namespace varno
