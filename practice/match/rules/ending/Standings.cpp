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
    match.secondPassed.Add(this, &Standings::MeasureHisWay);
    match.abandoned.Add(this, &Standings::Record);
}

void Standings::Judge(Fighter& dead, const Blow& blow) {
    if (match.isDecided) return;
    if (match.IsPerson(dead)) GiveResult(blow);
    if (match.Person().IsAlive() && Rank() == 1) GiveResult({});
    if (rank && (Rank() == 1 || !IsTeamAlive())) GiveFinalRank();
}

int32_t Standings::Rank() const {
    std::set<int32_t> rivals;
    for (const auto& [uid, fighter] : match.fighters) {
        if (fighter.IsAlive() && fighter.IsEnemyOf(match.Person())) rivals.insert(fighter.record->myTeamIndex);
    }
    return 1 + static_cast<int32_t>(rivals.size());
}

bool Standings::IsTeamAlive() const {
    for (const auto& [uid, fighter] : match.fighters) {
        if (fighter.IsAlive() && !fighter.IsEnemyOf(match.Person())) return true;
    }
    return false;
}

void Standings::GiveResult(const Blow& lastBlow) {
    const int32_t kills = match.Person().record->killCount;
    rank = Rank();
    earned = Reward::For(match.scene.fightMode, rank, kills);
    const Reward paid = earned.PayTo(match.account);
    const float forAVideo = StaticDataManager::instance().GetGameConfig()->BattleRoyaleSilverPlus();
    match.account.player->advFightRewardCash2 =
        ToInteger(static_cast<float>(std::min(earned.silver, paid.silver)) * forAVideo);

    pb::FightResultDTO result;
    result.set_rank(rank);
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
    match.scene.result = result;
    // The client shows no final rank before it has heard what a video would bring, even if that is nothing.
    match.account.player.Tell(match.account.player->advFightRewardCash2);
    match.news.OfScene(match.scene.result);
}

void Standings::GiveFinalRank() {
    match.isDecided = true;
    rank = Rank();
    const Reward now = Reward::For(match.scene.fightMode, rank, match.scene.result->killcount());
    const Reward paid = Reward{now.silver - earned.silver, now.exp - earned.exp}.PayTo(match.account);

    pb::FightAmendResultDTO amend;
    amend.set_endrank(rank);
    amend.set_amendcash2(paid.silver);
    amend.set_amendexp(paid.exp);
    amend.set_sceneuuid(match.scene.result->sceneuuid());
    match.scene.resultAmend = amend;
    match.news.OfScene(match.scene.resultAmend);
    Record();
}

void Standings::MeasureHisWay() {
    const Fighter& person = match.Person();
    if (person.IsInTheAir() || rank) return;
    metres += glm::distance(lastPlace.value_or(person.Position()), person.Position());
    lastPlace = person.Position();
}

// Who gives up has no result, and who leaves his team to it keeps the rank that he had.
void Standings::Record() {
    if (!rank || std::exchange(isRecorded, true)) return;
    const Fighter& person = match.Person();
    RecordMatch(match.account, {.mode = static_cast<pb::FightMode>(match.scene.fightMode),
                                .rank = rank,
                                .seconds = match.scene.result->survivaltime(),
                                .metres = ToInteger(metres),
                                .kills = match.scene.result->killcount(),
                                .deaths = !person.IsAlive(),
                                .damage = person.damageDealt,
                                .skillsUsed = person.skillsUsed,
                                .withFriends = !Teams::IsAlone(match.account)});
}

} // namespace practice
