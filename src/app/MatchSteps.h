#pragma once

namespace varno {

// What a script can have the practice server do in a match, and ask it of the player.
void AddMatchSteps();

} // namespace varno
