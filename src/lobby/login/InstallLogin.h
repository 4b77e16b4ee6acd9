#pragma once

namespace varno {

// Gives the game manager the states before the lobby, and the privacy panel.
void InstallLogin();

} // namespace varno
