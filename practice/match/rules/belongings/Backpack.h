#pragma once

// What stacks goes into the backpack: ammunition, supplies, attachments and grenades.

#include "practice/match/rules/belongings/Loot.h"

namespace practice {

int32_t CountInBackpack(const Fighter& fighter, int32_t rid);
// How many more of them it holds.
int32_t RoomInBackpack(const Fighter& fighter, int32_t rid);

// What does not fit falls to the ground.
void Pack(Match& match, Fighter& fighter, Goods goods);
// Answers how many there were, at most `count`.
int32_t Unpack(Match& match, Fighter& fighter, int32_t rid, int32_t count);

} // namespace practice
