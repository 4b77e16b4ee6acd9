/*
 * Answers questions about the local player's weapons, equipment and surroundings, and puts things
 * into the order in which lists show them. Each answer about him starts from a fresh lookup of his
 * entity or of his record and falls back to null, false or 0 when that is missing. Weapons as
 * objects come from the entity, while RecordOf and WornRid read the server's record.
 */
#include "hud/backpack/Belongings.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovSupplyData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/pick/JovColliderCollector.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "engine/object/GameObject.h"
#include "game/utility/Fighters.h"
#include "hud/status/Ammunition.h"
#include "protocol/models/RemoteFightPlayerPM.h"

#include <algorithm>

namespace varno {

// The collector sits on the player's transform, so both he and the transform must be there before
// it is asked for.
Ref<JovColliderCollector> Belongings::Collector() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    return host && host->cachedTrans() ? host->cachedTrans()->Get<JovColliderCollector>() : nullptr;
}

Ref<JovBaseCombatWeapon> Belongings::WeaponIn(int32_t slot) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    return host ? host->WeaponModule().GetWeapon(slot) : nullptr;
}

Ref<JovBaseHotWeapon> Belongings::FirearmIn(int32_t slot) {
    return varno::FirearmIn(JovUtility::GetHostEntity(), slot);
}

Shared<WeaponPM> Belongings::RecordOf(int32_t slot) {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    return host ? host->weaponSlot.Get(slot) : nullptr;
}

bool Belongings::Fits(const JovWeaponComponentData& accessory, int32_t slot) {
    const Ref<JovBaseHotWeapon> firearm = FirearmIn(slot);
    // True only if there is a firearm in the slot, so after a true answer a caller may use
    // FirearmIn(slot) at once.
    return firearm && firearm->WeaponData()->Takes(accessory);
}

int32_t Belongings::WornRid(fb::EquipmentType place) {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    const Shared<EquipmentPM> worn = host ? host->equipmentSlot.Get(static_cast<int32_t>(place)) : nullptr;
    return worn ? worn->rid : 0;
}

const std::string& Belongings::NameOf(int32_t rid) {
    // Static, because the function returns a reference that must outlive the call.
    static const std::string none;
    const ItemDataManager::ItemDataCtx* item = ItemDataManager::instance().GetItem(rid);
    return item ? item->msName : none;
}

bool Belongings::ListedBefore(int32_t rid, int32_t otherRid) {
    const ItemDataManager& items = ItemDataManager::instance();
    const int32_t weight = ItemDataManager::GetItemTypeWeight(items.GetItemTypeFromRid(rid));
    const int32_t otherWeight = ItemDataManager::GetItemTypeWeight(items.GetItemTypeFromRid(otherRid));
    // A lower weight comes first. With equal weights rid 7 comes before rid 5, and equal rids give
    // false both ways, as a sort requires.
    return weight != otherWeight ? weight < otherWeight : rid > otherRid;
}

std::vector<ItemInReach> Belongings::ListInReach(const JovColliderCollector& collector) {
    std::vector<ItemInReach> list;
    ItemInReach::ForEach(collector, [&list](const ItemInReach& item) {
        const JovSupplyData* supply = ItemDataManager::instance().GetData<JovSupplyData>(item.rid);
        // A thing inside a package is offered while its count is above 0. A loose one is offered
        // whatever its count, unless it is a supply with mbAutoUse set.
        const bool offered = item.packageUid > 0 ? item.count > 0 : !supply || !supply->mbAutoUse;
        if (offered) list.push_back(item);
    });
    // Equal things must not change places under the finger.
    std::ranges::sort(list, [](const ItemInReach& a, const ItemInReach& b) {
        // std::ranges::sort promises no order among equals, so the uid settles a shared rid: uid 3
        // stays ahead of uid 8 at every refresh.
        return a.rid != b.rid ? ListedBefore(a.rid, b.rid) : a.uid < b.uid;
    });
    return list;
}

} // namespace varno
