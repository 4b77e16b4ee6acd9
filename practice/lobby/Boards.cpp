/*
 * Answers a request for a leaderboard with invented rows, and one for statistics with the player's
 * own titan figures. ShowBoard looks up the board's model, lets StandingOn compare the player with
 * the least figure that the configuration asks for, and stores his rank. Then it tells either the
 * checksum alone or a board from MakeUpBoard, which starts from that same least figure.
 */
#include "data/StaticDataManager.h"
#include "engine/time/Random.h"
#include "practice/Account.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int32_t rowsOfABoard = 100;

// The same hundred strangers each time, from the best down to the least that a board asks for.
pb::LeaderboardDTO MakeUpBoard(pb::LeaderboardType type, int32_t least) {
    constexpr const char* heads[] = {"Ash",  "Bram",  "Cinder", "Dusk", "Ember", "Flint",
                                     "Gale", "Hazel", "Iron",   "Jet",  "Kite"};
    constexpr const char* tails[] = {"fox",  "wing",  "runner", "hawk",  "smith",
                                     "fall", "brook", "drift",  "spark", "wolf"};
    constexpr int32_t nations[] = {35001, 35002, 35003, 35050};
    // Win boards have odd types and kill boards even ones, in step with the alternating table in
    // StandingOn. The titan board lies six after the first win board and so is odd too, which is
    // why it is ruled out first.
    const bool isTitans = type == pb::LeaderboardType_TITAN_SCORE, byWins = !isTitans && type % 2 == 1;
    const auto countKey = isTitans ? pb::RankDataType_TITAN_SCORE
                          : byWins ? pb::RankDataType_WIN_COUNT
                                   : pb::RankDataType_KILL_COUNT;
    const auto rateKey = isTitans ? pb::RankDataType_TITAN_MVP_COUNT
                         : byWins ? pb::RankDataType_WIN_RATE
                                  : pb::RankDataType_KD_RATE;
    const float bestRate = isTitans ? 90 : byWins ? 0.4f : 6;

    // Seeded with the type, so that a board asked for again has the same rates.
    Random chance(type);
    pb::LeaderboardDTO board;
    for (int32_t i = 0; i < rowsOfABoard; ++i) {
        // Falls from 0.99 in the first row to 0 in the last. Its cube makes the top steep: with a
        // least figure of 10, the first row counts 592, the fiftieth 85 and the last 10.
        const float merit = static_cast<float>(rowsOfABoard - 1 - i) / rowsOfABoard;
        // There are 11 * 10 = 110 names. 7 shares no factor with 110, so the hundred rows get a
        // hundred different numbers, and 11 and 10 share none either, so each number has its own
        // name: 23 is head 1 and tail 3, "Bramhawk".
        const size_t who = static_cast<size_t>(i * 7 + type * 13) % (std::size(heads) * std::size(tails));
        pb::RankDTO& rank = *board.add_ranks();
        rank.set_playeruid(2000 + static_cast<int32_t>(who));
        rank.mutable_portrait()->set_nickname(std::string(heads[who % std::size(heads)]) +
                                              tails[who % std::size(tails)]);
        rank.mutable_portrait()->set_nation(nations[who % std::size(nations)]);
        (*rank.mutable_data())[countKey] = std::floor(static_cast<float>(least) * (1 + 60 * merit * merit * merit));
        (*rank.mutable_data())[rateKey] = bestRate * (0.1f + merit * chance.Float(0.6f, 0.9f));
    }
    return board;
}

// The rank refers to a field of the account's own model, so writing to it changes the account.
struct Standing {
    int32_t count, least;
    int32_t& rank;
};

Standing StandingOn(Account& account, pb::LeaderboardType type) {
    const PlayerPM& player = *account.player;
    LeaderboardSystemPM& own = *account.leaderboards;
    const Row config = StaticDataManager::instance().GetGameConfig();
    const int32_t wins = config->LeaderboardMinWinCount(), kills = config->LeaderboardMinKillCount();
    // The order must follow the enum from SOLO_WIN on, because the type less SOLO_WIN is the
    // index. The caller makes sure that the type is a real one.
    const Standing standings[] = {
        {player.soloStat->wincount(), wins, own.mySoloWinRank},
        {player.soloStat->killcount(), kills, own.mySoloKillRank},
        {player.team2Stat->wincount(), wins, own.myTeam2WinRank},
        {player.team2Stat->killcount(), kills, own.myTeam2KillRank},
        {player.team4Stat->wincount(), wins, own.myTeam4WinRank},
        {player.team4Stat->killcount(), kills, own.myTeam4KillRank},
        {player.titanStat->totalscore(), config->TitanLeaderboardMinIntegral(), own.myTitanScoreRank},
    };
    return standings[type - pb::LeaderboardType_SOLO_WIN];
}

void ShowBoard(Account& account, const pb::FetchLeaderboardDataParam& param) {
    const pb::LeaderboardType type = param.leaderboardtype();
    // The key joins type and section: type 3 is looked up as 30 + Section1. A type outside the
    // enum is never looked up.
    const Shared<LeaderboardPM> board =
        pb::LeaderboardType_IsValid(type) ? account.leaderboards->leaderboards.Get(type * 10 + pb::Section1) : nullptr;
    if (!board) return;
    // Any rank will do for one who is good enough: the client sorts him in.
    const Standing standing = StandingOn(account, type);
    // One who reaches the least figure gets 101, just past the hundred made-up rows, and any other
    // gets 0.
    standing.rank = standing.count >= standing.least ? rowsOfABoard + 1 : 0;
    if (!param.needdata()) return account.leaderboards.Tell(board->leaderboardMD5);
    board->leaderboardData = MakeUpBoard(type, standing.least);
    account.leaderboards.Tell(board->leaderboardData);
}

} // namespace

void LearnBoards(GameServer& server) {
    using enum fb::VarnoChannel;
    OnRequest<pb::FetchLeaderboardDataParam>(server, E_FETCH_LEADERBOARD_DATA, ShowBoard);
    server.On(E_FETCH_STAT_DATA, [&server](Client& client, const std::string&) {
        auto& player = server.AccountOf(client).player;
        player.Tell(player->titanStat);
    });
}

} // namespace practice
