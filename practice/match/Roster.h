#pragma once

// Who takes part in a match, and under which rules: the models as its first push has them.

#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"

namespace practice {

struct Account;

size_t LargestTeamFor(varno::pb::FightMode mode);
bool HasTwoSides(int32_t mode);

// A made-up player who comes later. Answers his objID.
uint8_t EnrolSubstitute(varno::FightScenePM& scene, int32_t teamIndex);

// Who waits for a match together. The first of them is a person.
using Party = std::vector<Account*>;

struct Roster {
    // Made-up players fill up the teams, and the match to so many. Where there are two sides, each party goes to the
    // one with fewer players; else each is a team.
    Roster(const std::vector<Party>& parties, int32_t mode, int32_t players, int32_t sceneUId);

    varno::FightScenePM scene;
    // With what each gets to know alone.
    std::vector<std::pair<Account*, varno::FightPlayerPM>> people;
};

} // namespace practice
