/*
 * Reads and writes the pose of an entity's body, and passes its shots on to the targeting. No
 * position or rotation is stored here: both live in the body's root, reached through the master.
 * The setters do nothing until the entity has spawned, and the dead do not shoot.
 */
#include "battle/entity/JovAbstractActivity.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "game/clock/JovFrameSync.h"
#include "protocol/Snapshot.h"

namespace varno {

const Ref<JovEntityWrapper>& JovAbstractActivity::entityWrapper() const { return m_master.playerController(); }

Vec3 JovAbstractActivity::entityPosition() const {
    return m_master.cachedTrans() ? m_master.cachedTrans()->Position() : Vec3(0);
}

Quat JovAbstractActivity::entityRotation() const {
    return m_master.cachedTrans() ? m_master.cachedTrans()->Rotation() : Quat(1, 0, 0, 0);
}

void JovAbstractActivity::SetEntityPosition(Vec3 pos) {
    if (m_master.gameState == E_PLAYER_GS_NOT_SPAWNED) return;
    // Root and wrapper are both given the place, and either may be missing without the other.
    if (m_master.cachedTrans()) m_master.cachedTrans()->SetPosition(pos);
    if (entityWrapper()) entityWrapper()->SetFootPosition(pos);
}

void JovAbstractActivity::SetEntityRotation(Quat rot) {
    if (m_master.gameState == E_PLAYER_GS_NOT_SPAWNED) return;
    if (m_master.cachedTrans()) m_master.cachedTrans()->SetRotation(rot);
}

void JovAbstractActivity::Shoot(Vec3 shootdir) {
    if (m_master.playerState() == E_PLAYER_ST_DEAD) return;
    // Stored before the targeting runs, so that shootDir() already answers for this shot.
    m_shootDir = shootdir;
    m_master.entityTargeting().UpdateTargets();
}

void JovAbstractActivity::Shoot(const JovShootRay& ray) {
    if (m_master.playerState() != E_PLAYER_ST_DEAD) m_master.entityTargeting().UpdateTargets(ray);
}

const JovSnapShotData* JovAbstractActivity::GetRecvSnapshot() const {
    return JovFrameSync::HasInstance() ? JovFrameSync::instance().GetLatestSnapshot(m_master.entityUid) : nullptr;
}

void JovAbstractActivity::ApplySpeedRate() {
    // VelMod counts in thousandths: 1500 becomes a rate of 1.5. Without a snapshot the sheet keeps
    // the rate it had.
    if (const JovSnapShotData* snapshot = GetRecvSnapshot())
        m_master.entityData().SpeedRate = snapshot->VelMod * 0.001f;
}

} // namespace varno
