#pragma once

namespace varno {

// From here on the game reads its packed files, as players have them. Comes before anything that reads content.
void InstallData();

} // namespace varno
