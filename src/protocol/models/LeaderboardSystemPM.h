#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct LeaderboardPM {
    int32_t uid = 0;                               // LeaderboardType * 10 + LeaderboardSectionType
    Whole<pb::Leaderboard_MD5_DTO> leaderboardMD5; // of the newest list: when it differs, it is time to fetch
    Whole<pb::LeaderboardDTO> leaderboardData;
};

struct LeaderboardSystemPM {
    static constexpr int32_t cacheId = 32001;

    Elements<LeaderboardPM> leaderboards;
    int32_t mySoloWinRank = 0;
    int32_t mySoloKillRank = 0;
    int32_t myTeam2WinRank = 0;
    int32_t myTeam2KillRank = 0;
    int32_t myTeam4WinRank = 0;
    int32_t myTeam4KillRank = 0;
    int32_t myTitanScoreRank = 0;
};

} // namespace varno
