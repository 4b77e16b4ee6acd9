/*
 * Answers questions about one entity by passing them on to it, and gives null, 0 or false once the
 * entity is no longer there. Code that holds a handle can therefore ask without checking isValid
 * first.
 */
#include "battle/player/JovPlayerHandle.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"

namespace varno {

JovPlayerHandle::JovPlayerHandle(JovAbstractPlayer& player, bool isHost, bool isHostTeam)
    : isHost(isHost), IsHostTeamReal(isHostTeam), m_playerEnt(&player), m_isHostTeam(isHostTeam) {
    player.Owner = this;
}

Ref<JovAbstractActivity> JovPlayerHandle::entityActivity() const {
    return m_playerEnt ? &m_playerEnt->entityActivity() : nullptr;
}

Ref<JovEntityWrapper> JovPlayerHandle::entityWrapper() const {
    return m_playerEnt ? m_playerEnt->playerController() : nullptr;
}

int32_t JovPlayerHandle::uid() const { return m_playerEnt ? m_playerEnt->entityUid : 0; }
// A body with a steer answers with its master's uid; without a body or steer the entity answers
// for itself.
int32_t JovPlayerHandle::ownerUId() const {
    const Ref<JovEntityWrapper> body = entityWrapper();
    return body && body->Steer() ? body->Steer()->MasterID() : uid();
}
bool JovPlayerHandle::isLocal() const { return m_playerEnt && m_playerEnt->syncState() == e_Local_Entity; }
bool JovPlayerHandle::isVehicle() const { return m_playerEnt && m_playerEnt->IsVehicle(); }

} // namespace varno
