#pragma once

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

class Match;
struct Person;

// Pays him by the tables of the mode, as much experience as silver, and answers with his result.
varno::pb::TitanFightResultDTO PayForTitanMatch(Match& match, Person& person, bool hasWon, int32_t rank);

} // namespace practice
