/*
 * Looks through the weapons that the active titan can carry, and gives the first one that the
 * player lacks and that fits the first slot. It is put into that slot, and a trigger tells the
 * client.
 */
#include "practice/match/arena/FirstWeapon.h"

#include "practice/Account.h"

#include "data/StaticDataManager.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

bool OwnsTitanWeapon(const PilotPM& owned, int32_t rid) {
    for (const auto& [uid, weapon] : owned.titanFirearms) {
        if (weapon->rid == rid) return true;
    }
    return false;
}

} // namespace

void GiveWeaponForSecondMatch(Account& account) {
    const StaticDataManager& data = StaticDataManager::instance();
    PilotPM& owned = *account.pilot;
    const Shared<PilotTitanPM> titan = owned.titans.Get(owned.activeTitan);
    // The count must still be 0, so this has to run before the match just played is added to it.
    if (!titan || account.player->titanStat->fightcount() > 0) return;
    for (const int32_t rid : Each(data.GetTFTitan(titan->rid)->CanEquipFirearms())) {
        const int32_t slotType = data.TryGetTFTitanFirearm(rid)->FirearmSlotType();
        // Weapons for the second slot are left out, because the new one goes into the first. If
        // none remains, nothing is given and the trigger is not set.
        if (OwnsTitanWeapon(owned, rid) || slotType == data.getTFxTitanConfig()->TitanFirearmSlotTypeSlot2()) continue;
        const int32_t uid = account.NewUid();
        owned.titanFirearms.Add(uid, MakeShared<PilotTitanFirearmPM>(uid, rid, 1));
        account.pilot.Tell();
        titan->firearmSlot1 = uid;
        owned.newPlayer2thTitanFightTrigger = true;
        return account.pilot.Tell(owned.newPlayer2thTitanFightTrigger);
    }
}

} // namespace practice
