/*
 * Answers whether a player can be shown at all and whether the host has him in his area.
 */
#include "hud/map/marks/Sighting.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

Ref<JovAbstractPlayer> Sighting::Embodied(int32_t uid) {
    const Ref<JovPlayerHandle> handle = JovPlayerManager::instance().GetPlayer(uid);
    // The checks run from the handle inwards, as each one needs the one before it; callers must
    // expect null.
    return handle && handle->isValid() && handle->playerEntity()->cachedTrans() ? handle->playerEntity() : nullptr;
}

bool Sighting::IsNear(int32_t uid) { return std::ranges::count(*Models().FightScenePM()->aoi, uid) > 0; }

} // namespace varno
