/*
 * Puts beaten fighters down instead of letting them die, as long as a mate can still stand by
 * them. Catch opens a case, and from then on Bleed takes health each second while Advance counts
 * down any first aid on each tick. A case ends in HelpUp or in death, and each death is followed
 * by a look for patients who have nobody left. The case's helper links both sides: null means
 * bleeding, set means that aid is under way. People set it through BeginAid, bots through
 * CallForHelp.
 */
#include "practice/match/rules/fighting/KnockDowns.h"

#include "practice/Refuse.h"
#include "practice/match/Commands.h"
#include "practice/match/rules/belongings/Supplies.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

Row<fbs::FightConfig> AidConfig() { return StaticDataManager::instance().GetFightSceneConfig(); }

float MetresBetween(const Fighter& a, const Fighter& b) { return glm::distance(a.Position(), b.Position()); }

// The client offers the button from 2 m or so, and the server knows where both were a moment ago.
bool CanAid(const Fighter& helper, const Fighter& patient) {
    // Asked at the start of aid and again on each tick, so a helper who walks off, sits down or
    // goes down himself ends it.
    return helper.CanAct() && !helper.IsEnemyOf(patient) && !helper.IsSeated() &&
           MetresBetween(helper, patient) <= 2 + AidConfig()->RescueTolerntDist();
}

// Whatever it says, it ends the client's progress bar.
void AcknowledgeAid(const Fighter& fighter, bool hasHelped) {
    if (!fighter.person) return;
    auto& own = fighter.person->account.fightPlayer;
    own->firstAid_ACK = hasHelped;
    News::OfOwn(*fighter.person, own->firstAid_ACK);
}

void TellPatient(const Fighter& patient) {
    if (!patient.person) return;
    auto& own = patient.person->account.fightPlayer;
    own->startFirstAid = true;
    News::OfOwn(*patient.person, own->startFirstAid);
}

// Commands count only from people; bots get their aid through CallForHelp.
void GiveFirstAid(Match& match, Fighter& sender, const fb::CMD_FIRST_AID_Data& command) {
    if (sender.person) match.The<KnockDowns>().BeginAid(sender, command.PlayerUId());
}

void CancelFirstAid(Match& match, Fighter& sender) {
    if (sender.person) match.The<KnockDowns>().CancelAid(sender);
}

} // namespace

KnockDowns::KnockDowns(Match& match) : match(match) {
    OnCommand(match, fb::CMDType::FIRST_AID, GiveFirstAid);
    OnCommand(match, fb::CMDType::FIRST_AID_CANCEL, CancelFirstAid);
    match.beaten.Add(this, &KnockDowns::Catch);
    match.died.Add(this, &KnockDowns::OnDeath);
    match.secondPassed.Add(this, &KnockDowns::Bleed);
    match.ticked.Add(this, &KnockDowns::Advance);
    // One who comes back while being helped is told again, as his client has missed the start.
    match.returned.Add(this, [this](const Person& person) {
        const Case* his = cases.Find(person.fighter.Uid());
        if (his && his->helper) TellPatient(person.fighter);
    });
}

// ---- Going down

void KnockDowns::Catch(Fighter& victim, const Blow& blow) {
    // One who is in the air, swims, is already down or has no standing mate gets no case, and his
    // blow is left to take its course.
    const bool canCrawl = !victim.IsInTheAir() && victim.State() != fb::PlayerState::PLAYER_ST_SWIM;
    if (victim.IsKnockedDown() || !canCrawl || !NearestMateOf(victim)) return;
    cases.Add(victim.Uid(), Case{blow});
    // Not reset when he is helped up, so each later time down bleeds at the next rate.
    ++timesDown[victim.Uid()];
    victim.reloading.Stop();
    StopUsingSupply(match, victim);
    if (!match.IsMovedByClient(victim)) victim.Put(victim.Position(), victim.Yaw());
    // He starts with full health again, which now measures how long he has left to bleed. At least
    // 1, or he would be dead at once.
    victim.record->hp = std::max(victim.record->maxHp, 1);
    match.SetState(victim, fb::PlayerState::PLAYER_ST_DYING);
}

