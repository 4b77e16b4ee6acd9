#pragma once

#include <filesystem>

namespace varno::pack {

// Every texture that a terrain has, and all that is built, must sound like something underfoot. Throws
// std::runtime_error for a surface without footsteps, with its file and line.
void CheckSurfaces(const std::filesystem::path& content);

} // namespace varno::pack
