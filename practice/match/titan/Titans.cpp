/*
 * Keeps the titans of a match from their creation through boarding, motion and harm to the wreck.
 * Each has a record that clients see: the methods change it and then call Tell, often in several
 * steps whose order matters to the client. Add makes a titan unseen, Board shows it and seats a
 * pilot, Unseat frees the seat again, and Destroy unseats before it leaves a wreck to vanish. The
 * constructor ties all this to the match: motion comes in by TakeMotion and goes out by List,
 * shields recover in PassSecond, and the death of a pilot takes his titan along.
 */
#include "practice/match/titan/Titans.h"

#include "practice/match/rules/belongings/Supplies.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"
#include "protocol/EntityStates.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

constexpr int32_t pilotsSeat = 0;
// So long the client shows him getting in, and he can do nothing.
constexpr float secondsOfBoarding = 3;
// Its pilot stands beside it, and it hides a third of his view.
constexpr float secondsAsWreck = 2.5f;

// The nearest that there is.
template<class Levels> auto AtLevel(const Levels* levels, int32_t level) {
    // Levels count from 1 and the list from 0. Of five rows, level 0 gets the first and level 9
    // the fifth; an empty list gives an empty Row.
    const auto& list = Each(levels);
    const auto count = static_cast<int32_t>(list.size());
    return Row(count > 0 ? list.Get(std::clamp(level, 1, count) - 1) : nullptr);
}

// Blows are measured on people.
float FactorOnTitans(int32_t weaponRid) {
    // The modifier is looked for among firearms, then grenades, then the firearms of titans'
    // pilots. The result is relative to people: 6 for titans and 2 for people make 3. Without a
    // positive value for people the blow stays as it is.
    const StaticDataManager& data = StaticDataManager::instance();
    Row<fbs::FirearmsDamageModifier> modifier = data.GetFirearmsMap().Get(weaponRid)->DamageModifier();
    if (!modifier) modifier = data.GetGrenadeMap().Get(weaponRid)->DamageModifier();
    if (!modifier) modifier = data.TryGetTFPilotFirearm(weaponRid)->DamageModifier();
    return modifier->Human() > 0 ? modifier->Titan() / modifier->Human() : 1;
}

} // namespace

Titans::Titans(Match& match) : match(match) {
    match.vehicleMoved.Add(this, &Titans::TakeMotion);
    match.listing.Add(this, &Titans::List);
    match.secondPassed.Add(this, &Titans::PassSecond);
    match.ticked.Add(this, [this](float seconds) {
        for (auto& [uid, titan] : all) titan.vanishing.Advance(seconds);
    });
    // Place and remaining skill time are not written to the record as they change, so they are
    // brought up to date before somebody is shown the match. The time is rounded up: 4.2 seconds
    // become 5.
    match.showing.Add(this, [this](Person&) {
        for (auto& [uid, titan] : all) {
            titan.RecordPlace();
            const float left = std::max(0.0f, titan.skillReadyAt - this->match.SecondsRun());
            titan.record->castSkill_RemainTime = ToInteger(std::ceil(left));
        }
    });
    // The fighter is already dead here, so Destroy wrecks the titan but credits nobody with it.
    match.died.Add(this, [this](Fighter& dead, const Blow& blow) {
        if (Titan* titan = DrivenBy(dead)) Destroy(*titan, blow);
    });
}

void Titans::Tell(const Titan& titan, const void* last) { match.news.OfVehicle(titan.Uid(), last); }

void Titans::Divert(fb::CMDType type, std::function<bool(Titan&, std::span<const uint8_t>)> answer) {
    auto& answered = match.answers[static_cast<int32_t>(type)];
    // The former answer is captured in the new one. Diverting the same type twice therefore
    // stacks: the later answer is asked first, and its false leads to the earlier one.
    answered = [this, answer, onFoot = answered](Fighter& sender, std::span<const uint8_t> data) {
        Titan* titan = DrivenBy(sender);
        if (!(titan && answer(*titan, data)) && onFoot) onFoot(sender, data);
    };
}

// ---- Which there are

