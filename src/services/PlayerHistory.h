#pragma once

// How long the player has been with us, as the reports to the outside count it.

#include "core/time/LocalTime.h"

#include <optional>

namespace varno::PlayerHistory {

// Since 1 January 2007 on the device's calendar. Stored values count from there.
TimeSpan SinceEpoch();
// Whether his first login was a day ago or more. The first call is that login.
bool IsPastFirstDay();

// Of battle royale, that he has finished.
int32_t FightCount();
// The one that he is in, from 1. Only the first ten are reported.
std::optional<int32_t> ReportedBattleNumber();

} // namespace varno::PlayerHistory
