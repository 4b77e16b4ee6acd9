/*
 * Keeps track of grenades between the throw and the explosion that the client reports. Throw notes
 * who threw which kind, under which action id and when it is due. Explode takes that note back out
 * of the list, reads the grenade's row by it and harms the reported targets within the blast.
 * Equipping swaps the grenade slot with the backpack. Throw and Explode are called by the firearm
 * rules, which pass on commands for the grenade slot, while the constructor registers the
 * equipping itself.
 */
#include "practice/match/rules/fighting/Grenades.h"

#include "practice/match/Commands.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/belongings/Supplies.h"
#include "practice/match/rules/fighting/Blast.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"
#include "practice/match/rules/vehicles/Vehicles.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int32_t flashGrenade = 12;

void EquipGrenade(Match& match, Fighter& fighter, const fb::CMD_EQUIP_GRENADE_Data& command) {
    const int32_t rid = command.Rid();
    if (!fighter.CanAct() || !StaticDataManager::instance().GetGrenade(rid)) return;
    const WeaponPM* held = fighter.WeaponIn(grenadeSlot);
    // Asking for the kind already held only takes it in hand and costs nothing from the backpack.
    if (!held || held->rid != rid) {
        // The new one is taken out first. If the backpack has none, nothing has changed yet and
        // the old one stays in its slot.
        if (Unpack(match, fighter, rid, 1) == 0) return;
        // The slot is never empty in between, or the client would reach for a firearm.
        const int32_t old = held ? held->rid : 0;
        FillGrenadeSlot(match, fighter, rid);
        if (old) Pack(match, fighter, {old});
    }
    Hold(match, fighter, grenadeSlot);
}

} // namespace

Grenades::Grenades(Match& match) : match(match) { OnCommand(match, fb::CMDType::EQUIP_GRENADE, EquipGrenade); }

void Grenades::Throw(Fighter& thrower, const fb::CMD_GENERIC_Shoot& command) {
    const WeaponPM* held = thrower.WeaponIn(grenadeSlot);
    if (!held || !thrower.CanAct()) return;
    // One that reaches nobody is never heard of again.
    const float now = match.SecondsRun();
    // The list is cleared at each throw. Notes stay for 30 seconds past their due time, so that a
    // late report still finds its grenade.
    std::erase_if(flying, [now](const Thrown& thrown) { return thrown.due < now - 30; });
    const float fuse = StaticDataManager::instance().GetGrenade(held->rid)->LifeTime();
    // The action id is cut to 8 bits here just as in Explode, or the two would not match.
    flying.push_back({thrower.Uid(), static_cast<uint8_t>(command.ActionCyclingId()), held->rid, now + fuse});

    StopUsingSupply(match, thrower);
    ShowLaunch(match, thrower, command);
    // Spent last, once the fuse and the note have been read from the held weapon.
    SpendGrenade(match, thrower);
}

// True until one second past the due time, which leaves the client's report a moment to arrive. A
// note that Explode has taken no longer counts.
bool Grenades::HasThrown(const Fighter& thrower) const {
    return std::ranges::any_of(
        flying, [&](const Thrown& each) { return each.thrower == thrower.Uid() && match.SecondsRun() < each.due + 1; });
}

void ShowLaunch(Match& match, Fighter& shooter, const fb::CMD_GENERIC_Shoot& command) {
    pb::ShootNotifyDTO notice;
    notice.set_shootdir(command.ShootDir());
    notice.set_userparam(command.UserParam());
    shooter.record->shootNotify = notice;
    match.news.OfPlayer(shooter.Uid());
}

// A client's first two throws have the same id.
int32_t Grenades::TakeThrown(const Fighter& thrower, uint8_t actionId) {
    // Pairs compare their first part first, and false comes before true, so a note of this thrower
    // and id beats all others whatever its time. Among those that match, the one due nearest to
    // now wins: at second 100, one due at 100.4 is chosen before one due at 103.
    const auto isMeant = [&](const Thrown& each) { return each.thrower == thrower.Uid() && each.actionId == actionId; };
    const auto likeliest = std::ranges::min_element(flying, {}, [&](const Thrown& each) {
        return std::pair(!isMeant(each), std::abs(each.due - match.SecondsRun()));
    });
    // The minimum may still be a stranger's note when none matches, so it is checked once more.
    if (likeliest == flying.end() || !isMeant(*likeliest)) return 0;
    const int32_t rid = likeliest->rid;
    // Taken out, so that one throw cannot explode twice.
    flying.erase(likeliest);
    return rid;
}

void Grenades::Explode(Fighter& thrower, const fb::CMD_BULLET_HIT_Data& command) {
    // The packed position carries a number besides the place, and its low 8 bits are the action id
    // of the throw.
    compressed_64bit_postion place;
    place.FromI64(command.ExplodePos());
    const Row grenade =
        StaticDataManager::instance().GetGrenade(TakeThrown(thrower, static_cast<uint8_t>(place.integer_data)));
    // A row without a modifier does its full damage, to people as to vehicles.
    const float onPeople = grenade->DamageModifier() ? grenade->DamageModifier()->Human() : 1;
    const Blast blast{place.Save(), static_cast<float>(grenade->Damage()) * onPeople, grenade->InnerDamageRadius(),
                      grenade->ExplodeRadius(), grenade->MaxDecayRatio()};

    // The same blast for vehicles, with the same radii and decay but their own modifier. Reach is
    // therefore the same for both, and only the damage differs.
    Blast onVehicles = blast;
    onVehicles.damage =
        static_cast<float>(grenade->Damage()) * (grenade->DamageModifier() ? grenade->DamageModifier()->Vehicle() : 1);
    Vehicles& vehicles = match.The<Vehicles>();

    for (const fb::SHOOT_HIT_TARGET_Data* hit : Each(command.TargetList())) {
        Vehicle* vehicle = vehicles.all.Find(hit->Target());
        if (vehicle && blast.Reaches(vehicle->Position())) {
            vehicles.Harm(*vehicle, {.damage = onVehicles.DamageAt(vehicle->Position(), hit->DirectlyHit()),
                                     .attacker = &thrower});
        }
        const Target target = FindTarget(match, thrower, hit->Target());
        // The client names the targets, but one outside the blast's reach is passed over, so the
        // reported place decides who can be hurt.
        if (!target || !blast.Reaches(target.Position())) continue;
        // A flash comes in addition to the blast's damage, not instead of it.
        if (target.fighter && grenade->GrenadeType() == flashGrenade)
            Blind(thrower, *target.fighter, grenade->EffectTime(), command.ExplodePos());
        // Shown as a weapon's hit, since only that one tells whence it came and how much it was.
        Hurt(match, target,
             {.damage = blast.DamageAt(target.Position(), hit->DirectlyHit()),
              .attacker = &thrower,
              .weaponRid = grenade->Rid(),
              .cause = pb::KILL_BY_EXPLOSION,
              .offset = hit->HitOffset(),
              .response = command.BulltHitAction()});
    }
}

void Grenades::Blind(const Fighter& thrower, const Fighter& victim, float seconds, int64_t flash) {
    pb::HitDTO hit;
    hit.set_attack(thrower.Uid());
    hit.set_target(victim.Uid());
    hit.set_damagetype(pb::HIT_TYPE_FLASH_GRENADE);
    hit.set_effecttime(ToInteger(seconds * 1000));
    hit.set_hitposition(flash);
    match.scene.hit = hit;
    match.news.OfScene(match.scene.hit);
}

} // namespace practice
