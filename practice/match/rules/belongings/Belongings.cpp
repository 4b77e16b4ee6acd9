/*
 * Moves things into and out of a fighter's weapon slots, armour slots and backpack, and tells the
 * clients after each step. Give chooses the place by the kind of thing and lays down what it
 * replaces; the Take functions clear a place and leave it to the caller what happens to the goods.
 * A firearm loses its attachments through Mount before it leaves the slot, and its rounds are
 * remembered in Loot by its uid. Changes of armour end in UpdateGait, since armour alters speed
 * and noise.
 */
#include "practice/match/rules/belongings/Belongings.h"

#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Firearm.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

// Stays in the weapon's slots where nothing is mounted. Callers of Mount see 0 instead.
constexpr int32_t noAttachment = -1;

int32_t SlotForFirearm(const Fighter& fighter, int32_t wished) {
    const auto isForFirearms = [](int32_t slot) { return std::ranges::count(firearmSlots, slot) > 0; };
    // A wish for any other slot, such as the default 0, is ignored.
    if (isForFirearms(wished)) return wished;
    for (const int32_t slot : firearmSlots) {
        if (!fighter.WeaponIn(slot)) return slot;
    }
    // Both slots of firearms may be full while he holds a grenade or nothing; then the first of
    // them is exchanged.
    return isForFirearms(fighter.record->activeWeaponSlot) ? fighter.record->activeWeaponSlot : firearmSlots[0];
}

// The attachments that were on it.
std::vector<Goods> Strip(Match& match, Fighter& fighter, WeaponPM& weapon) {
    std::vector<Goods> attachments;
    for (const auto& [type, mounted] : weapon.slots) {
        // An empty slot answers 0 and adds nothing. Mount keeps the entry itself and only changes
        // its rid.
        if (const int32_t rid = Mount(match, fighter, weapon, type, 0)) attachments.push_back({rid});
    }
    return attachments;
}

// It is still in its slot afterwards.
Goods PutDown(Match& match, Fighter& fighter, WeaponPM& weapon) {
    // The attachments come off before the rounds are noted below, because a smaller magazine may
    // push some rounds into the backpack.
    for (const Goods& attachment : Strip(match, fighter, weapon)) Pack(match, fighter, attachment);
    if (&weapon == fighter.WeaponInHand()) fighter.reloading.Stop();
    // Whoever picks this firearm up later finds its rounds under the same uid.
    match.The<Loot>().magazines[weapon.uid] = weapon.rest_ammo;
    return {weapon.rid, 1, weapon.uid};
}

void GiveFirearm(Match& match, Fighter& fighter, Goods goods, const Firearm& firearm, int32_t slot) {
    WeaponPM& weapon = *fighter.record->weaponSlot.Get(slot);
    // The slot is never empty in between, or the client would reach for the other one.
    const std::optional<Goods> old = weapon.rid > 0 ? std::optional(PutDown(match, fighter, weapon)) : std::nullopt;
    Loot& loot = match.The<Loot>();
    // A firearm that was used before keeps its uid, and with it the record of its rounds. A new
    // one has uid 0 and gets a fresh one.
    weapon.uid = goods.uid ? goods.uid : match.NewUid();
    weapon.rid = goods.rid;
    weapon.ammoPerMag = firearm.magazine;
    weapon.reloadTime = firearm.reloadSeconds;
    weapon.timeBetweenShots = firearm.secondsBetweenShots;
    weapon.rest_ammo = 0; // or the client takes it for new what was in the old one
    match.news.OfPlayer(fighter.Uid(), weapon.rid);
    const int32_t* rounds = loot.magazines.Find(weapon.uid);
    // Without a record it is new and comes with a full magazine.
    weapon.rest_ammo = rounds ? *rounds : firearm.magazine;
    match.news.OfPlayer(fighter.Uid());

    // The old one is laid down only now, when the slot already holds the new one.
    if (old) loot.LayBeside(fighter, *old);
    // He takes it in his hand only if that was empty; otherwise he goes on holding what he has.
    if (!fighter.WeaponInHand()) Hold(match, fighter, slot);
}

void Wear(Match& match, Fighter& fighter, int32_t slot, int32_t rid) {
    // Add makes the entry on the first use and leaves it alone later. A rid of 0 means that he
    // wears nothing there.
    fighter.record->equipmentSlot.Add(slot, MakeShared<EquipmentPM>(slot));
    fighter.record->equipmentSlot.Get(slot)->rid = rid;
    match.news.OfPlayer(fighter.Uid());
    UpdateGait(match, fighter);
}

} // namespace

