/*
 * Passes each event with its equipment data to ProcessLootEvent, then acts on two ids itself: 3
 * recycles the entity's uid, 4 removes the entity.
 */
#include "battle/item/loot/JovEquipmentBase.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

bool JovEquipmentBase::ProcessEvent(JovClientEvent& e) {
    constexpr int32_t recycle = 3, remove = 4;
    ProcessLootEvent(e, e.Get<JovEquipmentDataBase*>("equipmentdata"));
    if (e.eventID == recycle) ItemDataManager::instance().RecycleUid(this);
    // Remove destroys the model, so it comes after the shared handling.
    if (e.eventID == remove) Remove();
    return true;
}

} // namespace varno
