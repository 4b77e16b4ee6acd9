#pragma once

namespace varno {

// Fills the hooks that the rooms below have for lobby and economy.
void InstallLobby();

} // namespace varno