bool IsCarriedOutside(int32_t rid) { return Firearm::Of(rid) || StaticDataManager::instance().GetEquipment(rid); }

void Give(Match& match, Fighter& fighter, Goods goods, int32_t wishedSlot) {
    if (const std::optional<Firearm> firearm = Firearm::Of(goods.rid)) {
        GiveFirearm(match, fighter, goods, *firearm, SlotForFirearm(fighter, wishedSlot));
    } else if (const Row armour = StaticDataManager::instance().GetEquipment(goods.rid)) {
        // Taken off first, since Wear would overwrite its rid and the old piece would be lost.
        const std::optional<Goods> old = TakeArmour(match, fighter, armour->EquipmentSlotType());
        Wear(match, fighter, armour->EquipmentSlotType(), goods.rid);
        if (old) match.The<Loot>().LayBeside(fighter, *old);
    } else if (StaticDataManager::instance().GetGrenade(goods.rid) && !fighter.WeaponIn(grenadeSlot)) {
        FillGrenadeSlot(match, fighter, goods.rid);
        // Of three grenades one fills the slot and two go into the backpack. With a single one
        // this packs 0, which does nothing.
        Pack(match, fighter, {goods.rid, goods.count - 1});
    } else {
        Pack(match, fighter, goods);
    }
}

void GiveWithAmmunition(Match& match, Fighter& fighter, int32_t rid, int32_t count) {
    Give(match, fighter, {rid, count});
    const std::optional<Firearm> firearm = Firearm::Of(rid);
    // Two boxes come with it, besides the full magazine. A firearm without known bullets gets
    // none.
    if (firearm && firearm->bulletRid) Pack(match, fighter, firearm->Boxes(2));
}

std::optional<Goods> TakeWeapon(Match& match, Fighter& fighter, int32_t slot) {
    WeaponPM* weapon = fighter.WeaponIn(slot);
    if (!weapon) return {};
    // This must come before EmptySlot, which clears the rid and uid that the goods are made of. A
    // grenade has no rounds or attachments to save.
    const Goods goods = slot == grenadeSlot ? Goods{weapon->rid} : PutDown(match, fighter, *weapon);
    EmptySlot(match, fighter, slot);
    return goods;
}

std::optional<Goods> TakeArmour(Match& match, Fighter& fighter, int32_t slot) {
    const Shared<EquipmentPM> worn = fighter.record->equipmentSlot.Get(slot);
    // An entry stays behind after armour is taken off, so its rid has to be checked as well.
    if (!worn || worn->rid <= 0) return {};
    const Goods goods{worn->rid};
    Wear(match, fighter, slot, 0);
    return goods;
}

std::vector<Goods> TakeEverything(Match& match, Fighter& fighter) {
    std::vector<Goods> things;
    const auto keep = [&](std::optional<Goods> goods) {
        if (goods) things.push_back(*goods);
    };
    // A magazine's spare rounds find room in an empty backpack.
    const auto emptyBackpack = [&] {
        for (const auto& [rid, stack] : fighter.backpack->items) {
            things.push_back({rid, Unpack(match, fighter, rid, stack->count)});
        }
    };
    // First out goes what he carried, so that attachments and spare rounds from the firearms do
    // not fall to the ground for want of room.
    emptyBackpack();
    for (const int32_t slot : firearmSlots) keep(TakeWeapon(match, fighter, slot));
    keep(TakeWeapon(match, fighter, grenadeSlot));
    for (const auto& [slot, worn] : fighter.record->equipmentSlot) keep(TakeArmour(match, fighter, slot));
    // The second time collects what TakeWeapon has just packed.
    emptyBackpack();
    return things;
}

int32_t Mount(Match& match, Fighter& fighter, WeaponPM& weapon, int32_t type, int32_t rid) {
    weapon.slots.Add(type, MakeShared<WeaponAccessoriesPM>(type, noAttachment));
    // The old rid is read and replaced in one step, before the firearm is worked out again with
    // its new set of attachments.
    const int32_t old = std::exchange(weapon.slots.Get(type)->rid, rid > 0 ? rid : noAttachment);
    // The weapon must be a firearm, or value() throws.
    const Firearm firearm = Firearm::Of(&weapon).value();
    weapon.ammoPerMag = firearm.magazine;
    weapon.reloadTime = firearm.reloadSeconds;
    // If 40 rounds are in it and the magazine shrinks from 45 to 30, 10 are spare and go to the
    // backpack. A larger magazine gains no rounds by itself.
    const int32_t spare = std::max(0, weapon.rest_ammo - firearm.magazine);
    weapon.rest_ammo -= spare;
    match.news.OfPlayer(fighter.Uid());
    Pack(match, fighter, {firearm.bulletRid, spare});
    // Turns the mark of an empty slot, -1, into 0.
    return std::max(old, 0);
}