Titan& Titans::Add(const TitanKit& kit) {
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t uid = match.NewUid();
    // The callbacks of reloading and vanishing keep references to this entry, so it has to stay in
    // its place for as long as they may run.
    Titan& titan = all[uid];
    titan.row = data.GetTFTitan(kit.titan.rid);
    titan.level = AtLevel(titan.row->LevelAttribute(), kit.titan.level);
    // Without a skill the Row stays empty. CastTitansSkill takes a carriedSkillRId of 0 as having
    // none.
    if (kit.hasSkill) titan.skill = AtLevel(titan.level->Skill(), 1);
    titan.record = MakeShared<FightVehiclePM>(FightVehiclePM{.uid = uid,
                                                             .rid = kit.titan.rid,
                                                             .max_hp = titan.level->Hp(),
                                                             .max_shield = titan.level->Shield(),
                                                             .moveVelocity = titan.level->Speed(),
                                                             .moveVelocityModify = 1,
                                                             .vehicleState = E_VEHICLE_ST_NOT_SPAWNED,
                                                             .carriedSkillRId = titan.skill->SkillRid()});
    titan.record->passengers.Add(pilotsSeat, MakeShared<FightVehicleSeatPM>());
    for (const TitanKit::Piece& piece : kit.weapons) {
        const TitanGun gun = TitanGun::Of(piece.rid);
        // An unknown gun is left out, and as the slot is the number of weapons so far, no gap
        // remains: a known, an unknown and a known one fill slots 0 and 1.
        if (!gun.row) continue;
        const auto record = MakeShared<FightVehicleWeaponPM>(FightVehicleWeaponPM{
            .slotIndex = static_cast<int32_t>(titan.weapons.size()), .rid = piece.rid, .uid = match.NewUid()});
        titan.record->weaponSlot.Add(record->slotIndex, record);
        titan.weapons.push_back({gun, record, AtLevel(gun.row->LevelAttribute(), piece.level)});
    }
    titan.motion.Uid = uid;
    titan.bonuses = kit.bonuses;
    titan.Tune();
    titan.Renew();
    // The scene gets the record once it is filled in. Both hold the same one, so later changes
    // need a Tell but no second Add.
    match.scene.vehicles.Add(uid, titan.record);
    return titan;
}

// Writes only to the owner's record and sends nothing; the caller has to report the player, as
// Board does.
void Titans::Assign(Titan& titan, Fighter& owner) {
    std::vector<int32_t> rids;
    for (const Titan::Weapon& weapon : titan.weapons) rids.push_back(weapon.record->rid);
    TitanPM& his = *owner.record->spawnTitan;
    his.uid = titan.Uid();
    his.rid = titan.record->rid;
    his.weaponModules = rids;
}

void Titans::Show(Titan& titan, bool shown) {
    // Before the early return, so that a titan shown again while it is a wreck is not hidden by
    // the old clock.
    titan.vanishing.Stop();
    if (std::exchange(titan.isShown, shown) == shown) return;
    std::vector<int32_t> near = *match.scene.aoi;
    // Taken out in either case and then put back if shown, so the uid is in the list once at most.
    std::erase(near, titan.Uid());
    if (shown) near.push_back(titan.Uid());
    match.scene.aoi = near;
    match.news.OfScene(match.scene.aoi);
}

// ---- In and out

Titan* Titans::DrivenBy(const Fighter& fighter) { return all.Find(fighter.record->vehicleUId); }

bool Titans::CanBoard(const Fighter& fighter) {
    return fighter.CanAct() && !fighter.IsSeated() && fighter.State() != fb::PlayerState::PLAYER_ST_PARACHUTING;
}

// CanBoard is not asked here, nor is a former pilot put out, so both are up to the caller.
void Titans::Board(Fighter& pilot, Titan& titan) {
    FightVehiclePM& record = *titan.record;
    // What he was busy with on foot ends here, before the seat is his.
    StopUsingSupply(match, pilot);
    pilot.reloading.Stop();
    pilot.stroller.reset();
    titan.pilot = &pilot;
    const float grace = static_cast<float>(Row(titan.row->VarnoAttr())->DriveInvulnerableTime()) / 1000;
    // An invulnerable time of 2000 milliseconds makes 3 + 2 = 5 seconds without harm, counted from
    // now.
    titan.safeUntil = match.SecondsRun() + secondsOfBoarding + grace;

    // The client takes the place from the record when it hears of the seat.
    titan.RecordPlace();
    Tell(titan);
    Show(titan, true);
    Assign(titan, pilot);
    // From here on DrivenBy finds the titan, and his diverted commands go to it.
    pilot.record->vehicleUId = titan.Uid();
    pilot.record->vehicleState = 1;
    match.news.OfPlayer(pilot.Uid());

    record.vehicleState = E_VEHICLE_ST_IN_DRIVEN;
    record.driverUId = record.recentOwnerUId = record.passengers.Get(pilotsSeat)->ownerUId = pilot.Uid();
    ++record.driveAmount;
    // Naming recentOwnerUId has it written even when the same pilot comes back and the value has
    // not changed.
    Tell(titan, &record.recentOwnerUId);
    pilot.record->spawnTitan->isActive = true;
    match.news.OfPlayer(pilot.Uid());
}

