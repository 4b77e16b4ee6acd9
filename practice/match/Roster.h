#pragma once

// Who takes part in a match, and under which rules: the models as its first push has them.

#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"

namespace practice {

struct Account;

size_t LargestTeamFor(varno::pb::FightMode mode);

// A made-up player who comes later. Answers his objID.
uint8_t EnrolSubstitute(varno::FightScenePM& scene, int32_t teamIndex);

struct Roster {
    // The player is the first, his team mates follow, and made-up players fill up his team, and the match to so many.
    Roster(Account& player, const std::vector<Account*>& team, int32_t mode, int32_t players, int32_t sceneUId);

    varno::FightScenePM scene;
    varno::FightPlayerPM own;
};

} // namespace practice
