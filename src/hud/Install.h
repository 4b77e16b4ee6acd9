#pragma once

namespace varno {

// Tells the rooms below what they need to know of the battle's screens.
void InstallHud();

} // namespace varno
