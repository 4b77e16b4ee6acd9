#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace varno {

// A file of the static data is one FlatBuffers buffer, packed because most of it is zeros, then masked.
std::vector<uint8_t> PackFile(std::span<const uint8_t> tables);

// Nothing when the file is broken. The bytes are as long as they need to be, and not yet verified.
std::optional<std::vector<uint8_t>> UnpackFile(std::vector<uint8_t> file);

} // namespace varno
