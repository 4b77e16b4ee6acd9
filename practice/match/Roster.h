#pragma once

// Who takes part in a match, and under which rules: the models as its first push has them.

#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"

namespace practice {

struct Account;

size_t LargestTeamFor(varno::pb::FightMode mode);

struct Roster {
    // The player is the first, his team mates follow, and made-up players fill up his team, and the match to so many.
    Roster(Account& player, const std::vector<Account*>& team, int32_t players, int32_t sceneUId);

    varno::FightScenePM scene;
    varno::FightPlayerPM own;
};

} // namespace practice
