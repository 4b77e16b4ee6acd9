#pragma once

namespace varno {

// Fills the hooks that the rooms below have for game, battle and view.
void InstallGame();

} // namespace varno
