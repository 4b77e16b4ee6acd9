/*
 * Gives fighters the buffs of their skills and settles the hits of projectiles that skills fire.
 * Passive skills are handled once, when the constructor goes through the people of the match, so
 * those must be there already. Active ones go through Cast, which checks and sets the time in
 * readyAt, and Show turns the same times into what clients see of the cooldown. Projectile hits
 * come by a command of their own and do not touch the cooldown.
 */
#include "practice/match/rules/fighting/Skills.h"

#include "practice/lobby/Shop.h"
#include "practice/match/Commands.h"
#include "practice/match/rules/fighting/Blast.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <charconv>

namespace practice {

namespace {

// The node names it among its arguments: "... bulletBeh = 2; ...".
Row<fbs::TFxFirearmBulletBehavior> ProjectileOfNode(int32_t nodeRid) {
    const StaticDataManager& data = StaticDataManager::instance();
    const std::string_view args = TextOf(data.getZevavNode(nodeRid)->Args());
    // Looks for the first digit after the name. In "bulletBeh = 2;" that is the 2, and reading
    // stops at the semicolon. If the name is missing, the second search starts past the end and
    // finds nothing either, so the rid stays 0.
    const size_t digits = args.find_first_of("0123456789", args.find("bulletBeh"));
    int32_t rid = 0;
    if (digits != std::string_view::npos) std::from_chars(args.data() + digits, args.data() + args.size(), rid);
    return data.getFirearmBulletBeh(rid);
}

void HitByFlow(Match& match, Fighter& caster, const fb::CMD_ZEVAV_BULLET_HIT_Data& command) {
    const Row explosion = ProjectileOfNode(command.Rid())->ExplodeModule();
    const Blast blast{compressed_64bit_postion().FromI64ToVector(command.ExplodePos()),
                      static_cast<float>(explosion->ExplodeDamage()), explosion->ExplodeInnerRadius(),
                      explosion->ExplodeRadius(), explosion->Decay()};
    for (const fb::SHOOT_HIT_TARGET_Data* hit : Each(command.TargetList())) {
        const Target target = FindTarget(match, caster, hit->Target());
        // The caster's own projectile hurts him only if its row allows friendly damage.
        if (!target || !blast.Reaches(target.Position()) || (target.fighter == &caster && !explosion->FriendlyDamage()))
            continue;
        Hurt(match, target,
             {.damage = blast.DamageAt(target.Position(), false),
              .attacker = &caster,
              .cause = pb::KILL_BY_SKILL,
              .offset = hit->HitOffset(),
              .response = command.HitAction()});
    }
}

// In a battle royale the one that he wears; in an arena all that he has or that his level brings, since the hangar lets
// him choose none.
bool WorksFor(const Person& person, const fbs::Skill& passive, bool inArena) {
    // An arena accepts either ground: a high enough level, or owning the skill.
    const PlayerPM& player = *person.account.player;
    if (!inArena) return player.equipPassiveSkill == passive.Rid();
    return player.level >= passive.RequireLevel() || HasSkill(person.account, passive.Rid());
}

} // namespace

Skills::Skills(Match& match) : match(match) {
    OnCommand(match, fb::CMDType::CAST_SPELL, [](Match& match, Fighter& sender) { match.The<Skills>().Cast(sender); });
    OnCommand(match, fb::CMDType::ZEVAV_BULLET_HIT, HitByFlow);
    match.showing.Add(this, &Skills::Show);
    for (const auto& person : match.people) {
        for (const auto& [rid, skill] : StaticDataManager::instance().getSkillMap()) {
            if (!skill->IsPassive() || !WorksFor(*person, *skill, match.IsInArena())) continue;
            // A skill's effects are the numbers of its buffs. The last argument sets these apart
            // from the buffs of Cast, which leaves it out.
            for (const int32_t buff : Each(skill->Effects())) match.The<Buffs>().Add(person->fighter, buff, true);
        }
    }
}

void Skills::Cast(Fighter& caster) {
    const Row skill = StaticDataManager::instance().getSkill(caster.record->carriedSkillRId);
    // The two clocks need not agree to the frame.
    constexpr float tolerance = 0.5f;
    // A reference into the map, so setting it below stores the new time. The caster has an entry
    // from his first attempt on, even if that is turned down.
    float& ready = readyAt[caster.Uid()];
    // With the skill ready at second 40, a cast at 39.5 passes and one at 39.4 does not.
    if (!skill || skill->IsPassive() || !caster.CanAct() || match.SecondsRun() < ready - tolerance) return;
    // The row counts in milliseconds: 20000 makes it ready 20 seconds from now. It counts from
    // this cast, not from when the skill was ready.
    ready = match.SecondsRun() + static_cast<float>(skill->Cd()) / 1000;
    ++caster.skillsUsed;
    ShowAction(match, caster, fb::ClientAction::CLIENT_ACTION_CAST_SKILL);
    for (const int32_t buff : Each(skill->Effects())) match.The<Buffs>().Add(caster, buff);
}

void Skills::Show(Person&) {
    for (const auto& [uid, ready] : readyAt) {
        // Whole seconds, rounded up, so 12.3 shows as 13 and 0 appears only when the time is
        // really over. Times already past are held at 0.
        const float left = std::max(0.0f, ready - match.SecondsRun());
        match.scene.remotePlayers.Get(uid)->castSkill_RemainTime = ToInteger(std::ceil(left));
    }
}

} // namespace practice