void KnockDowns::OnDeath(Fighter& dead, const Blow&) {
    // The aid must end while the case still exists, so that the helper gets up and his progress
    // bar ends.
    if (Case* his = cases.Find(dead.Uid())) EndAid(dead, *his, false);
    cases.Remove(dead.Uid());
    // The dead man may have been the last one standing of his team, and then the mates he leaves
    // lying cannot be saved.
    EndHopelessCases();
}

Fighter* KnockDowns::NearestMateOf(const Fighter& patient, bool onlyBots) const {
    Fighter* nearest = nullptr;
    for (auto& [uid, mate] : match.fighters) {
        // Mates who are knocked down themselves do not count, so a team that lies on the ground
        // entirely has nobody.
        if (&mate == &patient || mate.IsEnemyOf(patient) || !mate.IsAlive() || mate.IsKnockedDown()) continue;
        if (onlyBots && mate.person) continue;
        if (!nearest || MetresBetween(mate, patient) < MetresBetween(*nearest, patient)) nearest = &mate;
    }
    return nearest;
}

void KnockDowns::EndHopelessCases() {
    for (const auto& [uid, his] : cases) {
        Fighter& patient = *match.fighters.Find(uid);
        // Dies of the blow that knocked him down, so the kill goes to whoever struck it.
        if (!NearestMateOf(patient)) Kill(match, patient, Blow(his.blow));
    }
}

void KnockDowns::Bleed() {
    const Row config = AidConfig();
    const int32_t rates[] = {config->Dying1TimeDamage(), config->Dying2TimeDamage(), config->Dying3TimeDamage()};
    for (auto& [uid, his] : cases) {
        Fighter& patient = *match.fighters.Find(uid);
        if (!his.helper) {
            // May set the helper right away, and then the check below spares the patient this
            // second's loss.
            CallForHelp(patient, his);
        } else if (!std::exchange(his.isHelperSeen, true)) {
            // Only who stands kneels down, and a second ago the bot was still on his last steps.
            ShowAction(match, *his.helper, fb::ClientAction::CLIENT_ACTION_USE);
        }
        // Nobody bleeds while being helped, nor once the match is decided.
        if (his.helper || match.isDecided) continue;
        // The first time down uses rates[0], the second rates[1], the third and all later ones
        // rates[2]. At least 1 is lost each second, so bleeding always comes to an end.
        patient.record->hp -= std::max(1, rates[std::min(timesDown[uid], 3) - 1]);
        if (patient.record->hp > 0) {
            match.news.OfPlayer(uid);
            continue;
        }
        Blow last = his.blow;
        // A weapon's kill is reported as a death by bleeding; other causes stay as they were. The
        // change is made on a copy.
        if (last.cause == pb::KILL_BY_WEAPON && last.weaponRid > 0) last.cause = pb::KILL_BY_DYING;
        Kill(match, patient, last);
    }
}

// ---- Getting up

void KnockDowns::BeginAid(Fighter& helper, int32_t uid) {
    Case* his = cases.Find(uid);
    // A repeated command for the same patient must not start the wait anew.
    if (his && his->helper == &helper) return;
    // The clients offer the heart for enemies too.
    const bool isRefused = his && (his->helper || helper.IsEnemyOf(*match.fighters.Find(uid)));
    if (isRefused) Refuse(helper.person->account, &fbs::ErrorMapping::UnableToAct);
    // All that fails ends in CancelAid, which stops any aid he gives elsewhere and otherwise just
    // ends his progress bar. The refusal before it goes only to one who chose an enemy or a
    // patient already being helped.
    if (!his || isRefused || IsHelping(helper) || !CanAid(helper, *match.fighters.Find(uid))) return CancelAid(helper);
    helper.usingSupply.Stop();
    his->helper = &helper;
    his->secondsOfAidLeft = static_cast<float>(AidConfig()->FirstAidWaitTime());
    his->isHelperSeen = true;
    ShowAction(match, helper, fb::ClientAction::CLIENT_ACTION_USE);
    TellPatient(*match.fighters.Find(uid));
}

