// A row of a leaderboard, and how the rows are made of what the server has sent.
#pragma once

#include "protocol/ClientEnums.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateForCell.h"

#include <string>

namespace varno {

struct LobbyRankInfo final : ListRecord {
    int32_t uid = 0;
    int32_t flagId = 0;
    int32_t rank = 0; // below 1: not on the board
    std::string name;
    int32_t count = 0; // what is ranked
    float rate = 0;    // the second column
    bool isHost = false;
    ERankType rankType = ERankType::Win;
};

using RankRows = std::vector<Shared<LobbyRankInfo>>;

// In the server's order.
RankRows RowsOfBoard(const pb::LeaderboardDTO& board, ERankType rankType);
// From the player's own statistics, which are newer than any board.
Shared<LobbyRankInfo> HostRow(EFightMode fightMode, ERankType rankType);
// Puts those newer figures into the board, and gives him the rank that they have there.
void SortHostIn(RankRows& rows, LobbyRankInfo& host);

// Of kills and deaths, wins and fights: there was one at least.
float RatioOf(int32_t part, int32_t whole);

} // namespace varno
