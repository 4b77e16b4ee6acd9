#pragma once

// Whose client runs a bot. It goes on from where it shows him, so he neither stands still nor jumps when another takes
// him over.

#include "practice/match/Match.h"

namespace practice {

// The nearest who can, but rather one of his own team, whom he follows. Null when nobody can.
Person* RunnerFor(const Match& match, const Fighter& bot);
// Also from one client to the next.
void LetRun(Match& match, Fighter& bot, const Person& runner);
// To another when his own has gone silent, or is clearly farther off by now. Nothing happens while there is no other.
void Relieve(Match& match, Fighter& bot);

} // namespace practice