void Titans::Unseat(Titan& titan) {
    // Cleared first, so a second call finds nobody and does nothing.
    Fighter* pilot = std::exchange(titan.pilot, nullptr);
    if (!pilot) return;
    FightVehiclePM& record = *titan.record;
    titan.reloading.Stop();
    // The place is settled and told while he still has the seat, and only then is the seat given
    // up. Naming dir has it written even if it is the same as before.
    titan.Put(titan.Position(), titan.motion.quat);
    titan.RecordPlace();
    Tell(titan, &record.dir);

    // recentOwnerUId stays as it is, so TakeMotion still accepts motion for the empty titan from
    // the client that moved it last.
    record.driverUId = record.passengers.Get(pilotsSeat)->ownerUId = 0;
    record.vehicleState = E_VEHICLE_ST_NOT_DRIVEN;
    Tell(titan);
    pilot->record->vehicleUId = pilot->record->vehicleState = 0;
    pilot->record->spawnTitan->isActive = false;
    match.news.OfPlayer(pilot->Uid());
}

// ---- Under way

void Titans::TakeMotion(Person& driver, const z_VehicleData& told) {
    Titan* titan = all.Find(told.uid);
    const Fighter* owner = titan && titan->isShown ? match.fighters.Find(titan->record->recentOwnerUId) : nullptr;
    // Only the client that moves the recent owner may move his titan. Reports on an unknown or
    // unseen one are dropped too.
    if (!owner || match.MoverOf(*owner) != &driver) return;
    // All comes from the client but velocityMod, which List works out here.
    titan->motion = {told.uid, told.velocity, titan->motion.velocityMod, told.quat, told.param0, told.pos, told.param1};
}

void Titans::List(z_SyncSnapShot& snapshot) {
    constexpr float fullSpeed = 1000;
    for (auto& [uid, titan] : all) {
        if (!titan.isShown) continue;
        float rate = titan.pilot ? match.The<Buffs>().FactorOf(*titan.pilot, Buffs::Speed) : 1;
        rate *= titan.record->moveVelocityModify;
        if (titan.record->gasAmount == 0) rate *= 1 - Row(titan.row->VarnoAttr())->VelocityPenalty();
        // Sent in thousandths of full speed. A buff of 1.2, a modifier of 1 and, without gas, a
        // penalty of 0.5 make 600.
        titan.motion.velocityMod = ToInteger<int16_t>(fullSpeed * rate);
        snapshot.Snapshots.push_back(titan.motion);
    }
}

void Titans::PassSecond() {
    for (auto& [uid, titan] : all) {
        FightVehiclePM& record = *titan.record;
        // Each blow that Harm lets through sets hitAt anew, and with it this wait.
        const bool isLeftAlone =
            match.SecondsRun() >= titan.hitAt + static_cast<float>(titan.row->ShieldRegenBreakTime());
        const int32_t most = record.max_shield + record.maxShieldAdd;
        if (!titan.pilot || !isLeftAlone || record.shield >= most) continue;
        const int32_t recovered =
            titan.bonuses.Raise(&fbs::TFxTitanConfig::TitanAttributeShieldRecoverEnum, titan.level->ShieldRecover());
        // Filled up to the limit and no further: 990 of 1000 with a recovery of 50 ends at 1000.
        record.shield = std::min(most, record.shield + recovered);
        Tell(titan);
    }
}

// ---- Harm

