#pragma once

// The chips on the active page of a person's titan. They count in titan matches only.

#include "practice/match/titan/Bonuses.h"
#include "protocol/models/PilotPM.h"

namespace practice {

// Null when he owns no titan.
varno::Shared<varno::PilotTitanChipMainboardPM> ActiveChipPage(const varno::PilotPM& owned);

// Of the attack and defence chips, each at the level that its experience has reached.
Bonuses BonusesOfChips(const varno::PilotPM& owned);

} // namespace practice
