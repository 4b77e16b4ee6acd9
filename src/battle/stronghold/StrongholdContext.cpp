/*
 * Ties a capture point to a beacon from the object pool and remembers who holds it. The
 * constructor catches up with the server's record if there is one already; afterwards SetState
 * takes each new owner, passes it to the materials and reports whether anything changed. Release
 * has to be called before the context is dropped, or the beacon never returns to the pool.
 */
#include "battle/stronghold/StrongholdContext.h"

#include "core/objects/Inventory.h"
#include "core/objects/MonoExtension.h"
#include "core/pool/ObjectPool.h"
#include "game/utility/Fighters.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/effects/JovTeamMaterialSwitch.h"
#include "view/scene/FunctionalPoint.h"

namespace varno {

// If the host is in team 1, then 1 gives Host, 0 gives Enemy and -1 gives Both.
ECampType AdaptCampType(int32_t teamIndex) {
    if (teamIndex < 0) return ECampType::Both;
    const bool isOurs = teamIndex == JovUtility::GetPlayerTeamIndex(JovUtility::GetHostPlayerId());
    return isOurs ? ECampType::Host : ECampType::Enemy;
}

StrongholdContext::StrongholdContext(const GameObject& beacon, const FunctionalPoint& point)
    : m_radius(point.mfRadius), m_location(point.Object().Position()),
      m_model(&ObjectPool::Instantiate(beacon, m_location, point.Object().Rotation())),
      m_materialSwitch(m_model->Get<JovTeamMaterialSwitch>()), m_stateInventory(m_model->Get<GameObjectInventory>()) {
    const Shared<StrongHoldPM> record = Models().TitanScenePM()->strongHolds.Get(point.miUid);
    // Without a record it stays neutral and the first SetState is still to come, so the first
    // status that arrives counts as a change.
    if (!record) return;
    SetState(static_cast<EStrongholdState>(record->status));
    SetLightColor(AdaptCampType(record->status));

    constexpr float begun = 0.001f;
    if (record->currentTeamAProgress > begun) SetProgress(E_ST_TEAM_A, record->currentTeamAProgress);
    // There is room for one capture only, so if both teams have begun, B's replaces A's.
    if (record->currentTeamBProgress > begun) SetProgress(E_ST_TEAM_B, record->currentTeamBProgress);
}

void StrongholdContext::Release() {
    // The exchange empties the member first, so a second call does nothing.
    if (const Ref<GameObject> model = std::exchange(m_model, nullptr)) ObjectPool::Destroy(*model);
}

bool StrongholdContext::IsNear(Vec3 position) const {
    // Height is projected out before the length is taken. Someone exactly on the edge is outside.
    return glm::length(ProjectOnPlane(position - m_location, Up)) < m_radius;
}

bool StrongholdContext::SetState(EStrongholdState to) {
    // The exchange stands on the left so that it runs in each call. The first call goes through
    // even if it says neutral, the initial value; otherwise the materials would not be set for a
    // point that nobody holds.
    if (!std::exchange(m_firstSetState, false) && to == m_state) return false;
    m_state = to;
    if (m_materialSwitch) m_materialSwitch->SetState(to);
    return true;
}

void StrongholdContext::SetLightColor(ECampType camp) const {
    // The objects in the inventory must lie in the order of ECampType, since the index is compared
    // with the camp. Without an inventory the loop does not run.
    for (int32_t light = 0; m_stateInventory && light < m_stateInventory->Count(); ++light) {
        SetActiveSafely(m_stateInventory->Get(light), light == static_cast<int32_t>(camp));
    }
}

void StrongholdContext::SetProgress(int32_t teamIndex, float progress) {
    m_teamIndex = teamIndex;
    m_progress = progress;
}

} // namespace varno
