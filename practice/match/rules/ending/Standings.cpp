/*
 * Follows each death through to the pay and the end of the match. `Judge` gives a dead person his
 * result, then does the same for whoever has won by that death, and last settles the final rank of
 * those whose team can change nothing any more. All of it hangs on `standings`, and the result has
 * to be there before the final rank, which is reckoned from it. Once nobody's standing is open,
 * the match is decided.
 */
#include "practice/match/rules/ending/Standings.h"

#include "practice/lobby/Career.h"
#include "practice/lobby/Teams.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <set>

namespace practice {

Standings::Standings(Match& match) : match(match) {
    match.died.Add(this, &Standings::Judge);
    match.secondPassed.Add(this, &Standings::MeasureWays);
    match.showing.Add(this, &Standings::Show);
    match.abandoned.Add(this, &Standings::Record);
}

void Standings::Judge(Fighter& dead, const Blow& blow) {
    if (match.isDecided) return;
    if (dead.person) GiveResult(*dead.person, blow);
    for (const auto& person : match.people) {
        // Those who were down die with the last of their team, and each of them is judged.
        const bool hasWon = person->fighter.IsAlive() && RankOf(person->fighter) == 1;
        if (hasWon && standings[person->fighter.Uid()].rank == 0) GiveResult(*person, {});
    }
    bool isOpen = false;
    for (const auto& person : match.people) {
        const Standing& his = standings[person->fighter.Uid()];
        // It is over for him when he has a result and his team has either won or died out. A dead
        // person whose mates still fight keeps the match open.
        const bool isOver = his.rank && (RankOf(person->fighter) == 1 || !IsTeamAlive(person->fighter));
        if (isOver && !his.isFinal) GiveFinalRank(*person);
        isOpen |= !isOver;
    }
    match.isDecided = !isOpen;
}

int32_t Standings::RankOf(const Fighter& fighter) const {
    // Teams make the rank, not fighters: three living enemies from two teams leave him third.
    std::set<int32_t> rivals;
    for (const auto& [uid, other] : match.fighters) {
        if (other.IsAlive() && other.IsEnemyOf(fighter)) rivals.insert(other.record->myTeamIndex);
    }
    return 1 + static_cast<int32_t>(rivals.size());
}

bool Standings::IsTeamAlive(const Fighter& fighter) const {
    for (const auto& [uid, other] : match.fighters) {
        if (other.IsAlive() && !other.IsEnemyOf(fighter)) return true;
    }
    return false;
}

void Standings::GiveResult(Person& person, const Blow& lastBlow) {
    Standing& his = standings[person.fighter.Uid()];
    const int32_t kills = person.fighter.record->killCount;
    his.rank = RankOf(person.fighter);
    his.earned = Reward::For(person.account, match.scene.fightMode, his.rank, kills);
    const Reward paid = his.earned.PayTo(person.account);
    const float forAVideo = StaticDataManager::instance().GetGameConfig()->BattleRoyaleSilverPlus();
    // The smaller of the two leaves out the card's share and keeps to the week's limit: 200 earned
    // and 300 paid count as 200, but 200 earned and 50 paid count as 50.
    person.account.player->advFightRewardCash2 =
        ToInteger(static_cast<float>(std::min(his.earned.silver, paid.silver)) * forAVideo);

    pb::FightResultDTO result;
    result.set_rank(his.rank);
    result.set_cash2(paid.silver);
    result.set_endexp(paid.exp);
    result.set_iscash2weeklymax(paid.isLimited);
    result.set_killcount(kills);
    result.set_survivaltime(ToInteger(match.SecondsRun()));
    result.set_whokillyou(lastBlow.attacker ? lastBlow.attacker->Uid() : 0);
    result.set_ishithead(lastBlow.bodyPart == static_cast<int32_t>(fb::AttachBodyType::HEAD));
    result.set_weaponrid(lastBlow.weaponRid);
    result.set_killby(lastBlow.cause);
    result.set_sceneuuid(std::stoll(match.scene.sceneUUId));
    // The scene holds a single result, which the next person's overwrites, so each standing keeps
    // its own for `Show` to put back.
    his.result = match.scene.result = result;
    // The client shows no final rank before it has heard what a video would bring, even if that is nothing.
    person.account.player.Tell(person.account.player->advFightRewardCash2);
    match.news.To(person, match.fight, match.scene.result);
}

void Standings::GiveFinalRank(Person& person) {
    Standing& his = standings[person.fighter.Uid()];
    his.isFinal = true;
    his.rank = RankOf(person.fighter);
    // The kills are those of the first result, so they cancel out and the rank makes the
    // difference: 100 silver then and 160 now leave 60 to pay, before card and limit. A winner's
    // difference is nothing, yet he is told and recorded all the same.
    const Reward now = Reward::For(person.account, match.scene.fightMode, his.rank, his.result->killcount());
    const Reward paid = Reward{now.silver - his.earned.silver, now.exp - his.earned.exp}.PayTo(person.account);

    pb::FightAmendResultDTO amend;
    amend.set_endrank(his.rank);
    amend.set_amendcash2(paid.silver);
    amend.set_amendexp(paid.exp);
    amend.set_sceneuuid(his.result->sceneuuid());
    his.amend = match.scene.resultAmend = amend;
    match.news.To(person, match.fight, match.scene.resultAmend);
    Record(person);
}

void Standings::Show(Person& person) {
    const Standing& his = standings[person.fighter.Uid()];
    match.scene.result = his.result;
    match.scene.resultAmend = his.amend;
}

void Standings::MeasureWays() {
    for (const auto& person : match.people) {
        Standing& his = standings[person->fighter.Uid()];
        if (person->fighter.IsInTheAir() || his.rank) continue;
        const Vec3 place = person->fighter.Position();
        // The first place measured adds nothing. After that it is the straight line from one
        // second to the next, and time in the air is bridged by the line between the last place
        // before it and the first after it.
        his.metres += glm::distance(his.lastPlace.value_or(place), place);
        his.lastPlace = place;
    }
}

// Who gives up has no result, and who leaves his team to it keeps the rank that he had.
void Standings::Record(Person& person) {
    const Fighter& fighter = person.fighter;
    Standing& his = standings[fighter.Uid()];
    // Without a rank the exchange is not reached, so he can still be recorded later. With one, it
    // lets only the first call through, be it from the final rank or from his leaving.
    if (!his.rank || std::exchange(his.isRecorded, true)) return;
    RecordMatch(person.account, {.mode = static_cast<pb::FightMode>(match.scene.fightMode),
                                 .rank = his.rank,
                                 .seconds = his.result->survivaltime(),
                                 .metres = ToInteger(his.metres),
                                 .kills = his.result->killcount(),
                                 .deaths = !fighter.IsAlive(),
                                 .damage = fighter.damageDealt,
                                 .skillsUsed = fighter.skillsUsed,
                                 .withFriends = !Teams::IsAlone(person.account)});
}

} // namespace practice
