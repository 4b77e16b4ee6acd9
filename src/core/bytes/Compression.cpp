/*
 * Packs and unpacks byte arrays with many zeros, and uses zlib for gzip and CRC-32. A sparse
 * stream has a header byte, then for each group of up to eight bytes a byte of flags and the
 * group's nonzero bytes. Both sparse readers go through ForEachGroup, which checks the structure,
 * and give -1 for a broken stream. Calls to Gzip_DecompressData share one zlib state, so they must
 * not overlap.
 */
#include "core/bytes/Compression.h"

#include <zlib.h>

#include <algorithm>
#include <bit>
#include <stdexcept>

namespace varno::Utility {

namespace {

constexpr size_t groupSize = 8;

// Walks the groups of a stream: visit(flags, count, stored) for each. False when the stream is broken or a visit fails.
template<typename Visit> bool ForEachGroup(Bytes stream, Visit visit) {
    if (stream.empty()) return false;
    // A header alone stands for empty data, whatever its value.
    if (stream.size() == 1) return true;
    // The header's upper four bits hold the byte count of the last group, with 0 for a full eight;
    // the lower four hold its packed length, flags included.
    size_t lastCount = stream[0] / 16 == 0 ? groupSize : stream[0] / 16;
    size_t lastLength = stream[0] % 16;
    if (lastCount > groupSize || lastLength == 0 || lastLength >= stream.size()) return false;

    size_t last = stream.size() - lastLength;
    size_t position = 1;
    while (position < last) {
        uint8_t flags = stream[position];
        size_t next = position + 1 + std::popcount(flags);
        // A group may not reach into the last one, which is checked separately below.
        if (next > last || !visit(flags, groupSize, &stream[position] + 1)) return false;
        position = next;
    }
    uint8_t flags = stream[last];
    // No flag may stand for a byte beyond the last group's count, and the flags must account for
    // exactly the bytes that are left.
    if (flags >> lastCount != 0 || 1u + std::popcount(flags) != lastLength) return false;
    return visit(flags, lastCount, &stream[last] + 1);
}

// Kept from one stream to the next, because its tables take 40 KB.
z_stream& Inflater() {
    static z_stream* state = [] {
        auto* made = new z_stream{};
        inflateInit2(made, 16 + MAX_WBITS); // 16: gzip and nothing else
        return made;
    }();
    return *state;
}

} // namespace

int SparseArray_Compress(Bytes data, std::span<uint8_t> output) {
    if (data.empty()) return 1;
    // The writes below are not checked one by one, so the room for the worst case is required
    // beforehand.
    if (output.size() < SparseArray_CompressBound(data.size())) throw std::length_error("no room to pack");
    size_t end = 1;
    size_t group = 1;
    for (size_t start = 0; start < data.size(); start += groupSize) {
        // The place of the flags is kept and filled as nonzero bytes turn up: 0 5 0 7 0 0 0 0
        // becomes 10 5 7, since bits 1 and 3 make 10.
        group = end++;
        output[group] = 0;
        size_t count = std::min(groupSize, data.size() - start);
        for (size_t k = 0; k < count; ++k) {
            if (data[start + k] == 0) continue;
            output[group] |= 1 << k;
            output[end++] = data[start + k];
        }
    }
    // For 11 bytes whose last three include two nonzero ones this is 3 * 16 + 3 = 51, which
    // ForEachGroup splits into 3 and 3 again.
    output[0] = data.size() % groupSize * 16 + (end - group);
    return static_cast<int>(end);
}

int SparseArray_DecompressedLength(Bytes stream) {
    size_t length = 0;
    bool whole = ForEachGroup(stream, [&](uint8_t, size_t count, const uint8_t*) {
        length += count;
        return true;
    });
    return whole ? static_cast<int>(length) : -1;
}

int SparseArray_Decompress(Bytes stream, std::span<uint8_t> output) {
    size_t written = 0;
    bool whole = ForEachGroup(stream, [&](uint8_t flags, size_t count, const uint8_t* stored) {
        // Checked before each group is written; on failure the earlier groups are already in the
        // output.
        if (count > output.size() - written) return false;
        for (size_t k = 0; k < count; ++k) output[written++] = flags >> k & 1 ? *stored++ : 0;
        return true;
    });
    return whole ? static_cast<int>(written) : -1;
}

int Gzip_DecompressData(Bytes stream, std::vector<uint8_t>& output) {
    constexpr size_t firstSize = 4096;
    constexpr size_t limit = longestUnpacked;
    z_stream& state = Inflater();
    inflateReset(&state);
    state.next_in = const_cast<uint8_t*>(stream.data());
    state.avail_in = static_cast<uInt>(stream.size());
    size_t length = 0;
    int result = Z_OK;
    while (result == Z_OK) {
        // An empty output starts at 4096 and doubles when full, up to the limit. If inflate can
        // then get no further, or the input ends early, it returns an error code and the loop ends
        // with -1.
        if (length == output.size() && length < limit) output.resize(std::clamp(length * 2, firstSize, limit));
        state.next_out = output.data() + length;
        state.avail_out = static_cast<uInt>(output.size() - length);
        result = inflate(&state, Z_NO_FLUSH);
        length = output.size() - state.avail_out;
    }
    // The output is not cut to size, so the caller has to go by the returned length.
    return result == Z_STREAM_END ? static_cast<int>(length) : -1;
}

uint32_t Crc32(Bytes data) { return static_cast<uint32_t>(crc32_z(0, data.data(), data.size())); }

} // namespace varno::Utility
