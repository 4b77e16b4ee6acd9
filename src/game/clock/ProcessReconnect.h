#pragma once

namespace varno {

struct z_SyncSnapShot;

// After a lost link or a restart: puts the player where the server last saw him, and gives him his camera and weapon.
void ProcessReconnect(const z_SyncSnapShot& snapshot);

} // namespace varno
