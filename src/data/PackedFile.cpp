/*
 * Compresses and then masks, so unpacking must take the mask off before it can read even the
 * length.
 */
#include "data/PackedFile.h"

#include "core/bytes/Compression.h"
#include "data/FileSystem.h"

namespace varno {

std::vector<uint8_t> PackFile(std::span<const uint8_t> tables) {
    std::vector<uint8_t> file(Utility::SparseArray_CompressBound(tables.size()));
    file.resize(Utility::SparseArray_Compress(tables, file));
    FileSystem::EasyCrypt(file);
    return file;
}

std::optional<std::vector<uint8_t>> UnpackFile(std::vector<uint8_t> file) {
    FileSystem::EasyCrypt(file);
    int length = Utility::SparseArray_DecompressedLength(file);
    // Tested before it becomes a vector size, where a negative number would turn into a huge one.
    if (length < 0) return {};
    std::vector<uint8_t> tables(length);
    Utility::SparseArray_Decompress(file, tables);
    return tables;
}

} // namespace varno
