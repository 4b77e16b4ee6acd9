#pragma once

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "game/utility/Fighters.h"

namespace varno {

// Whose weapon and skill the screen shows: the host's titan while it is active, else he himself.
inline Ref<JovAbstractPlayer> HostFighter() {
    const int32_t host = JovUtility::GetHostPlayerId();
    const Ref<JovAbstractPlayer> titan = JovUtility::GetPlayerControlEntity(host);
    return titan ? titan : JovEntityManager::instance().GetEntity(host);
}

} // namespace varno
