#pragma once

#include <filesystem>

namespace varno::pack {

// Lets a packed file of one folder stand in another one too. The link holds when both are moved together.
inline void Link(const std::filesystem::path& file, const std::filesystem::path& from,
                 const std::filesystem::path& to) {
    const std::filesystem::path link = to / file;
    if (std::filesystem::is_symlink(link)) return;
    std::filesystem::create_directories(link.parent_path());
    std::filesystem::remove(link);
    std::filesystem::create_symlink(std::filesystem::relative(from / file, link.parent_path()), link);
}

} // namespace varno::pack
