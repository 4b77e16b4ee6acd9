/*
 * Finds the inventory of an entity's model once, on construction, and looks places up in it
 * afterwards.
 */
#include "battle/entity/JovAbstractAttachPoint.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/objects/Inventory.h"

namespace varno {

namespace {

// A vehicle's root is its model; a person's model comes from the handler of his figure, which must
// therefore exist before the attach points are made.
Ref<GameObject> ModelWithAttachPoints(const JovAbstractPlayer& owner) {
    if (owner.IsVehicle()) return owner.cachedTrans();
    return owner.entityHandler() ? owner.entityHandler()->ActorModel() : nullptr;
}

} // namespace

JovAbstractAttachPoint::JovAbstractAttachPoint(JovAbstractPlayer& owner) : m_master(owner) {
    if (const Ref<GameObject> model = ModelWithAttachPoints(owner)) m_inventory = model->Get<GameObjectInventory>();
}

Ref<GameObject> JovAbstractAttachPoint::GetAttachPoint(int32_t index) const {
    if (!m_inventory) return {};
    const int32_t* mapped = m_attachMap.Find(index);
    return m_inventory->Get(mapped ? *mapped : index);
}

} // namespace varno
