/*
 * Keeps the points, deaths and streaks of the pilots, and ends the match when the leading side has
 * the winning score or the clock is at zero. Deaths and wrecks pass through Award, which drops
 * what no enemy has done, to Add, which books the points and looks for a victory. With strongholds
 * a side's score is what they have brought, and the points of pilots then serve for ranks and
 * figures but not for victory. End takes effect once: it settles the winner, then pays each person
 * and records his match.
 */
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
    match.died.Add(this, &Scores::OnDeath);
    match.The<Titans>().destroyed.Add(this, [this](Titan&, Fighter& pilot, const Blow& blow) {
        Award(pilot, blow, arena.config->KillTitanScore(), For::Titan);
    });
    match.secondPassed.Add(this, &Scores::PassSecond);

    match.showing.Add(this,
                      [this](Person& person) { arena.scene.titanResult = outcomes[person.fighter.Uid()].result; });
}

// A death ends the streak whoever caused it, but only an enemy's own streak grows by it. If he had
// 2 and his longest was 2, both become 3.
void Scores::OnDeath(Fighter& dead, const Blow& blow) {
    ++outcomes[dead.Uid()].deaths;
    outcomes[dead.Uid()].streak = 0;
    if (blow.attacker && blow.attacker->IsEnemyOf(dead)) {
        Outcome& his = outcomes[blow.attacker->Uid()];
        his.longestStreak = std::max(his.longestStreak, ++his.streak);
    }
    Award(dead, blow, arena.config->KillManScore(), For::Pilot);
}

void Scores::Award(const Fighter& loser, const Blow& blow, int32_t points, For feat) {
    if (blow.attacker && blow.attacker->IsEnemyOf(loser)) Add(*blow.attacker, points, feat);
}

void Scores::Add(Fighter& pilot, int32_t points, For feat) {
    // Scores stand still once the match is decided, so they go on agreeing with the results that
    // were paid.
    if (match.isDecided) return;
    pilot.record->score += points;
    outcomes[pilot.Uid()].points[feat] += points;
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
    // The new points may have changed the leader, so he is sought before his score is compared.
    FindLeader();
    if (leader && OfTeam(*leader) >= arena.config->FightScore()) End();
}

void Scores::PassSecond() {
    if (match.isDecided) return;
    --arena.scene.fightCountdown;
    arena.Tell();
    if (arena.scene.fightCountdown <= 0) End();
}

// A side must have more than the present leader, so 30 against 30 changes nothing and 31 does.
// While there is no leader it must have more than 0.
void Scores::FindLeader() {
    for (const Fighter* pilot : arena.Pilots()) {
        if (OfTeam(pilot->record->myTeamIndex) > (leader ? OfTeam(*leader) : 0)) leader = pilot->record->myTeamIndex;
    }
}

// One more than the number of pilots with a higher score, so equals share a rank: 50, 30, 30 and
// 10 give 1, 2, 2 and 4.
int32_t Scores::RankOf(const Fighter& pilot) const {
    return 1 + static_cast<int32_t>(std::ranges::count_if(arena.Pilots(), [&](const Fighter* other) {
               return (arena.IsSolo() || !other->IsEnemyOf(pilot)) && other->record->score > pilot.record->score;
           }));
}

// The other ranks here are among all pilots of the arena, while the rank handed in may be that
// within a team.
pb::TitanStatDTO Scores::FiguresOf(const Fighter& pilot, int32_t rank) {
    const std::vector<Fighter*> pilots = arena.Pilots();
    // Ranks the pilot by one figure. Without the special case below, a pilot with no kills among
    // eight would be second if only one other had any; so he is eighth.
    const auto rankBy = [&](auto figure) {
        // Who has nothing to show for it is the last.
        if (figure(pilot) <= 0) return static_cast<float>(pilots.size());
        const auto isBetter = [&](const Fighter* other) { return figure(*other) > figure(pilot); };
        return 1 + static_cast<float>(std::ranges::count_if(pilots, isBetter));
    };
    Outcome& his = outcomes[pilot.Uid()];
    pb::TitanStatDTO figures;
    figures.set_mvpcount(rank == 1);
    figures.set_topkeepkill(his.longestStreak);
    figures.set_weaknessdamage(pilot.weaknessDamage);
    figures.set_pilotkillscore(his.points[For::Pilot]);
    figures.set_titankillscore(his.points[For::Titan]);
    figures.set_strongholdscore(his.points[For::Place]);
    figures.set_totalscore(pilot.record->score);
    figures.set_pilotkillerrank(rankBy([](const Fighter& each) { return each.record->killCount; }));
    figures.set_titankillerrank(rankBy([](const Fighter& each) { return each.record->killTitanCount; }));
    figures.set_weaknessdamagerank(rankBy([](const Fighter& each) { return each.weaknessDamage; }));
    figures.set_totaldamagerank(rankBy([](const Fighter& each) { return each.damageDealt; }));
    // No death counts as one, which avoids a division by zero: 6 kills are worth 6 with no death
    // or one, and 3 with two. Find may come back with nothing for a pilot who has no entry yet.
    figures.set_kdrank(rankBy([this](const Fighter& each) {
        const Outcome* its = outcomes.Find(each.Uid());
        return static_cast<float>(each.record->killCount) / static_cast<float>(std::max(its ? its->deaths : 0, 1));
    }));
    return figures;
}

void Scores::End() {
    // The flag is set before anybody is paid, so a second call returns here and nobody is paid
    // twice.
    if (std::exchange(match.isDecided, true)) return;
    FindLeader();
    arena.scene.winTeam = leader.value_or(-1);
    for (const auto& person : match.people) GiveResult(*person);
}

void Scores::GiveResult(Person& person) {
    const Fighter& pilot = person.fighter;
    // In a solo match the loser may be level with the winner, and RankOf calls both first. The
    // larger of 1 and 2 then makes him second, while a loser who is fourth stays fourth.
    const bool hasWon = arena.scene.winTeam == pilot.record->myTeamIndex;
    // Alone, only the winner is first.
    const int32_t rank = std::max(RankOf(pilot), arena.IsSolo() && !hasWon ? 2 : 1);
    Outcome& his = outcomes[pilot.Uid()];
    his.result = PayForTitanMatch(match, person, hasWon, rank);
    GiveWeaponForSecondMatch(person.account);
    person.account.player.Tell(person.account.player->advFightRewardCash2);
    arena.Tell();
    // The scene's one field is filled for this person just before he is told of it. The copy in
    // his outcome fills it again when the match is shown to him later.
    arena.scene.titanResult = his.result;
    arena.TellTo(person, arena.scene.titanResult);
    // In a team match the rank that is recorded is that of the side: 2 - 1 is 1 for the winners,
    // and 2 - 0 is 2 for the others.
    RecordMatch(person.account, {.mode = static_cast<pb::FightMode>(match.scene.fightMode),
                                 .rank = arena.IsSolo() ? rank : 2 - hasWon,
                                 .seconds = ToInteger(match.SecondsRun()),
                                 .kills = pilot.record->killCount,
                                 .deaths = his.deaths,
                                 .damage = pilot.damageDealt,
                                 .skillsUsed = pilot.skillsUsed,
                                 .titanKills = pilot.record->killTitanCount,
                                 .inTitans = FiguresOf(pilot, rank)});
}

} // namespace practice
