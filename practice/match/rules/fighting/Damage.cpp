/*
 * Takes a blow from the uid that was hit to the loss of health and, if need be, to death.
 * `FindVictim` and `FindTarget` turn the uid into somebody who may be hurt, `Hurt` weighs the blow
 * and takes the health, and `Kill` clears up and reports. A blow at a titan's driver goes to the
 * titan instead. Listeners are called after the record has changed, so they see the new state.
 */
#include "practice/match/rules/fighting/Damage.h"

#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/titan/Titans.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

constexpr float mildnessOfBots = 0.25f;

struct BodyPart {
    float (fbs::EntityBodyPartWeakness::*weakness)() const;
    fb::EquipmentType armour;
};

// By AttachBodyType.
constexpr BodyPart bodyParts[] = {
    {&fbs::EntityBodyPartWeakness::Head, fb::EquipmentType::HEAD},
    {&fbs::EntityBodyPartWeakness::LArm, fb::EquipmentType::BODY},
    {&fbs::EntityBodyPartWeakness::RArm, fb::EquipmentType::BODY},
    {&fbs::EntityBodyPartWeakness::Body, fb::EquipmentType::BODY},
    {&fbs::EntityBodyPartWeakness::LLeg, fb::EquipmentType::LEG},
    {&fbs::EntityBodyPartWeakness::RLeg, fb::EquipmentType::LEG},
    {&fbs::EntityBodyPartWeakness::LFoot, fb::EquipmentType::FOOT},
    {&fbs::EntityBodyPartWeakness::RFoot, fb::EquipmentType::FOOT},
};

float ShareThatGetsThrough(Match& match, const Fighter& victim, const Blow& blow) {
    // What has no attacker, such as a fall, goes through whole, whatever the armour or the body
    // part.
    if (!blow.attacker) return 1;
    const StaticDataManager& data = StaticDataManager::instance();
    const Buffs& buffs = match.The<Buffs>();
    const bool isKnown = blow.bodyPart >= 0 && std::cmp_less(blow.bodyPart, std::size(bodyParts));
    // A number outside the table falls back to the part that a blow has by default; without this
    // the index would run past the array.
    const BodyPart& part = bodyParts[isKnown ? blow.bodyPart : Blow().bodyPart];

    const Shared<EquipmentPM> worn = victim.record->equipmentSlot.Get(static_cast<int32_t>(part.armour));
    const float percentStopped =
        static_cast<float>(worn ? data.GetEquipment(worn->rid)->Armor() : 0) + buffs.SumOf(victim, Buffs::Armour);
    const float weakness = (*Row(data.GetFightSceneConfig()->PilotWeakness()).*part.weakness)();
    const float strength = IsMild(match, *blow.attacker) ? mildnessOfBots : 1;
    // Armour of 30 and a buff of 10 stop 40 percent: with a weakness of 2 and no damage buff, 1.2
    // gets through, or 0.3 from a mild bot. Beyond 100 percent the share stays at 0 and cannot
    // turn into healing.
    return weakness * strength * buffs.FactorOf(*blow.attacker, Buffs::Damage) * Clamp01(1 - percentStopped / 100);
}

void CountKill(Match& match, Fighter& killer) {
    ++killer.record->killCount;
    match.news.OfPlayer(killer.Uid());
    if (!killer.person) return;
    killer.person->account.fightPlayer->killCount = killer.record->killCount;
    News::OfOwn(*killer.person);
}

} // namespace

// Bots never miss by nerves, and a practice is for learning. But in an arena one comes back at once, and a match that
// nobody can lose is none.
bool IsMild(const Match& match, const Fighter& attacker) { return !attacker.person && !match.IsInArena(); }

Fighter* FindVictim(Match& match, const Fighter& attacker, int32_t uid) {
    const Titan* titan = match.The<Titans>().all.Find(uid);
    Fighter* victim = titan ? titan->pilot : match.fighters.Find(uid);
    if (!victim || !victim->IsAlive() || !victim->record->gameStatus) return nullptr;
    // The attacker himself counts as a victim, so his own blow can hurt him.
    return victim == &attacker || victim->IsEnemyOf(attacker) ? victim : nullptr;
}

Vec3 Target::Position() const { return fighter ? fighter->Position() : empty->Position(); }

Target FindTarget(Match& match, const Fighter& attacker, int32_t uid) {
    return {FindVictim(match, attacker, uid), match.The<Titans>().Empty(uid)};
}

