// The player's statistics, and the leaderboards.
#pragma once

#include "protocol/Messages.h"

namespace varno {

void FetchStatData();

// Without `needData` only the board's digest comes.
void FetchLeaderboardData(pb::LeaderboardType board, bool needData);

} // namespace varno
