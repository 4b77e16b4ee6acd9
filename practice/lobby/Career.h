// What is kept of a match: in the player's statistics, and in his tasks.
#pragma once

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

struct Account;

struct MatchRecord {
    varno::pb::FightMode mode{};
    int32_t rank = 0; // 1 has won
    int32_t seconds = 0;
    int32_t metres = 0;
    int32_t kills = 0;
    int32_t deaths = 0;
    int32_t damage = 0;
    int32_t skillsUsed = 0;
    bool withFriends = false;
    // In titan matches.
    int32_t titanKills = 0;
    int32_t score = 0;
    bool isMvp = false;
};

// Once for each match, and tells him.
void RecordMatch(Account& account, const MatchRecord& match);

} // namespace practice
