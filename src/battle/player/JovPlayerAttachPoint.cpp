/*
 * Fills the map from attach point to the agent's bone entry once, at construction, by way of the
 * agent's art row.
 */
#include "battle/player/JovPlayerAttachPoint.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"

#include "economy_generated.h"

namespace varno {

JovPlayerAttachPoint::JovPlayerAttachPoint(JovAbstractPlayer& owner) : JovAbstractAttachPoint(owner) {
    const Row art = StaticDataManager::instance().getAgent(owner.entityRid)->Art();
    const Row points = art->AttachPoint();
    // An art row without attach points leaves the map as the base class made it.
    if (!points) return;
    m_attachMap = {{E_LEFTHAND, points->LHand()},  {E_RIGHTHAND, points->RHand()},  {E_LEFTBACK, points->LBack()},
                   {E_RIGHTBACK, points->RBack()}, {E_LEFTWAIST, points->LWaist()}, {E_RIGHTWAIST, points->RWaist()}};
}

} // namespace varno
