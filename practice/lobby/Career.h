// What is kept of a match: in the player's statistics, and in his tasks.
#pragma once

#include "protocol/ModelFields.h"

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
    int32_t titanKills = 0;
    // Of a titan match: his scores, ranks and the like, as if it were his whole career. The figures above need not be
    // in it.
    varno::Whole<varno::pb::TitanStatDTO> inTitans;
};

// Once for each match, and tells him.
void RecordMatch(Account& account, const MatchRecord& match);

} // namespace practice
