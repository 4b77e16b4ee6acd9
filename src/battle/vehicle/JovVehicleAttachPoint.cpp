/*
 * Fills a titan's attach map once, at construction, from the attach points of its data row: left
 * and right of hand, back and waist.
 */
#include "battle/vehicle/JovVehicleAttachPoint.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"

#include "titan_generated.h"

namespace varno {

JovVehicleAttachPoint::JovVehicleAttachPoint(JovAbstractPlayer& owner) : JovAbstractAttachPoint(owner) {
    const Row places = Row(StaticDataManager::instance().TryGetTFTitan(owner.entityRid)->Res())->AttachPoint();
    // A row without attach points leaves the map as the base class made it.
    if (!places) return;
    m_attachMap[E_LEFTHAND] = places->LHand();
    m_attachMap[E_RIGHTHAND] = places->RHand();
    m_attachMap[E_LEFTBACK] = places->LBack();
    m_attachMap[E_RIGHTBACK] = places->RBack();
    m_attachMap[E_LEFTWAIST] = places->LWaist();
    m_attachMap[E_RIGHTWAIST] = places->RWaist();
}

} // namespace varno
