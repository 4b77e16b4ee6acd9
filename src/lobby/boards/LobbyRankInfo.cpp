/*
 * Turns leaderboard messages and the player's own models into rows of one shape. RowsOfBoard
 * copies a board's entries, HostRow builds the player's row from his statistics, and SortHostIn
 * merges that row into the others and numbers them afresh. The merge finds the player by isHost,
 * so the rows and the host row must be of the same mode and rank type. The tables are indexed by
 * the value of an enum, so their order must follow it.
 */
#include "lobby/boards/LobbyRankInfo.h"

#include "engine/base/Numbers.h"
#include "protocol/models/LeaderboardSystemPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

// The keys of `count` and `rate`, by ERankType.
constexpr std::pair<pb::RankDataType, pb::RankDataType> rankColumns[] = {
    {pb::RankDataType_WIN_COUNT, pb::RankDataType_WIN_RATE},
    {pb::RankDataType_KILL_COUNT, pb::RankDataType_KD_RATE},
    {pb::RankDataType_TITAN_SCORE, pb::RankDataType_TITAN_MVP_COUNT},
};

// A key that the entry lacks reads as 0, so an incomplete entry still makes a row.
float ColumnOf(const pb::RankDTO& rank, pb::RankDataType key) {
    const auto found = rank.data().find(key);
    return found == rank.data().end() ? 0 : found->second;
}

// By EFightMode, but for the titans.
constexpr struct {
    // Pointers to members let HostRow pick the statistics and both ranks with a single index.
    // Titan has no entry here and must be dealt with before the table is indexed.
    Whole<pb::VarnoStatDTO> PlayerPM::* stat;
    int32_t LeaderboardSystemPM::* winRank;
    int32_t LeaderboardSystemPM::* killRank;
} survivalBoards[] = {
    {&PlayerPM::soloStat, &LeaderboardSystemPM::mySoloWinRank, &LeaderboardSystemPM::mySoloKillRank},
    {&PlayerPM::team2Stat, &LeaderboardSystemPM::myTeam2WinRank, &LeaderboardSystemPM::myTeam2KillRank},
    {&PlayerPM::team4Stat, &LeaderboardSystemPM::myTeam4WinRank, &LeaderboardSystemPM::myTeam4KillRank},
};

} // namespace

// The divisor is at least 1: 7 kills without a death give 7, and 3 wins in 12 fights give 0.25.
float RatioOf(int32_t part, int32_t whole) { return static_cast<float>(part) / static_cast<float>(std::max(1, whole)); }

RankRows RowsOfBoard(const pb::LeaderboardDTO& board, ERankType rankType) {
    const auto [countKey, rateKey] = rankColumns[static_cast<size_t>(rankType)];
    RankRows rows;
    for (const pb::RankDTO& rank : board.ranks()) {
        LobbyRankInfo& row = *rows.emplace_back(MakeShared<LobbyRankInfo>());
        // The row is already in the list, so the size is its place counted from 1.
        row.rank = static_cast<int32_t>(rows.size());
        row.rankType = rankType;
        row.uid = rank.playeruid();
        row.isHost = row.uid == Models().PlayerPM()->uid;
        row.flagId = rank.portrait().nation();
        row.name = rank.portrait().nickname();
        row.count = engine::ToInteger(ColumnOf(rank, countKey));
        row.rate = ColumnOf(rank, rateKey);
    }
    return rows;
}

Shared<LobbyRankInfo> HostRow(EFightMode fightMode, ERankType rankType) {
    const PlayerPM& player = *Models().PlayerPM();
    const LeaderboardSystemPM& ranks = *Models().LeaderboardSystemPM();
    const auto row = MakeShared<LobbyRankInfo>();
    row->rankType = rankType;
    row->uid = player.uid;
    row->isHost = true;
    row->flagId = player.nation;
    row->name = player.nickname;
    // Must come before the table is indexed. The second column of a titan board is a count of
    // MVPs, not a ratio.
    if (fightMode == EFightMode::Titan) {
        row->rank = ranks.myTitanScoreRank;
        row->count = player.titanStat->totalscore();
        row->rate = static_cast<float>(player.titanStat->mvpcount());
        return row;
    }
    const auto& board = survivalBoards[static_cast<size_t>(fightMode)];
    const pb::VarnoStatDTO& stat = *(player.*board.stat);
    const bool byWins = rankType == ERankType::Win;
    row->rank = ranks.*(byWins ? board.winRank : board.killRank);
    row->count = byWins ? stat.wincount() : stat.killcount();
    // Wins are divided by fights, kills by deaths.
    row->rate = RatioOf(row->count, byWins ? stat.fightcount() : stat.deadcount());
    return row;
}

// With rows of 50, 40 and 30 and an unlisted host of 45, he is added because 45 > 30, sorts
// second, and host.rank becomes 2. An unlisted host who does not beat the last row is left out and
// keeps the rank he came with. The last row is taken for the lowest, so the rows must arrive in
// descending order.
void SortHostIn(RankRows& rows, LobbyRankInfo& host) {
    Shared<LobbyRankInfo> listed;
    for (const Shared<LobbyRankInfo>& row : rows) {
        if (row->isHost) listed = row;
    }
    if (listed) {
        listed->count = host.count;
        listed->rate = host.rate;
    } else if (rows.empty() || host.count > rows.back()->count) {
        // A copy, so the new rank has to be written back to the caller's host at the end.
        listed = rows.emplace_back(MakeShared<LobbyRankInfo>(host));
    }
    // Equal counts are ordered by uid, so that ties come out the same at each showing.
    std::ranges::sort(rows, [](const Shared<LobbyRankInfo>& a, const Shared<LobbyRankInfo>& b) {
        return a->count != b->count ? a->count > b->count : a->uid < b->uid;
    });
    for (int32_t rank = 0; const Shared<LobbyRankInfo>& row : rows) row->rank = ++rank;
    if (listed) host.rank = listed->rank;
}

} // namespace varno
