#pragma once

// Small numbers side by side in one word, lowest bits first. Who writes or reads them one after another hands on an
// offset, which each field moves past itself.

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace varno {

// The mask of a field; widths run from 1 to 31 bits.
constexpr int32_t BitMask(int32_t bits) { return static_cast<int32_t>((1u << (bits & 31)) - 1); }

namespace BitfieldOp {

constexpr void BitToI32(int32_t fieldLength, int32_t mask, int32_t integer, int32_t& word, int32_t& offset) {
    word |= static_cast<int32_t>(static_cast<uint32_t>(integer & mask) << (offset & 31));
    offset += fieldLength;
}

constexpr int32_t BitFromI32(int32_t fieldLength, int32_t mask, int32_t word, int32_t& offset) {
    int32_t integer = word >> (offset & 31) & mask;
    offset += fieldLength;
    return integer;
}

constexpr void BitToI64(int32_t fieldLength, int32_t mask, int64_t integer, int64_t& word, int32_t& offset) {
    word |= static_cast<int64_t>(static_cast<uint64_t>(integer & mask) << (offset & 63));
    offset += fieldLength;
}

constexpr int64_t BitFromI64(int32_t fieldLength, int32_t mask, int64_t word, int32_t& offset) {
    int64_t integer = word >> (offset & 63) & mask;
    offset += fieldLength;
    return integer;
}

} // namespace BitfieldOp

// A whole number without sign that keeps its width.
class compressed_32bit_int {
public:
    explicit constexpr compressed_32bit_int(int32_t bits) : bits(bits), mask(BitMask(bits)) {}

    constexpr int32_t Value() const { return integer; }
    constexpr void SetValue(int32_t value) { integer = value & mask; }

    constexpr void ToI32(int32_t& word, int32_t& offset) const {
        BitfieldOp::BitToI32(bits, mask, integer, word, offset);
    }
    constexpr void FromI32(int32_t word, int32_t& offset) {
        integer = BitfieldOp::BitFromI32(bits, mask, word, offset);
    }

private:
    int32_t integer = 0;
    int32_t bits;
    int32_t mask;
};

// A word that can be asked for its fields by their index. Copies are the same word: what one of them is set to, all
// are. Without fields it is 0, and an index that no field has reads 0 and sets nothing.
class splitableI32 {
public:
    void reserve(const std::vector<int32_t>& widths, int32_t word);
    void setI32(int32_t word);
    int32_t getI32() const;
    void setData(int32_t index, int32_t value);
    int32_t getData(int32_t index) const;

private:
    struct Field {
        int32_t value = 0;
        int32_t bits = 0;
    };
    bool Has(int32_t index) const { return fields && index >= 0 && static_cast<size_t>(index) < fields->size(); }

    std::shared_ptr<std::vector<Field>> fields;
};

namespace JovBitUtility {

// Small numbers of either sign as small numbers without one: 0, -1, 1, -2 are 0, 1, 2, 3.
constexpr int16_t ZigZag_Encode(int16_t value) { return static_cast<int16_t>(value * 2 ^ value >> 15); }
constexpr int16_t ZigZag_Decode(int16_t code) {
    return static_cast<int16_t>(static_cast<uint16_t>(code) >> 1 ^ -(code & 1));
}

// Two numbers of 16 bits, the first in the high half.
constexpr int32_t PackShort2Int(int16_t a, int16_t b) {
    auto half = [](int16_t value) { return static_cast<uint32_t>(static_cast<uint16_t>(ZigZag_Encode(value))); };
    return static_cast<int32_t>(half(a) << 16 | half(b));
}
constexpr std::pair<int16_t, int16_t> UnpackInt2Short(int32_t word) {
    return {ZigZag_Decode(static_cast<int16_t>(word >> 16)), ZigZag_Decode(static_cast<int16_t>(word))};
}

} // namespace JovBitUtility

} // namespace varno