void KnockDowns::CancelAid(Fighter& helper) {
    for (auto& [uid, his] : cases) {
        if (his.helper == &helper) return EndAid(*match.fighters.Find(uid), his, false);
    }
    // His progress bar has to end in any case.
    AcknowledgeAid(helper, false);
}

bool KnockDowns::IsHelping(const Fighter& helper) const {
    for (const auto& [uid, his] : cases) {
        if (his.helper == &helper) return true;
    }
    return false;
}

void KnockDowns::CallForHelp(Fighter& patient, Case& his) {
    constexpr float earshot = 200;
    // In peace they leave all others to the people.
    if (match.The<Bots>().peace && !patient.person) return;
    Fighter* mate = NearestMateOf(patient, true);
    // Only the nearest bot is considered. If he cannot come, the patient goes on bleeding and the
    // call is repeated next second.
    if (!mate || mate->IsInTheAir() || IsHelping(*mate) || MetresBetween(*mate, patient) > earshot) return;

    // One whom the client moves comes by himself.
    if (!match.IsMovedByClient(*mate)) {
        // A spot 1.2 m from the patient on the mate's side: with the patient at x = 0 and the mate
        // at x = 10, that is x = 1.2. If a wall stands between that spot and the patient, the mate
        // is sent to the patient himself.
        const Vec3 there = patient.Position(), beside = there + Normalize(mate->Position() - there) * 1.2f;
        match.The<Bots>().Send(*mate, {match.ground.IsWallBetween(beside, there) ? there : beside}, false);
        if (match.ground.IsWallBetween(mate->Position(), there)) return;
    }
    // He is still on his way; a later call starts the aid once he is near enough.
    if (!CanAid(*mate, patient)) return;
    his.helper = mate;
    his.secondsOfAidLeft = static_cast<float>(AidConfig()->FirstAidWaitTime());
    his.isHelperSeen = false;
    TellPatient(patient);
}

void KnockDowns::Advance(float seconds) {
    for (auto& [uid, his] : cases) {
        if (!his.helper) continue;
        Fighter& patient = *match.fighters.Find(uid);
        // Checked before the time is counted, so aid that has just become impossible cannot
        // succeed on its last tick.
        if (!CanAid(*his.helper, patient)) {
            EndAid(patient, his, false);
        } else if ((his.secondsOfAidLeft -= seconds) <= 0) {
            // EndAid needs the case, which HelpUp removes, so it has to come first.
            EndAid(patient, his, true);
            HelpUp(patient);
        }
    }
}

void KnockDowns::EndAid(Fighter& patient, Case& his, bool hasHelped) {
    // Cleared before anybody is told. A case without a helper has nothing to end, so calling this
    // for one does no harm.
    Fighter* helper = std::exchange(his.helper, nullptr);
    if (!helper) return;
    ShowAction(match, *helper, fb::ClientAction::CLIENT_ACTION_FINISH_USE);
    AcknowledgeAid(*helper, hasHelped);
    AcknowledgeAid(patient, hasHelped);
}

void KnockDowns::HelpUp(Fighter& patient) {
    constexpr int32_t percentOfHealth = 30;
    cases.Remove(patient.Uid());
    // 100 at most gives 30. Whole numbers round down, so 3 at most would give 0, which is raised
    // to 1.
    patient.record->hp = std::max(1, patient.record->maxHp * percentOfHealth / 100);
    match.SetState(patient, fb::PlayerState::PLAYER_ST_STAND);
}

} // namespace practice
