#pragma once

// The one level-up that a player can have running.

#include "protocol/Messages.h"

#include <cstdint>

namespace varno {

// With `useCash` it is done at once, for gold.
void StartLevelUp(pb::LevelUpSlotENUM kind, int32_t uid, bool useCash);
// When its time is over; or before, with gold for the rest.
void CompleteLevelUp(bool useCash);
// For a video that was watched.
void AdvLevelUp();
void ItemAccLevelUp(int32_t itemRid, int32_t count);

} // namespace varno