float Titans::ShareThatGetsThrough(const Titan& titan, const Blow& blow) const {
    // Less so than to a pilot, or a titan would have nothing to fear.
    constexpr float mildnessOfBots = 0.6f;
    // Harm that nobody caused gets through whole, past the shield's reduction as well.
    if (!blow.attacker) return 1;
    const bool isHead = blow.bodyPart == static_cast<int32_t>(fb::AttachBodyType::HEAD);
    const Row weakness = titan.row->Weakness();
    const float stopped = titan.bonuses.Raise(&fbs::TFxTitanConfig::TitanAttributeShieldDamageReduceEnum,
                                              titan.level->ShieldDamageReduce());
    // The factors multiply. A weapon factor of 0.5, a head factor of 2, a bot's 0.6 and a shield
    // that stops a quarter give 0.45, so a blow of 100 does 45. The reduction holds for the whole
    // blow while any shield is left, even for the part that goes on to the hull.
    return FactorOnTitans(blow.weaponRid) * (isHead && weakness ? weakness->Head() : 1) *
           (IsMild(match, *blow.attacker) ? mildnessOfBots : 1) *
           match.The<Buffs>().FactorOf(*blow.attacker, Buffs::Damage) *
           (titan.record->shield > 0 ? 1 - Clamp01(stopped) : 1);
}

Titan* Titans::Empty(int32_t uid) {
    Titan* titan = all.Find(uid);
    // After Add the state is E_VEHICLE_ST_NOT_SPAWNED, so a titan that still waits for its first
    // pilot does not count, and neither does a wreck.
    return titan && titan->isShown && titan->record->vehicleState == E_VEHICLE_ST_NOT_DRIVEN ? titan : nullptr;
}

void Titans::Harm(Titan& titan, const Blow& blow) {
    // A wreck has no pilot and is not Empty, so it cannot be destroyed twice. The comparison is
    // written this way round to turn away NaN as well as 0 and less.
    if (!(titan.pilot || Empty(titan.Uid())) || !(blow.damage > 0) || match.SecondsRun() < titan.safeUntil) return;
    FightVehiclePM& record = *titan.record;
    const int32_t damage = std::max(1, ToInteger(std::round(blow.damage * ShareThatGetsThrough(titan, blow))));
    // The shield takes what it can and the hull the rest, neither going below 0. A damage of 120
    // on a shield of 50 and 40 hp absorbs 50 and loses 40: 90 are credited, while 120 are shown.
    const int32_t absorbed = std::min(damage, record.shield), lost = std::min(damage - absorbed, record.hp);
    record.shield -= absorbed;
    record.hp -= lost;
    titan.hitAt = match.SecondsRun();
    // Has to come before Destroy, which clears the pilot.
    if (titan.pilot) CreditDamage(*titan.pilot, absorbed + lost, blow);
    Tell(titan);
    ShowHit(match, titan.Uid(), damage, blow);
    if (record.hp == 0) Destroy(titan, blow);
}

int32_t Titans::Repair(Titan& titan, int32_t amount) {
    FightVehiclePM& record = *titan.record;
    // No more than is missing: 250 on a titan with 900 of 1000 mends 100. Nothing is mended
    // without a pilot, or for an amount of 0 or less.
    const int32_t mended = std::min(amount, record.max_hp + record.maxHpAdd - record.hp);
    if (!titan.pilot || mended <= 0) return 0;
    record.hp += mended;
    Tell(titan);
    return mended;
}

void Titans::Destroy(Titan& titan, const Blow& blow) {
    // Kept aside, because Unseat clears it and the credit below still needs him.
    Fighter* pilot = titan.pilot;
    Unseat(titan);
    // When the pilot's death brought us here the titan may have hp left. The state must follow
    // Unseat, which sets it to not driven.
    titan.record->hp = titan.record->shield = 0;
    titan.record->vehicleState = E_VEHICLE_ST_DSTROYED;
    Tell(titan);
    // Should the titan be shown again before that, Show stops this clock.
    titan.vanishing.Start(secondsAsWreck, [this, &titan] { Show(titan, false); });
    // To wreck an empty one is nobody's feat, nor that it goes with a pilot who has died.
    if (!pilot || !pilot->IsAlive()) return;
    // Wrecking his own titan does not count as a feat, but is still announced below.
    if (blow.attacker && blow.attacker != pilot) {
        ++blow.attacker->record->killTitanCount;
        match.news.OfPlayer(blow.attacker->Uid());
    }
    destroyed(titan, *pilot, blow);
}

} // namespace practice
