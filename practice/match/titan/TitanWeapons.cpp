/*
 * Answers what a driver's client commands for the weapons, the skill and the feet of his titan,
 * and tends reloads and throwers on every tick. RuleTitanWeapons hooks the handlers in through
 * Titans::Divert: true means that the command is dealt with, false passes it on to the answer for
 * people on foot. A shot has to get past SpendTitansRound, which knows rounds, rate and heat,
 * before it is noted and told. The heat itself is worked out in TendThrower from the time since
 * the last shot.
 */
#include "practice/match/titan/Titans.h"

#include "practice/match/Commands.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/vehicles/Vehicles.h"

#include "core/values/Fraction.h"
#include "protocol/EThrowerState.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

// Wraps a typed handler for Divert. An empty payload is still answered, with an empty Row. One
// that cannot be read counts as dealt with, so it does not reach the handler on foot either.
template<class Data> void OnTitansCommand(Match& match, fb::CMDType type, bool (*answer)(Match&, Titan&, const Data&)) {
    match.The<Titans>().Divert(type, [&match, answer](Titan& titan, std::span<const uint8_t> bytes) {
        if (bytes.empty()) return answer(match, titan, *Row<Data>());
        const FlatMessage<Data> data(bytes);
        return !data || answer(match, titan, *data.operator->());
    });
}

// ---- Magazines

// It is told even if nothing changes: that is how a client draws its first weapon.
bool ChangeTitansWeapon(Match& match, Titan& titan, const fb::CMD_CHANGE_WEAPON_Data& command) {
    if (!titan.WeaponIn(command.SlotIndex())) return true;
    // The exchange stores the new slot and yields the old one. A real change breaks off the
    // reload, since its callback is bound to the weapon it began with; choosing the same slot
    // again lets it run on.
    if (std::exchange(titan.record->activeWeapon, command.SlotIndex()) != command.SlotIndex()) titan.reloading.Stop();
    match.The<Titans>().Tell(titan, &titan.record->activeWeapon);
    return true;
}

void BeginTitansReload(Match& match, Titan& titan, FightVehicleWeaponPM& weapon) {
    // The rounds must be there when the client's own count of the time ends.
    constexpr float ahead = 0.2f;
    titan.reloading.Start(weapon.reloadTime - ahead, [&match, &titan, &weapon] {
        // The pilot is read without a check because Unseat stops the reload when it clears him. A
        // negative reserve is endless, and so is that of a pilot without a person behind him.
        const bool isEndless = weapon.totalAmmo < 0 || !titan.pilot->person;
        const int32_t missing = weapon.ammoPerMag - weapon.curAmmo;
        // Counted when the time is up, not when the reload begins. With 12 of 30 rounds left and a
        // reserve of 10, 18 are missing but 10 are moved, which leaves 22 and 0.
        const int32_t rounds = isEndless ? missing : std::min(missing, weapon.totalAmmo);
        weapon.curAmmo += rounds;
        if (!isEndless) weapon.totalAmmo -= rounds;
        match.The<Titans>().Tell(titan);
    });
}

bool ReloadTitansWeapon(Match& match, Titan& titan, const fb::CMD_RELOAD_WEAPON_Data& command) {
    Titan::Weapon* weapon = titan.WeaponIn(command.SlotIndex());
    // Throwers have heat instead of a magazine. A second request during a reload is ignored, so it
    // cannot start the clock anew.
    if (weapon && !weapon->Thrower() && command.SlotIndex() == titan.record->activeWeapon && !titan.reloading.Runs()) {
        BeginTitansReload(match, titan, *weapon->record);
    }
    return true;
}

// ---- Firing

// A launcher's missiles leave one by one, and then it rests.
float SecondsBetweenShots(const Titan::Weapon& weapon) {
    const Row missile = weapon.bullet->MissileModule();
    const float rest = weapon.record->timeBetweenShots;
    // The rest after a volley is shared out among its missiles. An interval of 0.1, a rest of 2
    // and 4 bullets give 0.1 + 0.5 = 0.6 seconds for each.
    return missile ? missile->LaunchInterval() + Fraction(rest, weapon.row->BulletCount()) : rest;
}

