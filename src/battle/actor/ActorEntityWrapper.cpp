/*
 * Decides who moves a walking body and keeps its controller, its bot script and its view in step
 * with that. InitialSync picks the start by sync state: a local start lets the controller move the
 * body and wakes a bot's script, a remote one stops the script and makes the controller follow the
 * transform. Somebody seated in a titan hands the same choice on to the titan. Controller, script
 * and master may each be absent, so they are checked before use.
 */
#include "battle/actor/ActorEntityWrapper.h"

#include "battle/bots/BaseScript.h"
#include "battle/bots/TargetScript.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "data/StaticDataManager.h"
#include "engine/actor/ActorController.h"
#include "engine/physics/RigidBody.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Conversions.h"
#include "game/utility/Fighters.h"
#include "protocol/Snapshot.h"
#include "protocol/models/RemoteFightPlayerPM.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(ActorEntityWrapper, JovEntityWrapper) {}

void ActorEntityWrapper::OnCreated() {
    JovEntityWrapper::OnCreated();
    // Without a target _AI stays empty, and EnableAI then returns false for this body.
    if (_AiTarget) _AI = _AiTarget->Object().Get<BaseScript>();
    _actorController = Object().Get<ActorController>();
    if (!_actorController) return;
    _actorController->afterUpdateLast.Add(this, &ActorEntityWrapper::OnControllerAlwaysLateUpdate);
}

void ActorEntityWrapper::OnSetEntity(JovAbstractPlayer& master) {
    // The team and the bot flag are set before the base class runs, so they are already right for
    // whatever it does with the new master.
    if (const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(MasterID())) {
        miTeamID = record->myTeamIndex;
        mIsAIplayer = record->aiRId != 0;
        const Row attrs = StaticDataManager::instance().getAIPlayer(record->aiRId)->Attrs();
        if (_AI && attrs) _AI->Tune(*attrs);
    }
    JovEntityWrapper::OnSetEntity(master);
}

// ---- Who moves it

void ActorEntityWrapper::OnFirstFrame() { InitialSync(master() ? master()->syncState() : e_Local_Entity); }

// OnFirstFrame passes e_Local_Entity when there is no master, so such a body starts as local.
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
    // On an action point the seat carries the body, so the controller takes its place from the
    // transform; on foot it moves the body itself.
    _actorController->useTransformPosition = _actorController->useTransformRotation = bool(actionPointer);
    _actorController->SetEnabled(!Sleeps());
    // Goes on only for a bot whose own script didn't start and who sits in a titan. EnableAI
    // refuses anybody on an action point, so a seated bot gets here, and the titan is made local
    // and its script started in his stead.
    if (!IsAIController() || EnableAI(true) || !IsSeatTitan()) return;
    actionPointer->Owner->master()->SetSyncState(e_Local_Entity);
    actionPointer->Owner->EnableAI(true);
}

void ActorEntityWrapper::RemoteStart() {
    EnableAI(false);
    // The titan follows its driver's state, or this client would go on steering it while he is
    // remote.
    if (IsSeatTitan()) actionPointer->Owner->master()->SetSyncState(e_Remote_Entity);
    if (!_actorController) return;
    _actorController->useTransformPosition = _actorController->useTransformRotation = true;
    _actorController->SetEnabled(!Sleeps());
}

// Or it would stand in the way, unseen, where it was last heard of.
void ActorEntityWrapper::OnSleep(bool asleep) {
    if (_actorController) _actorController->SetEnabled(!asleep);
}

// A body without a master counts as awake.
bool ActorEntityWrapper::Sleeps() const { return master() && master()->isSleep(); }

// The camera follows only now, or it would be a frame behind.
void ActorEntityWrapper::OnControllerAlwaysLateUpdate() {
    EventManager::instance().BroadCast(EventID::Request_Camera_Update, cameraAttachRoot);
}

// ---- A bot's mind

bool ActorEntityWrapper::EnableAI(bool isEnable) {
    // An object that is inactive in the tree is left alone even when the script is to be stopped.
    // The result is true only if the script was started.
    if (!_AI || !Object().ActiveInTree()) return false;
    // A request to enable also ends here, and stops the script, if there is no master or the body
    // is seated.
    if (!isEnable || !master() || actionPointer) {
        _AI->KillAI();
        return false;
    }
    constexpr int32_t firstWeapon = 1;
    // The weapon is chosen before the script starts, so the bot begins with its first one in hand.
    JovCommoncmd::SendChangeWeapon(*master(), firstWeapon);
    _AI->EnableAI();
    return true;
}

void ActorEntityWrapper::Reset() {
    if (IsAIController()) EnableAI(true);
    JovEntityWrapper::Reset();
}

bool ActorEntityWrapper::Destroy(const GameObject* effect, bool bPlayEfx) {
    // The script is stopped before the base class destroys the body, so it doesn't go on steering
    // it.
    EnableAI(false);
    return JovEntityWrapper::Destroy(effect, bPlayEfx);
}

// ---- Where it is and looks

Ref<RigidBody> ActorEntityWrapper::ActorRigidbody() const { return Object().Get<RigidBody>(); }

void ActorEntityWrapper::SetFootPosition(Vec3 position) {
    if (_actorController) _actorController->SetPosition(position);
}

Vec3 ActorEntityWrapper::localVelocity() const { return _actorController ? _actorController->Velocity() : Vec3(0); }

float ActorEntityWrapper::maxSpeed() const { return master() ? master()->entityData().baseRunVelocity() : 0; }

void ActorEntityWrapper::SetView(Vec3 viewDir) {
    // Kept even when the body doesn't turn, so viewDir() stays current for somebody seated.
    _viewDir = viewDir;
    if (actionPointer || !FacesItsView()) return;
    // The height is dropped so that the body stays upright: (3, -2, 4) becomes (3, 0, 4), which
    // has length 5 and gives a yaw.
    const Vec3 level(viewDir.x, 0, viewDir.z);
    // Straight up or down says nothing about the way to face.
    if (_actorController && glm::length(level) > JovUtility::kEpsilon) _actorController->SetYaw(LookRotation(level));
}

void ActorEntityWrapper::SaveMiscData(JovSnapShotData& args) {
    // Taken from the way the body faces, not from _viewDir, and both angles are packed into one
    // int.
    const auto [yaw, pitch] = JovUtility::Vec3ToYawPitch(Object().Forward());
    args.param0 = JovBitUtility::PackShort2Int(yaw, pitch);
    args.param1 = 0;
}

void ActorEntityWrapper::PlayHitEffect(Vec3 offset, float distance) {
    // A bot's script hears of the hit even where no effect is shown, but only while it is running.
    if (_AI && _AI->isCurrentlyActive()) _AI->Damage();
    // Machines don't bleed.
    if (!IsVehicle()) JovEntityWrapper::PlayHitEffect(offset, distance);
}

} // namespace varno
