/*
 * Goes once through the ids in aoi and keeps the best candidate so far, by distance or by angle as
 * the caller asks. Both limits hold either way, so the flag decides only the ranking.
 */
#include "view/spare/SearchTargetMode.h"

#include "battle/actor/JovCollider.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

Ref<GameObject> SearchTargetMode::Search(bool byAngle) const {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return {};
    Ref<GameObject> best;
    float least = byAngle ? validAngle : validDist;
    for (const int32_t uid : *Models().FightScenePM()->aoi) {
        const Ref<JovAbstractPlayer> other = JovEntityManager::instance().GetEntity(uid);
        if (!other || other == host || !other->Colliders()[0]) continue;
        const Vec3 offset = other->cachedTrans()->Position() - host->cachedTrans()->Position();
        const float distance = glm::length(offset), angle = Angle(offset, host->cachedTrans()->Forward());
        // By angle, somebody at distance 9 and angle 5 beats somebody at 2 and 20; by distance the
        // second wins. Equals keep the first found.
        if (distance >= validDist || angle >= validAngle || (byAngle ? angle : distance) >= least) continue;
        least = byAngle ? angle : distance;
        best = &other->Colliders()[0]->Object();
    }
    return best;
}

} // namespace varno
