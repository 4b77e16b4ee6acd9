#pragma once

// Packing for data that is mostly zeros: battle packets and static-data files.
//
// Every 8 bytes become a flag byte, one bit for each byte that is not zero, and those bytes. The first byte of the
// stream is a header: how many bytes the last group stands for (high half, 0 means 8) and how long it is (low half).

#include <bit>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace varno::Utility {

using Bytes = std::span<const uint8_t>;

// No frame is longer, packed or unpacked.
constexpr int longestUnpacked = 8 << 20;

// The room that packing `length` bytes may take.
constexpr size_t SparseArray_CompressBound(size_t length) { return 1 + (length + 7) / 8 + length; }

// Returns the length of the stream. Nothing in gives 1 and writes nothing.
int SparseArray_Compress(Bytes data, std::span<uint8_t> output);

// The exact length of what the stream holds, or -1 when it is broken.
int SparseArray_DecompressedLength(Bytes stream);

// Returns the number of bytes written, or -1 when the stream is broken or `output` too small for it.
int SparseArray_Decompress(Bytes stream, std::span<uint8_t> output);

// Unpacks what a server packed with gzip. Returns the length, or -1 when the stream is broken or holds more than 8 MB.
// `output` grows as needed, never shrinks, and is best used again for the next stream.
int Gzip_DecompressData(Bytes stream, std::vector<uint8_t>& output);

// The standard checksum; 0 for no bytes.
uint32_t Crc32(Bytes data);

// For buffers that grow in steps. 1 for all that is not above 1.
constexpr uint32_t NextPowerOfTwo(int32_t n) { return n <= 1 ? 1 : std::bit_ceil(static_cast<uint32_t>(n)); }

} // namespace varno::Utility