void Hurt(Match& match, Target target, const Blow& blow) {
    if (target.fighter) Hurt(match, *target.fighter, blow);
    // The other overload asks for itself whether the match is decided, but a titan without a pilot
    // does not pass through it.
    if (target.empty && !match.isDecided) match.The<Titans>().Harm(*target.empty, blow);
}

void Hurt(Match& match, Fighter& victim, const Blow& blow) {
    // Written this way round, the test also turns away damage that is not a number.
    if (!victim.IsAlive() || !(blow.damage > 0) || match.isDecided) return;
    Titans& titans = match.The<Titans>();
    if (Titan* titan = titans.DrivenBy(victim)) return titans.Harm(*titan, blow);
    if (match.SecondsRun() < victim.safeUntil) return;
    // Even a blow that armour stops entirely costs 1.
    const int32_t damage = std::max(1, ToInteger(std::round(blow.damage * ShareThatGetsThrough(match, victim, blow))));
    // Only health that he still had is credited, while the hit shows the whole blow: 40 against 25
    // health credits 25 and shows 40.
    const int32_t lost = std::min(damage, victim.record->hp);
    victim.record->hp -= lost;
    CreditDamage(victim, lost, blow);
    match.news.OfPlayer(victim.Uid());
    ShowHit(match, victim.Uid(), damage, blow);

    if (victim.record->hp == 0) match.beaten(victim, blow);
    // Asked again because a listener of `beaten` may have given him health, and then he lives on.
    if (victim.record->hp == 0) Kill(match, victim, blow);
}

void RunOver(Match& match, int32_t victimUid, Vec3 vehicle, float reach, const Blow& blow) {
    // The blow must have an attacker here, as it is used without a check.
    Fighter* victim = FindVictim(match, *blow.attacker, victimUid);
    if (!victim || victim->IsSeated() || glm::distance(victim->Position(), vehicle) > reach) return;
    Hurt(match, *victim, blow);
}

void CreditDamage(const Fighter& victim, int32_t damage, const Blow& blow) {
    if (!blow.attacker || blow.attacker == &victim) return;
    blow.attacker->damageDealt += damage;
    if (blow.bodyPart == static_cast<int32_t>(fb::AttachBodyType::HEAD)) blow.attacker->weaknessDamage += damage;
}

void ShowHit(Match& match, int32_t targetUid, int32_t damage, const Blow& blow) {
    pb::HitDTO hit;
    hit.set_attack(blow.attacker ? blow.attacker->Uid() : 0);
    hit.set_target(targetUid);
    hit.set_warndir(blow.offset);
    hit.set_damage(damage);
    hit.set_hitbodypart(blow.bodyPart);
    hit.set_hitresponseaction(blow.response);
    hit.set_damagetype(blow.shownAs);
    match.scene.hit = hit;
    match.news.OfScene(match.scene.hit);
}

void Kill(Match& match, Fighter& victim, const Blow& blow) {
    // Not every caller has brought the health down first: whoever deserts a match is killed with
    // what he has left.
    victim.record->hp = 0;
    victim.reloading.Stop();
    victim.usingSupply.Stop();
    victim.stroller.reset();
    victim.Put(victim.Position(), victim.Yaw());
    match.SetState(victim, fb::PlayerState::PLAYER_ST_DEAD);

    pb::KillReportDTO report;
    report.set_killer(blow.attacker ? blow.attacker->Uid() : 0);
    report.set_deadman(victim.Uid());
    report.set_weapon(blow.weaponRid);
    report.set_ishithead(blow.bodyPart == static_cast<int32_t>(fb::AttachBodyType::HEAD));
    report.set_killby(blow.cause);
    match.scene.killReport = report;
    match.news.OfScene(match.scene.killReport);

    // Has to come before `died`, where the standings read the count for the result of a winner.
    if (blow.attacker && blow.attacker != &victim) CountKill(match, *blow.attacker);
    match.died(victim, blow);
}

int32_t Heal(Match& match, Fighter& fighter, int32_t amount) {
    RemoteFightPlayerPM& record = *fighter.record;
    // At 90 of 100, an amount of 25 heals 10. At full health it comes to 0, and no news goes out.
    const int32_t healed = std::min(amount, record.maxHp - record.hp);
    if (!fighter.CanAct() || healed <= 0) return 0;
    record.hp += healed;
    match.news.OfPlayer(fighter.Uid());
    return healed;
}

} // namespace practice
