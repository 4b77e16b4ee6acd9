#pragma once

namespace varno {

// Fills the hooks that the rooms below have for the outside services.
void InstallServices();

} // namespace varno
