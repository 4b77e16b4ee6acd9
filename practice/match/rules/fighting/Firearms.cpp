/*
 * Carries out what clients say of their weapons: changing, reloading, shooting, launching and
 * striking. Shoot settles hits within one command, while a titan's gun takes two: Launch notes the
 * shot in the shooter's titanGuns, and Strike later finds it there. Both pay through SpendPellet,
 * which draws on the magazine, the fire rate and the pellets still to come, all kept on the
 * fighter or his weapon. Reloads run on the fighter's timer, which moves with the match's ticks
 * and calls FillMagazine at its end. Commands for the grenade slot go on to Grenades.
 */
#include "practice/match/Commands.h"
#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/belongings/Supplies.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/fighting/Firearm.h"
#include "practice/match/rules/fighting/Grenades.h"
#include "practice/match/rules/vehicles/Vehicles.h"

#include "varno_pb.pb.h"

namespace practice {

namespace {

// The rounds must be there when the client's own count of the time ends, or a held trigger reloads once more.
constexpr float secondsOfTheWay = 0.2f;

// A titan's first weapon has the number of a pilot's empty hands. Who has just lost his titan did not mean those.
void ChangeWeapon(Match& match, Fighter& fighter, const fb::CMD_CHANGE_WEAPON_Data& command) {
    const int32_t slot = command.SlotIndex();
    // A slot without a weapon is ignored, so the fighter keeps what he holds.
    if (fighter.CanAct() && fighter.WeaponIn(slot)) Hold(match, fighter, slot);
}

// One below zero has no end.
int32_t TakeFromReserve(WeaponPM& weapon, int32_t wanted) {
    // With 12 in reserve and 30 wanted, 12 are taken and 0 stay. A negative reserve gives all 30
    // and is not changed.
    if (weapon.total_ammo < 0) return wanted;
    const int32_t taken = std::min(wanted, weapon.total_ammo);
    weapon.total_ammo -= taken;
    return taken;
}

// Bots have no end of ammunition.
void FillMagazine(Match& match, Fighter& fighter) {
    // Runs when the reload timer ends, so it looks up anew what is in hand then. The weapon may be
    // read only once a firearm has been found.
    WeaponPM* weapon = fighter.WeaponInHand();
    const std::optional<Firearm> firearm = Firearm::InHandOf(fighter);
    if (!firearm) return;
    const int32_t missing = std::max(0, firearm->magazine - weapon->rest_ammo);
    if (Person* person = fighter.person) {
        // A person's weapon that loads singly gets one round for each run of the timer. A bot's
        // gets all that is missing, since BeginReload has made it wait for the whole magazine.
        const int32_t wanted = firearm->loadsOneByOne ? std::min(missing, 1) : missing;
        // In an arena the rounds come from the weapon's own reserve, elsewhere from the backpack.
        // Either may yield fewer than wanted, and just what came is added.
        weapon->rest_ammo +=
            match.IsInArena() ? TakeFromReserve(*weapon, wanted) : Unpack(match, fighter, firearm->bulletRid, wanted);
        News::OfOwn(*person, person->account.fightPlayer->weaponReload_ACK);
    } else {
        weapon->rest_ammo += missing;
    }
    match.news.OfPlayer(fighter.Uid());
}

// With 0.5 seconds a round and a magazine of 5, a bot waits 0.5 * 5 - 0.2 = 2.3 seconds once, but
// a person 0.3 seconds for each round. The timer's callback keeps its own copy of the firearm, as
// the caller's is gone by then, but refers to the match and the fighter, which must outlive it.
void BeginReload(Match& match, Fighter& fighter, const Firearm& firearm) {
    const float rounds = firearm.loadsOneByOne && !fighter.person ? static_cast<float>(firearm.magazine) : 1;
    // Cleared at each start, so a person's loading goes on past one round only if another reload
    // command comes while the timer runs.
    fighter.loadsOn = false;
    fighter.reloading.Start(firearm.reloadSeconds * rounds - secondsOfTheWay, [&match, &fighter, firearm] {
        FillMagazine(match, fighter);
        const WeaponPM* weapon = fighter.WeaponInHand();
        if (fighter.loadsOn && weapon && weapon->rest_ammo < firearm.magazine) BeginReload(match, fighter, firearm);
    });
    ShowAction(match, fighter, fb::ClientAction::CLIENT_ACTION_RELOAD);
}

void Reload(Match& match, Fighter& fighter, const fb::CMD_RELOAD_WEAPON_Data& command) {
    const std::optional<Firearm> firearm = Firearm::InHandOf(fighter);
    // A command for a slot that is no longer in hand came too late and is dropped.
    if (!firearm || !fighter.CanAct() || command.SlotIndex() != fighter.record->activeWeaponSlot) return;
    if (!fighter.reloading.Runs()) return BeginReload(match, fighter, *firearm);
    // A reload is already running, so the command does not restart it. It only asks for one more
    // round, which the timer's callback sees once this one is in.
    fighter.loadsOn = firearm->loadsOneByOne && fighter.person;
}

// False when the magazine is empty: the client fires on until it hears of that.
bool SpendPellet(Match& match, Fighter& shooter, WeaponPM& weapon, const Firearm& firearm) {
    // Each pellet comes as a command of its own, but a shot costs one round. With 9 pellets the
    // first command pays and leaves 8 to come, and the next 8 pass here without touching the
    // magazine or the fire rate.
    if (shooter.pelletsToCome > 0) {
        --shooter.pelletsToCome;
        return true;
    }
    // The order matters: Allows books a shot when it agrees, so it must not be asked when the
    // magazine is empty.
    if (weapon.rest_ammo <= 0 || !shooter.fireRate.Allows(match.SecondsRun(), firearm.secondsBetweenShots)) {
        return false;
    }
    --weapon.rest_ammo;
    shooter.pelletsToCome = firearm.pellets - 1;
    // A shot breaks off a reload, so one who loads singly can fire with what he has so far. This
    // has to come before the bot's reload below, or it would stop that one at once.
    shooter.reloading.Stop();
    StopUsingSupply(match, shooter);
    ShowAction(match, shooter, fb::ClientAction::CLIENT_ACTION_SHOOT);
    if (weapon.rest_ammo == 0 && !shooter.person) BeginReload(match, shooter, firearm);
    return true;
}

void Shoot(Match& match, Fighter& shooter, const fb::CMD_SHOOT_Data_1& command) {
    WeaponPM* weapon = shooter.WeaponInHand();
    const std::optional<Firearm> firearm = Firearm::InHandOf(shooter);
    // A titan's gun goes through Launch and Strike instead, since its hits are reported later.
    if (!firearm || firearm->isTitanGun || !shooter.CanAct()) return;
    if (!SpendPellet(match, shooter, *weapon, *firearm)) return;
    const auto reaches = [&](Vec3 place) { return IsInReach(firearm->range, shooter.Position(), place); };
    Vehicles& vehicles = match.The<Vehicles>();
    for (const fb::SHOOT_HIT_TARGET_Data* hit : Each(command.TargetList())) {
        // The client sends one number for whatever was hit, so it is looked up among the vehicles
        // and then among the other targets. A vehicle's damage does not fall with distance, a
        // person's does.
        Vehicle* vehicle = vehicles.all.Find(hit->Target());
        if (vehicle && reaches(vehicle->Position())) {
            vehicles.Harm(*vehicle, {.damage = firearm->DamageToVehicles(), .attacker = &shooter});
        }
        const Target target = FindTarget(match, shooter, hit->Target());
        if (!target || target.fighter == &shooter || !reaches(target.Position())) continue;
        Hurt(match, target,
             {.damage = firearm->DamageAt(glm::distance(shooter.Position(), target.Position())),
              .attacker = &shooter,
              .weaponRid = weapon->rid,
              .cause = pb::KILL_BY_WEAPON,
              .bodyPart = hit->HitPart(),
              .offset = hit->HitOffset(),
              .response = command.HitResponseAction()});
    }
}

// ---- What flies, by its slot

void Launch(Match& match, Fighter& shooter, const fb::CMD_GENERIC_Shoot& command) {
    if (command.SlotIndex() == grenadeSlot) return match.The<Grenades>().Throw(shooter, command);
    WeaponPM* weapon = shooter.WeaponInHand();
    const std::optional<Firearm> firearm = Firearm::InHandOf(shooter);
    if (!firearm || !firearm->isTitanGun || !shooter.CanAct()) return;
    if (command.SlotIndex() != shooter.record->activeWeaponSlot) return;
    if (!SpendPellet(match, shooter, *weapon, *firearm)) return;
    // The index makes an empty entry on the first shot with this weapon, and the missing row shows
    // that it must still be filled. Later shots add to the same entry, where Strike finds them.
    TitanGun& gun = shooter.titanGuns[weapon->rid];
    if (!gun.row) gun = TitanGun::Of(weapon->rid);
    gun.NoteShot(match.SecondsRun(), shooter.Position());
    ShowLaunch(match, shooter, command);
}

// He may hold another weapon by now, or be dead.
void Strike(Match& match, Fighter& shooter, const fb::CMD_BULLET_HIT_Data& command) {
    if (command.SlotIndex() == grenadeSlot) return match.The<Grenades>().Explode(shooter, command);
    // The slot comes from the command, not from the hand, and CanAct is not asked, so a shot still
    // counts after its shooter has changed weapons or died. Without an entry from Launch the
    // report is dropped.
    const WeaponPM* weapon = shooter.WeaponIn(command.SlotIndex());
    TitanGun* gun = weapon ? shooter.titanGuns.Find(weapon->rid) : nullptr;
    if (!gun) return;
    const float damage = Firearm::In(shooter, command.SlotIndex())->damage;
    gun->Strike(match, {.damage = damage, .attacker = &shooter, .cause = pb::KILL_BY_WEAPON}, command);
}

} // namespace

// Also gives the reload timers their time, for bots as for people.
void RuleFirearms(Match& match) {
    OnCommand(match, fb::CMDType::CHANGE_WEAPON, ChangeWeapon);
    OnCommand(match, fb::CMDType::RELOAD_WEAPON, Reload);
    OnCommand(match, fb::CMDType::SHOOT, Shoot);
    OnCommand(match, fb::CMDType::GENERIC_SHOOT, Launch);
    OnCommand(match, fb::CMDType::BULLET_HIT, Strike);
    match.ticked.Add(&match, [&match](float seconds) {
        for (auto& [uid, fighter] : match.fighters) fighter.reloading.Advance(seconds);
    });
}

} // namespace practice
