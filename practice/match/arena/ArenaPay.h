#pragma once

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

class Match;

// Pays the person by the tables of the mode, as much experience as silver, and answers with his result.
varno::pb::TitanFightResultDTO PayForTitanMatch(Match& match, bool hasWon, int32_t rank);

} // namespace practice
