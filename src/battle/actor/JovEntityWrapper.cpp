/*
 * Binds a body to its master, its seats, its colliders and the target that bots go for. SetEntity
 * stores the master and his id and gathers the seats before it calls OnSetEntity, so an override
 * can rely on all of them. Who moves the body is read from the master's sync state, and the driver
 * is reached through the steering seat. A contact goes from OnTriggerBegin to HitOnEntities by way
 * of the player who owns the other collider.
 */
#include "battle/actor/JovEntityWrapper.h"

#include "battle/bots/TargetScript.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/pool/ObjectPool.h"
#include "engine/physics/Collider.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/Conversions.h"
#include "view/effects/ParticleRemover.h"

namespace varno {

DESCRIBE(JovEntityWrapper, Component) {
    fields("cameraAttachRoot", &JovEntityWrapper::cameraAttachRoot);
    fields("radius", &JovEntityWrapper::_radius);
    fields("height", &JovEntityWrapper::_height);
}

// The camera may ask before the first frame.
void JovEntityWrapper::OnCreated() {
    if (!cameraAttachRoot) cameraAttachRoot = Object().Child(cameraAttachName);
    _AiTarget = Object().GetBelow<TargetScript>();
    if (_AiTarget) _AiTarget->targetObject = this;
}

void JovEntityWrapper::SetEntity(JovAbstractPlayer& inMaster) {
    m_master = &inMaster;
    miID = inMaster.entityUid;
    GatherSeats();
    OnSetEntity(inMaster);
}

void JovEntityWrapper::GatherSeats() {
    _actPoints = Object().GetAllBelow<ActionPoint>();
    for (const Ref<ActionPoint>& seat : _actPoints) {
        seat->Owner = this;
        // If more than one seat steers, the last one found is kept.
        if (seat->Steers()) _steerPoint = seat;
    }
    // Before those of its riders are among them.
    if (!_actPoints.empty()) Colliders();
}

bool JovEntityWrapper::IsSeatTitan() const { return actionPointer && actionPointer->IsOfTitan(); }

// Null without a steering seat or with nobody linked to it. The team, the owner and the bot checks
// in the header rest on that and then answer for the body itself.
Ref<JovEntityWrapper> JovEntityWrapper::Steer() const { return _steerPoint ? _steerPoint->_linkEntity : nullptr; }

void JovEntityWrapper::EnableSteer(JovEntityWrapper&) {
    // The driver isn't taken from the parameter: MasterTeamID finds him through Steer. He must
    // therefore be linked to the seat before this call, or the target gets the body's own team.
    if (_AiTarget) _AiTarget->SetNewTeam(MasterTeamID());
}

void JovEntityWrapper::OnSetEntity(JovAbstractPlayer&) {
    if (_AiTarget) _AiTarget->SetNewTeam(MasterTeamID());
}

void JovEntityWrapper::EnableAITarget(bool isEnable) {
    if (_AiTarget) isEnable ? _AiTarget->EnableTarget() : _AiTarget->DisableTarget();
}

bool JovEntityWrapper::Destroy(const GameObject*, bool) {
    // A destroyed body is no target for bots until Reset makes it one again.
    EnableAITarget(false);
    return false;
}

bool JovEntityWrapper::IsVehicle() const { return m_master && m_master->IsVehicle(); }
bool JovEntityWrapper::IsSynced(SyncEntityState state) const { return !m_master || m_master->syncState() == state; }
// Without a master isLocal() is true, so the master has to be tested separately here and in the
// next method.
bool JovEntityWrapper::IsAIController() const { return m_master && m_master->IsRemotePlayer() && isLocal(); }
bool JovEntityWrapper::IsNeedSaveSnapshot() const { return m_master && !m_master->isSleep() && isLocal(); }

Vec3 JovEntityWrapper::muzzleOffset() const { return m_master ? m_master->entityData().muzzleOffset() : Vec3(0); }

const std::vector<Ref<Collider>>& JovEntityWrapper::Colliders() {
    // Searched once and then kept, so colliders that come below the object later are not in the
    // list. Only an empty result is searched for again. GatherSeats calls this early for that
    // reason.
    if (_colliders.empty()) _colliders = Object().GetAllBelow<Collider>();
    return _colliders;
}

void JovEntityWrapper::OnTriggerBegin(Collider& other) {
    // Only the side that moves this body reports the contact, so that it isn't reported by each
    // client that sees it.
    if (isLocal()) HitOnOwnerOf(other);
}

void JovEntityWrapper::HitOnOwnerOf(Collider& other) {
    if (!JovPlayerManager::HasInstance()) return;
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(Ref<Collider>(&other));
    if (player && player->entityWrapper()) HitOnEntities(*player->entityWrapper());
}

void JovEntityWrapper::PlayHitEffect(Vec3 offset, float distance) {
    if (!m_master || !Object().ActiveInTree()) return;
    const auto blood = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_HITBLOOD);
    if (!blood) return;
    // The offset is added as it is, so it runs along the axes of the world and does not turn with
    // the body.
    GameObject& effect = ObjectPool::Instantiate(*blood, Object().Position() + offset, Quat(1, 0, 0, 0));
    effect.SetLocalScale(Vec3(JovUtility::Distance2Scale(distance)));
    // An effect that comes from the pool may still have its remover from an earlier use, and
    // should not get a second.
    effect.GetOrAdd<ParticleRemover>();
}

} // namespace varno
