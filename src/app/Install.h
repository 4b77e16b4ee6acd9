#pragma once

namespace varno {

// Lets every room fill the hooks of those below it, ground floor first. Comes before anything else of the game.
void InstallRooms();

} // namespace varno
