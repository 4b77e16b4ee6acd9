/*
 * Works out, when an entry of the nearby list is made, what the thing would be worth to the
 * player. The constructor compares it with his firearms and his worn equipment and stores the
 * results, which do not follow later changes; a new entry has to be made for that.
 */
#include "hud/backpack/nearby/PickItemInfo.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovAmmoData.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "game/commands/JovCommoncmd.h"
#include "hud/backpack/Belongings.h"
#include "protocol/AdaptUtility.h"

namespace varno {

namespace {

bool IsOfUseTo(int32_t slot, int32_t rid) {
    const Ref<JovBaseHotWeapon> firearm = Belongings::FirearmIn(slot);
    if (!firearm) return false;
    const ItemDataManager& items = ItemDataManager::instance();
    // Ammunition is settled here by its type alone; only other things go on to the test for
    // accessories.
    if (const auto* ammunition = items.GetData<JovAmmoData>(rid))
        return ammunition->meAmmoType == firearm->WeaponData()->meAmmo1Type;
    const auto* accessory = items.GetData<JovWeaponComponentData>(rid);
    // An accessory is of use even if another one holds its place, but not if the firearm already
    // has this very rid.
    return accessory && Belongings::Fits(*accessory, slot) && !firearm->HasWeaponComponent(rid);
}

int32_t CountAccessories(const JovBaseHotWeapon& firearm) {
    int32_t count = 0;
    for (int32_t i = 0; i < static_cast<int32_t>(EWeaponComponentSlotType::Count); ++i) {
        const auto place = AdaptUtility::AdaptWeaponComponentSlotType(EWeaponComponentSlotType(i));
        if (firearm.GetWeaponComponent(place)) ++count;
    }
    return count;
}

bool HasTwoFirearms() {
    return Belongings::FirearmIn(Belongings::firstFirearmSlot) && Belongings::FirearmIn(Belongings::secondFirearmSlot);
}

} // namespace

PickItemInfo::PickItemInfo(const ItemInReach& item) : ItemInReach(item) {
    const ItemDataManager& items = ItemDataManager::instance();
    const bool isFirearm = items.GetItemTypeFromRid(rid) == ItemDataManager::E_WEAPON;
    // A firearm is a gain while at least one of the two slots is without one. For other things it
    // is enough that a single piece could be picked up.
    isGain = isFirearm ? !HasTwoFirearms() : JovCommoncmd::GetPickupableCount(rid, 1) > 0;
    needHighlight = IsOfUseTo(Belongings::firstFirearmSlot, rid) || IsOfUseTo(Belongings::secondFirearmSlot, rid);
    // Without a firearm entity for this uid, componentCount stays 0.
    if (const Ref<JovBaseHotWeapon> firearm = items.GetItemEntity<JovBaseHotWeapon>(uid))
        componentCount = CountAccessories(*firearm);

    const auto* equipment = items.GetData<JovEquipmentDataBase>(rid);
    if (!equipment) return;
    // WornRid gives 0 for an empty place. Then no data are expected, and curNameStr and grade keep
    // their defaults.
    if (const auto* worn = items.GetData<JovEquipmentDataBase>(Belongings::WornRid(equipment->meEquipmentType))) {
        curNameStr = worn->msName;
        grade = equipment->miLv - worn->miLv;
    }
    // Overrules the value from above for equipment. Level 3 against a worn level 2 gives grade 1
    // and is a gain; 2 against 2 gives 0 and is not. The empty name stands for nothing worn.
    isGain = curNameStr.empty() || grade > 0;
}

} // namespace varno