// Each missile of a volley costs a round, but all pellets of a gun's shot only one.
bool SpendTitansRound(const Match& match, Titan& titan, Titan::Weapon& weapon) {
    // Pellets that belong to a shot already paid for pass without a look at rate or rounds. A
    // BulletCount of 8 leaves 7 such commands after the first.
    if (weapon.pelletsToCome > 0) return weapon.pelletsToCome--;
    const bool isThrower(weapon.Thrower());
    const bool isReady =
        isThrower ? weapon.record->throwerState != E_THROWER_ST_OVERLOADED : weapon.record->curAmmo > 0;
    if (!isReady || !weapon.rate.Allows(match.SecondsRun(), SecondsBetweenShots(weapon))) return false;
    // What a thrower spends is coolness, and TendThrower takes that.
    if (isThrower) return true;
    // At least one round, at most what is left: a cost of 3 with 2 in the magazine takes 2. The
    // check above guarantees that curAmmo is positive, without which the bounds of the clamp would
    // be crossed.
    weapon.record->curAmmo -= std::clamp(weapon.row->AmmoConsumePerRound(), 1, weapon.record->curAmmo);
    if (!weapon.bullet->MissileModule()) weapon.pelletsToCome = std::max(weapon.row->BulletCount(), 1) - 1;
    titan.reloading.Stop();
    return true;
}

bool FireTitansWeapon(Match& match, Titan& titan, const fb::CMD_GENERIC_Shoot& command) {
    Titan::Weapon* weapon = titan.WeaponIn(command.SlotIndex());
    // A refused shot is still dealt with; false would hand it to the answer on foot.
    if (!weapon || !SpendTitansRound(match, titan, *weapon)) return true;
    weapon->NoteShot(match.SecondsRun(), titan.Position());
    pb::ShootNotifyDTO notice;
    notice.set_shootdir(command.ShootDir());
    notice.set_userparam(command.UserParam());
    weapon->record->shootNotify = notice;
    match.The<Titans>().Tell(titan);
    return true;
}

bool HitByTitansWeapon(Match& match, Titan& titan, const fb::CMD_BULLET_HIT_Data& command) {
    // A grenade that he threw before he got in.
    Titan::Weapon* weapon = titan.WeaponIn(command.SlotIndex());
    // False leaves the hit to the answer on foot.
    if (!weapon) return false;
    weapon->Strike(match,
                   {.damage = titan.DamageOf(*weapon), .attacker = titan.pilot, .cause = pb::KILL_BY_TITAN_FIREARM},
                   command);
    return true;
}

// It heats while shots keep coming. Once it is too hot it rests, whatever the pilot wants.
void TendThrower(Match& match, Titan& titan, Titan::Weapon& weapon, float seconds) {
    const Row thrower = weapon.Thrower();
    FightVehicleWeaponPM& record = *weapon.record;
    // One that has not fired yet counts as fired a thousand seconds before the start, so it
    // neither fires nor has to rest.
    const float pause = match.SecondsRun() - weapon.firedAt.value_or(-1e3f);
    // The rest is measured from the last shot. SpendTitansRound refuses an overloaded thrower, so
    // this pause can run its course.
    const bool rests = record.throwerState == E_THROWER_ST_OVERLOADED && pause < thrower->RecoverTime();
    // The pause is in seconds and the tolerance in milliseconds: 0.15 seconds after a shot, a
    // tolerance of 200 still counts as firing.
    const bool fires = !rests && pause * 1000 <= static_cast<float>(thrower->DeactiveTorlerantTimeMs());
    const auto change = static_cast<float>(fires ? -thrower->OverloadInc() : thrower->OverloadDec());
    // Coolness is what remains until overload, so firing lowers it and a pause or a rest raises it
    // again. The change is per second: an OverloadInc of 20 takes 1 in a tick of 0.05 seconds.
    weapon.coolness = std::clamp(weapon.coolness + change * seconds, 0.0f, static_cast<float>(thrower->MaxOverload()));

    // Reaching 0 begins the overload. From then on the rest holds the state, even though coolness
    // is already rising.
    const int32_t state = rests || weapon.coolness == 0 ? E_THROWER_ST_OVERLOADED
                          : fires                       ? E_THROWER_ST_FIRING
                                                        : E_THROWER_ST_READY;
    // Rounded up, so that 0 points are shown only when nothing is left: 0.3 still shows as 1.
    const int32_t points = ToInteger(std::ceil(weapon.coolness));
    // Coolness may move on every tick, but clients are told only when the state or a whole point
    // changes.
    if (state == record.throwerState && points == record.overloadPoint) return;
    record.throwerState = state;
    record.overloadPoint = points;
    match.The<Titans>().Tell(titan);
}

