/*
 * Turns the two uids of a holder's slots into weapon objects, made from the player's firearm
 * records for titans or for the pilot, by the holder's kind. Each call makes them anew, so a
 * weapon taken from a slot earlier does not follow later changes of its record.
 */
#include "economy/loadout/items/TFBasePilot.h"

#include "economy/levelup/OwnedItem.h"
#include "economy/loadout/LoadoutNotice.h"
#include "economy/loadout/LoadoutTexts.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

namespace {

template<class Record>
void FillSlot(Shared<TFWeapone>& slot, int32_t uid, const Elements<Record>& owned, TFItemSuper::ItemType kind) {
    if (uid <= 0) slot = nullptr;
    const Shared<Record> record = owned.Get(uid);
    // A positive uid without a record leaves the old weapon in the slot, as does a weapon whose
    // title is still 0 below.
    if (!record) return;
    const Shared<TFWeapone> weapon = MakeShared<TFWeapone>(kind);
    weapon->SetUniqueID(uid);
    weapon->Adapt(*record, false);
    const bool isDescribed = weapon->title != 0;
    if (!isDescribed) return;
    const bool isFromTitansTable =
        kind == TFItemSuper::ItemType::PilotWeapone && OwnedItem::IsTitanFirearms(weapon->rid);
    // Has to come before the slot is overwritten, as it compares with the old weapon. Filling an
    // empty slot, or taking another uid of the same rid, gives no notice.
    if (slot && slot->rid != weapon->rid && !isFromTitansTable) NotifyOfItem(LoadoutTexts::weaponChanged, *weapon);
    slot = weapon;
}

} // namespace

void TFBasePilot::SetFireams(int32_t firearmSlot1, int32_t firearmSlot2) {
    const Shared<PilotPM> pilot = Models().PilotPM();
    for (const auto& [slot, uid] : {std::pair{&weapone1, firearmSlot1}, {&weapone2, firearmSlot2}}) {
        if (itemType == ItemType::Titan)
            FillSlot(*slot, uid, pilot->titanFirearms, ItemType::TitanWeapone);
        else
            FillSlot(*slot, uid, pilot->pilotFirearms, ItemType::PilotWeapone);
    }
}

} // namespace varno
