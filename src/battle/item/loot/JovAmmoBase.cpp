#include "battle/item/loot/JovAmmoBase.h"

#include "battle/item/data/JovAmmoData.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

void JovAmmoBase::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    mAmmoData = &dynamic_cast<JovAmmoData&>(itemData);
    LootEntity::Spawn(uid, itemData, pos);
}

bool JovAmmoBase::ProcessEvent(JovClientEvent& e) {
    ProcessStackEvent(e, e.Get<JovAmmoData*>("ammodata"));
    return true;
}

} // namespace varno
