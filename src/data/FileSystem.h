// Paths and bytes of the files that the game reads and writes. '/' is the only separator these operations know.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace varno::FileSystem {

// "a" and "b" give "a/b", whichever of them brings the separator.
std::string CombinePath(std::string_view first, std::string_view second);
std::string CombinePaths(std::span<const std::string_view> values);

// What follows the last '/'.
std::string_view GetFullName(std::string_view path);

// The path up to its last dot, wherever that stands: "dir.old/file" gives "dir".
std::string_view EraseExtension(std::string_view name);

// From the last dot on: ".flat".
std::string_view GetExtension(std::string_view name);
std::string GetFullDirectory(std::string_view path);

// Masks the bytes of a static-data file, or takes the mask off again. It keeps the files from being edited by accident
// and is no protection.
void EasyCrypt(std::span<uint8_t> data);

} // namespace varno::FileSystem