void FillGrenadeSlot(Match& match, Fighter& fighter, int32_t rid) {
    WeaponPM& slot = *fighter.record->weaponSlot.Get(grenadeSlot);
    // The grenade is not taken from the backpack here; the caller must have done that, or there is
    // one too many.
    slot.uid = match.NewUid();
    slot.rid = rid;
    slot.rest_ammo = slot.ammoPerMag = 1;
    match.news.OfPlayer(fighter.Uid());
}

void SpendGrenade(Match& match, Fighter& fighter) {
    WeaponPM& slot = *fighter.record->weaponSlot.Get(grenadeSlot);
    // Told as 0 before it is filled again, since otherwise it would be 1 before and after the
    // throw and show no change.
    slot.rest_ammo = 0;
    match.news.OfPlayer(fighter.Uid());
    // The answer is 1 if there was another of its kind and 0 if not, so it serves as the new
    // count.
    slot.rest_ammo = Unpack(match, fighter, slot.rid, 1);
    if (slot.rest_ammo > 0) return match.news.OfPlayer(fighter.Uid());
    // This clears the rid, so it has to come after the backpack was searched for that kind.
    EmptySlot(match, fighter, grenadeSlot);
    // Another kind is ready for the next throw.
    int32_t other = 0;
    // If several kinds are left, the last in the order of the backpack is chosen.
    for (const auto& [rid, stack] : fighter.backpack->items) {
        if (stack->count > 0 && StaticDataManager::instance().GetGrenade(rid)) other = rid;
    }
    // If none was found, `other` is still 0 and nothing can be unpacked.
    if (Unpack(match, fighter, other, 1) > 0) FillGrenadeSlot(match, fighter, other);
}

void Hold(Match& match, Fighter& fighter, int32_t slot) {
    // Whoever sits in a seat holds nothing, whatever was asked for.
    if (fighter.IsSeated()) slot = 0;
    // Asking for the slot he already holds changes nothing, so it does not break off his
    // reloading.
    if (std::exchange(fighter.record->activeWeaponSlot, slot) == slot) return;
    fighter.reloading.Stop();
    // What was left of the last shot must not be counted for the next weapon.
    fighter.pelletsToCome = 0;
    match.news.OfPlayer(fighter.Uid());
}

void EmptySlot(Match& match, Fighter& fighter, int32_t slot) {
    WeaponPM& weapon = *fighter.record->weaponSlot.Get(slot);
    // The rid goes first and is told alone, the other numbers follow in a second piece of news.
    // Attachments are not touched here, so a firearm must have been stripped before.
    weapon.rid = 0;
    match.news.OfPlayer(fighter.Uid());
    weapon.uid = weapon.rest_ammo = weapon.ammoPerMag = 0;
    match.news.OfPlayer(fighter.Uid());
    // The client asks for the next weapon, if there is one.
    if (!fighter.WeaponInHand()) Hold(match, fighter, 0);
}

void UpdateGait(Match& match, Fighter& fighter) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Buffs& buffs = match.The<Buffs>();
    float speed = fighter.pace * buffs.FactorOf(fighter, Buffs::Speed), noise = buffs.FactorOf(fighter, Buffs::Noise);
    for (const auto& [slot, worn] : fighter.record->equipmentSlot) {
        const Row armour = data.GetEquipment(worn->rid);
        // 0 in the table means that this piece has no effect. Multiplied in, it would stop him
        // altogether.
        if (armour->MoveSpeedFix() > 0) speed *= armour->MoveSpeedFix();
        if (armour->FootSoundFix() > 0) noise *= armour->FootSoundFix();
    }
    speed *= 1 + fighter.EnergySection()->MoveVelocityPlus();
    // Sent in thousandths: a pace of 1 with armour of 0.9 and an energy bonus of 0.1 gives 0.99,
    // so 990.
    fighter.motion.velocityMod = ToInteger<int16_t>(std::round(speed * 1000));
    // The noise is told only when it differs from before; the speed is left in his motion.
    if (std::exchange(fighter.record->footstep_VolumeModifier, noise) != noise) match.news.OfPlayer(fighter.Uid());
}

} // namespace practice
