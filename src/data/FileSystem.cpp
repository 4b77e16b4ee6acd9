#include "data/FileSystem.h"

#include <array>
#include <filesystem>

namespace varno::FileSystem {

namespace {

constexpr std::array<uint8_t, 16> sFactorList = {0x5b, 0xc4, 0x1e, 0x97, 0x62, 0xd9, 0x3a, 0x8f,
                                                 0x74, 0x0d, 0xb1, 0xe6, 0x29, 0xfa, 0x53, 0xac};

// The position of a separator, or npos when there is none past the first character.
size_t LastInside(std::string_view text, char separator) {
    size_t position = text.rfind(separator);
    return position == 0 ? text.npos : position;
}

} // namespace

std::string CombinePath(std::string_view first, std::string_view second) {
    std::string path(first);
    if (!path.empty() && path.back() != '/') path += '/';
    if (second.starts_with('/')) second.remove_prefix(1);
    return path.append(second);
}

std::string CombinePaths(std::span<const std::string_view> values) {
    if (values.empty()) return "";
    if (values.size() == 1) return CombinePath(values[0], "");
    std::string path(values[0]);
    for (std::string_view value : values.subspan(1)) path = CombinePath(path, value);
    return path;
}

std::string_view GetFullName(std::string_view path) {
    size_t slash = LastInside(path, '/');
    return slash == path.npos ? path : path.substr(slash + 1);
}

std::string_view EraseExtension(std::string_view name) { return name.substr(0, LastInside(name, '.')); }

std::string_view GetExtension(std::string_view name) {
    size_t dot = LastInside(name, '.');
    return dot == name.npos || dot + 1 == name.size() ? "" : name.substr(dot);
}

std::string GetFullDirectory(std::string_view path) { return std::filesystem::path(path).parent_path().string(); }

void EasyCrypt(std::span<uint8_t> data) {
    for (size_t i = 0; i < data.size(); ++i) data[i] ^= sFactorList[i % sFactorList.size()];
}

} // namespace varno::FileSystem
