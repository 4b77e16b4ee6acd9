#include "practice/match/arena/Scores.h"

#include "practice/lobby/Career.h"
#include "practice/match/arena/ArenaPay.h"
#include "practice/match/arena/FirstWeapon.h"
#include "practice/match/titan/Titans.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

Scores::Scores(Match& match) : match(match), arena(match.The<Arena>()) {
    match.died.Add(this, [this](Fighter& dead, const Blow& blow) {
        if (dead.person) ++outcomes[dead.Uid()].deaths;
        Award(dead, blow, arena.config->KillManScore());
    });
    match.The<Titans>().destroyed.Add(
        this, [this](Titan&, Fighter& pilot, const Blow& blow) { Award(pilot, blow, arena.config->KillTitanScore()); });
    match.secondPassed.Add(this, &Scores::PassSecond);

    match.showing.Add(this,
                      [this](Person& person) { arena.scene.titanResult = outcomes[person.fighter.Uid()].result; });
}

void Scores::Award(const Fighter& loser, const Blow& blow, int32_t points) {
    if (blow.attacker && blow.attacker->IsEnemyOf(loser)) Add(*blow.attacker, points);
}

void Scores::Add(Fighter& pilot, int32_t points) {
    if (match.isDecided) return;
    pilot.record->score += points;
    match.news.OfPlayer(pilot.Uid());
    EndIfWon();
}

int32_t Scores::OfTeam(int32_t team) const {
    if (arena.HasStrongholds()) return team == 0 ? arena.scene.teamAOccupyScore : arena.scene.teamBOccupyScore;
    int32_t sum = 0;
    for (const Fighter* pilot : arena.Pilots()) sum += pilot->record->myTeamIndex == team ? pilot->record->score : 0;
    return sum;
}

void Scores::EndIfWon() {
    FindLeader();
    if (leader && OfTeam(*leader) >= arena.config->FightScore()) End();
}

void Scores::PassSecond() {
    if (match.isDecided) return;
    --arena.scene.fightCountdown;
    arena.Tell();
    if (arena.scene.fightCountdown <= 0) End();
}

void Scores::FindLeader() {
    for (const Fighter* pilot : arena.Pilots()) {
        if (OfTeam(pilot->record->myTeamIndex) > (leader ? OfTeam(*leader) : 0)) leader = pilot->record->myTeamIndex;
    }
}

int32_t Scores::RankOf(const Fighter& pilot) const {
    return 1 + static_cast<int32_t>(std::ranges::count_if(arena.Pilots(), [&](const Fighter* other) {
               return (arena.IsSolo() || !other->IsEnemyOf(pilot)) && other->record->score > pilot.record->score;
           }));
}

void Scores::End() {
    if (std::exchange(match.isDecided, true)) return;
    FindLeader();
    arena.scene.winTeam = leader.value_or(-1);
    for (const auto& person : match.people) GiveResult(*person);
}

void Scores::GiveResult(Person& person) {
    const Fighter& pilot = person.fighter;
    const bool hasWon = arena.scene.winTeam == pilot.record->myTeamIndex;
    // Alone, only the winner is first.
    const int32_t rank = std::max(RankOf(pilot), arena.IsSolo() && !hasWon ? 2 : 1);
    Outcome& his = outcomes[pilot.Uid()];
    his.result = PayForTitanMatch(match, person, hasWon, rank);
    GiveWeaponForSecondMatch(person.account);
    person.account.player.Tell(person.account.player->advFightRewardCash2);
    arena.Tell();
    arena.scene.titanResult = his.result;
    arena.TellTo(person, arena.scene.titanResult);
    RecordMatch(person.account, {.mode = static_cast<pb::FightMode>(match.scene.fightMode),
                                 .rank = arena.IsSolo() ? rank : 2 - hasWon,
                                 .seconds = ToInteger(match.SecondsRun()),
                                 .kills = pilot.record->killCount,
                                 .deaths = his.deaths,
                                 .damage = pilot.damageDealt,
                                 .skillsUsed = pilot.skillsUsed,
                                 .titanKills = pilot.record->killTitanCount,
                                 .score = pilot.record->score,
                                 .isMvp = rank == 1});
}

} // namespace practice
