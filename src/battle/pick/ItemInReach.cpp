/*
 * Lists what the collector found as single items and sends the commands to take them. ForEach
 * opens parcels, so that a visitor sees their contents in the same form as loose items, and
 * packageUid later tells PickUp and Mount which kind of request to send.
 */
#include "battle/pick/ItemInReach.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "battle/pick/JovColliderCollector.h"
#include "engine/object/GameObject.h"
#include "game/commands/JovCommoncmd.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

void ItemInReach::ForEach(const JovColliderCollector& collector, const std::function<void(const ItemInReach&)>& visit) {
    // By index, since a visit may lead to a new scan.
    for (size_t i = 0; i < collector.itemList.size(); ++i) {
        // A copy of the reference, so that the rest of the pass still means this wrapper when a
        // visit has refilled the list.
        const Ref<ItemSpawnWrapper> wrapper = collector.itemList[i];
        // Somebody may have taken it since the scan.
        if (!wrapper || !wrapper->GetEntity() || !wrapper->Object().ActiveInTree()) continue;
        const ItemEntity& item = *wrapper->GetEntity();
        if (ItemDataManager::instance().GetItemTypeFromRid(item.Rid()) != ItemDataManager::E_PACKAGE) {
            visit({wrapper->uid, item.Rid(), item.miCount});
        } else if (const Shared<SpawnParcelPM> parcel = Models().FightScenePM()->spawnParcels.Get(wrapper->uid)) {
            // Here uid names the content and packageUid the parcel. A parcel that the model
            // doesn't know is passed over.
            for (const auto& [uid, content] : parcel->items) visit({uid, content->rid, content->count, wrapper->uid});
        }
    }
}

void ItemInReach::PickUp(JovAbstractPlayer& player, int32_t weaponSlot) const {
    if (packageUid < 1)
        JovCommoncmd::SendPickUpItem(player, uid, weaponSlot);
    else
        JovCommoncmd::SendPickUpParcel(player, packageUid, uid, rid, weaponSlot, count);
}

void ItemInReach::Mount(JovAbstractPlayer& player, int32_t weaponSlot, fb::FirearmsAccessoriesType type) const {
    const bool loose = packageUid < 1;
    // The uid goes into one of two fields and the other is 0: a loose item 7 is sent as 7, 0, 0,
    // and item 7 in parcel 40 as 0, 40, 7.
    JovCommoncmd::SendEquipWeaponComponent(player, 0, loose ? uid : 0, packageUid, loose ? 0 : uid, weaponSlot,
                                           static_cast<int32_t>(type));
}

} // namespace varno