// ---- Feet and skill

bool Trample(Match& match, Titan& titan, const fb::CMD_VEHICLE_HIT_Data& command) {
    constexpr float reach = 10;
    const Blow blow{.damage = static_cast<float>(titan.level->HitDamage()),
                    .attacker = titan.pilot,
                    .weaponRid = titan.record->rid,
                    .cause = pb::KILL_BY_VEHICLE_HIT};
    // The client names whom it hit; the damage comes from the titan's level and the place from its
    // motion as kept here.
    for (const int32_t uid : Each(command.TargetList())) RunOver(match, uid, titan.Position(), reach, blow);
    return true;
}

void CastTitansSkill(Match& match, Titan& titan) {
    // The two clocks need not agree to the frame.
    constexpr float tolerance = 0.5f;
    if (!titan.record->carriedSkillRId || match.SecondsRun() < titan.skillReadyAt - tolerance) return;
    // The time runs from this cast, even if it came a little early. With a carriedSkillCd of
    // 20000, a cast at 59.6 is ready again at 79.6, and is accepted from 79.1.
    titan.skillReadyAt = match.SecondsRun() + static_cast<float>(titan.record->carriedSkillCd) / 1000;
    ShowAction(match, *titan.pilot, fb::ClientAction::CLIENT_ACTION_VEHICLE_CAST_SKILL);
    for (const int32_t buff : Each(titan.skill->SkillEffect())) match.The<Buffs>().Add(*titan.pilot, buff);
}

} // namespace

// Call it once the answers on foot are set: Divert keeps the one it finds at that moment, and one
// assigned afterwards would take the place of the titan's.
void RuleTitanWeapons(Match& match) {
    Titans& titans = match.The<Titans>();
    OnTitansCommand(match, fb::CMDType::CHANGE_WEAPON, ChangeTitansWeapon);
    OnTitansCommand(match, fb::CMDType::RELOAD_WEAPON, ReloadTitansWeapon);
    OnTitansCommand(match, fb::CMDType::GENERIC_SHOOT, FireTitansWeapon);
    OnTitansCommand(match, fb::CMDType::BULLET_HIT, HitByTitansWeapon);
    OnTitansCommand(match, fb::CMDType::VEHICLE_HIT, Trample);
    // It needs nothing from the payload, so it goes to Divert directly. True even when the skill
    // is not ready, which keeps the command from the answer on foot.
    titans.Divert(fb::CMDType::CAST_SPELL, [&match](Titan& titan, std::span<const uint8_t>) {
        CastTitansSkill(match, titan);
        return true;
    });
    // What he has for his own hands and feet is out of reach.
    for (const fb::CMDType type : {fb::CMDType::SHOOT, fb::CMDType::USE_ITEM, fb::CMDType::FELL_LANDED,
                                   fb::CMDType::PICK_ITEM, fb::CMDType::PICK_PARCEL}) {
        titans.Divert(type, [](Titan&, std::span<const uint8_t>) { return true; });
    }
    match.ticked.Add(&titans, [&match, &titans](float seconds) {
        for (auto& [uid, titan] : titans.all) {
            titan.reloading.Advance(seconds);
            for (Titan::Weapon& weapon : titan.weapons) {
                // All weapons are tended, not just the active one, and those of a titan without a
                // pilot too, so they cool in the meantime.
                if (weapon.Thrower()) TendThrower(match, titan, weapon, seconds);
            }
        }
    });
}

} // namespace practice
