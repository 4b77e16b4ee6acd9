/*
 * Adds one match to the player's lasting statistics and to the progress of his tasks. RecordMatch
 * sends it by mode to the survival or the titan figures, and then feeds the tasks that both kinds
 * share. Amounts that add up over matches go to Count, and those for a single match go to Reach.
 * The player's model is told once, after all the figures are in place.
 */
#include "practice/lobby/Career.h"

#include "practice/Account.h"
#include "practice/lobby/Tasks.h"

#include "varno_pb.pb.h"

namespace practice {

namespace {

// A template, because it serves two message types that have these four fields by the same names.
template<class Stat> void AddCommonFigures(Stat& stat, const MatchRecord& match) {
    stat.set_fightcount(stat.fightcount() + 1);
    stat.set_killcount(stat.killcount() + match.kills);
    stat.set_deadcount(stat.deadcount() + match.deaths);
    stat.set_wincount(stat.wincount() + (match.rank == 1));
}

void AddSurvivalFigures(Whole<pb::VarnoStatDTO>& kept, const MatchRecord& match) {
    pb::VarnoStatDTO stat = *kept;
    AddCommonFigures(stat, match);
    // The lower bound matters: a record whose rank was never set has 0, which must not pass for a
    // place in the top ten.
    stat.set_top10count(stat.top10count() + (match.rank >= 1 && match.rank <= 10));
    kept = stat;
}

void RecordSurvival(Account& account, const MatchRecord& match) {
    PlayerPM& player = *account.player;
    AddSurvivalFigures(match.mode == pb::SOLO     ? player.soloStat
                       : match.mode == pb::TEAM_2 ? player.team2Stat
                                                  : player.team4Stat,
                       match);
    // A survival match is thus entered twice, under its own mode and in oldStat, which sums up all
    // three.
    AddSurvivalFigures(player.oldStat, match);
    Reach(account, pb::DAILYTASK_VARNO_KILL_PERSON_PER_MATCH, match.kills);
    Count(account, pb::DAILYTASK_VARNO_WIN, match.rank == 1);
}

void RecordTitans(Account& account, const MatchRecord& match) {
    const pb::TitanStatDTO& his = *match.inTitans;
    pb::TitanStatDTO stat = *account.player->titanStat;
    // His rank is the mean of those that he had in his matches.
    const auto before = static_cast<float>(stat.fightcount());
    // Here before is the number of matches without this one, taken before AddCommonFigures raises
    // it. A mean of 4 over 3 matches and a new rank of 8 give (4 * 3 + 8) / 4 = 5. In the first
    // match the new rank alone counts.
    const auto mean = [before](float all, float latest) { return (all * before + latest) / (before + 1); };
    stat.set_pilotkillerrank(mean(stat.pilotkillerrank(), his.pilotkillerrank()));
    stat.set_titankillerrank(mean(stat.titankillerrank(), his.titankillerrank()));
    stat.set_weaknessdamagerank(mean(stat.weaknessdamagerank(), his.weaknessdamagerank()));
    stat.set_totaldamagerank(mean(stat.totaldamagerank(), his.totaldamagerank()));
    stat.set_kdrank(mean(stat.kdrank(), his.kdrank()));

    // Fights, kills, deaths and wins come from the record itself, and the scores below from his
    // titan figures.
    AddCommonFigures(stat, match);
    stat.set_mvpcount(stat.mvpcount() + his.mvpcount());
    // A best value, not a sum: 7 stays 7 after a match with 5.
    stat.set_topkeepkill(std::max(stat.topkeepkill(), his.topkeepkill()));
    stat.set_weaknessdamage(stat.weaknessdamage() + his.weaknessdamage());
    stat.set_pilotkillscore(stat.pilotkillscore() + his.pilotkillscore());
    stat.set_titankillscore(stat.titankillscore() + his.titankillscore());
    stat.set_strongholdscore(stat.strongholdscore() + his.strongholdscore());
    stat.set_totalscore(stat.totalscore() + his.totalscore());
    account.player->titanStat = stat;

    Count(account, pb::DAILYTASK_TITAN_RANK, match.rank == 1);
    Count(account, pb::CHALLENGE_TASK_TITAN_SCORE, his.totalscore());
    Count(account, pb::CHALLENGE_TASK_TITAN_MVP, his.mvpcount());
    Reach(account, pb::CHALLENGE_TASK_TITAN_SCORE_PER_MATCH, his.totalscore());
}

} // namespace

void RecordMatch(Account& account, const MatchRecord& match) {
    // Rests on the order of the enum: the survival modes must not lie above TEAM_4, and whatever
    // does is taken for a titan match, whose inTitans is then read.
    match.mode <= pb::TEAM_4 ? RecordSurvival(account, match) : RecordTitans(account, match);
    const std::pair<pb::DailyTaskType, int32_t> sums[] = {
        {pb::DAILYTASK_ANY_FIGHT, 1},
        {pb::DAILYTASK_TEAM_FIGHT, match.withFriends},
        {pb::DAILYTASK_KILL_PERSON, match.kills},
        {pb::DAILYTASK_KILL_TITAN, match.titanKills},
        {pb::DAILYTASK_DO_DAMAGE, match.damage},
        {pb::DAILYTASK_USE_SKILL, match.skillsUsed},
        {pb::DAILYTASK_MOVEMENT, match.metres},
        {pb::DAILYTASK_GAME_TIME, match.seconds},
    };
    for (const auto& [type, amount] : sums) Count(account, type, amount);
    // Wins of both kinds count for this task, whereas the daily tasks for winning are counted
    // apart, in the two functions above.
    Count(account, pb::CHALLENGE_TASK_WIN, match.rank == 1);
    Count(account, pb::CHALLENGE_TASK_DO_DAMAGE, match.damage);
    Reach(account, pb::CHALLENGE_TASK_DO_DAMAGE_PER_MATCH, match.damage);
    Reach(account, pb::CHALLENGE_TASK_KILL_PLAYER_PER_MATCH, match.kills);
    Reach(account, pb::CHALLENGE_TASK_KILL_TITAN_PER_MATCH, match.titanKills);
    account.player.Tell();
}

} // namespace practice
