#pragma once

// What the client asks of the battle's server, apart from commands. Each leaves at once, and is lost while there is no
// link; the answer comes as a change of a model.

#include <cstdint>

namespace varno {

// The map is loaded, and all who take part stand in it.
void LoadingEnd();
// Has the server say again whether the match has begun.
void IsGameStarted();
// After the result.
void LeaveFight();
// At any time; the player cannot come back.
void BackToLobby();

} // namespace varno
