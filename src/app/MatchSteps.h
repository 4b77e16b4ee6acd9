#pragma once

namespace practice {
class Match;
}

namespace varno {

// What a script can have the practice server do in a match, and ask it of the player.
void AddMatchSteps();
void AddZoneSteps();

// The one that the player is in. Throws when there is none.
practice::Match& ScriptsMatch();

} // namespace varno
