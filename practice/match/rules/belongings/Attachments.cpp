/*
 * Handles the two commands that put an attachment on a firearm and take one off. A new one comes
 * from the world or from the backpack, and is removed there before Mount puts it on, so that it
 * never exists twice. What comes off goes into the backpack or, if the client wishes so, to the
 * ground.
 */
#include "practice/match/Commands.h"
#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/fighting/Firearm.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

namespace {

void Attach(Match& match, Fighter& owner, const fb::CMD_EQUIP_ACCESSORIES_Data& command) {
    WeaponPM* weapon = owner.WeaponIn(static_cast<int32_t>(command.WeaponSlot()));
    // An empty slot gives a null weapon, which yields no firearm, so this one test covers both
    // cases.
    const std::optional<Firearm> firearm = Firearm::Of(weapon);
    if (!firearm || !owner.CanAct()) return;

    // A client may name the rid of what lies in the world as well.
    const int32_t parcel = command.SceneParcelUId();
    // With a parcel the uid is that of a thing inside it, without one that of a thing lying
    // openly. If both are 0 the attachment comes from the backpack.
    const Loot::Source source{parcel ? command.ParcelItemUId() : command.SceneSpawnItemUId(), parcel};
    Loot& loot = match.The<Loot>();
    // For a thing in the world the rid is read from the thing itself, not from the command.
    // FindFor also checks that he can reach it.
    const int32_t rid = source.uid ? loot.FindFor(owner, source).value_or(Goods{}).rid : command.BackpackItemRId();
    if (!firearm->Takes(rid)) return;
    if (source.uid) {
        // Only one is taken, the rest of the pile stays where it is.
        loot.Take(source, 1);
    } else if (Unpack(match, owner, rid, 1) == 0) {
        return;
    }
    const int32_t type = StaticDataManager::instance().GetFirearmsAccessories(rid)->AccessoriesType();
    // Mount answers 0 when nothing was there before. An old attachment that finds no room in the
    // backpack falls to the ground.
    if (const int32_t old = Mount(match, owner, *weapon, type, rid)) Pack(match, owner, {old});
}

void Detach(Match& match, Fighter& owner, const fb::CMD_UNEQUIP_ACCESSORIES_Data& command) {
    WeaponPM* weapon = owner.WeaponIn(static_cast<int32_t>(command.WeaponSlot()));
    const auto type = static_cast<int32_t>(command.FirearmsSlot());
    // Mount would add a slot of any type it is given, so a type that the weapon does not have must
    // stop here.
    if (!Firearm::Of(weapon) || !owner.CanAct() || !weapon->slots.Contains(type)) return;
    const int32_t rid = Mount(match, owner, *weapon, type, 0);
    // The slot exists but was already empty.
    if (rid == 0) return;
    command.IsIntoBackpack() ? Pack(match, owner, {rid}) : match.The<Loot>().LayBeside(owner, {rid});
}

} // namespace

void RuleAttachments(Match& match) {
    OnCommand(match, fb::CMDType::EQUIPMENT_ACCESSORIES, Attach);
    OnCommand(match, fb::CMDType::UNEQUIPMENT_ACCESSORIES, Detach);
}

} // namespace practice
