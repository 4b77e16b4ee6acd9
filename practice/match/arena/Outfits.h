#pragma once

// What a pilot carries in a titan match, life after life: a person what he has chosen in the hangar, a bot what his
// row of AiPlayer says.

#include "practice/match/Match.h"

namespace practice {

void OutfitPerson(Match& match, Person& person);
void OutfitBot(Match& match, Fighter& bot);

// Full magazines, and a full reserve for each.
void Rearm(Fighter& pilot);

} // namespace practice
