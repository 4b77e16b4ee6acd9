#pragma once

// What a player marks on the map or signals goes to his team, and back to himself.

#include "practice/match/Match.h"

#include "protocol/ClientEnums.h"

namespace practice {

// `place` is in fractions of the map's side, and below 0 takes his mark back. `detail` is the degrees of an alarm, or
// the rid of an item.
void Signal(Match& match, const Fighter& sender, ESignalBtnType type, Vec2 place, int32_t detail = 0);

} // namespace practice
