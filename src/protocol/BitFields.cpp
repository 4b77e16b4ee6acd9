/*
 * Cuts a word into fields and joins them again, walking them in order with a running offset:
 * widths 3 and 5 split 174 into 6 and 21.
 */
#include "protocol/BitFields.h"

namespace varno {

void splitableI32::reserve(const std::vector<int32_t>& widths, int32_t word) {
    if (!fields) fields = std::make_shared<std::vector<Field>>();
    // Emptied in place, not replaced, so that copies sharing this vector see the new fields.
    fields->clear();
    for (int32_t bits : widths) fields->push_back({0, bits});
    setI32(word);
}

void splitableI32::setI32(int32_t word) {
    if (!fields) return;
    int32_t offset = 0;
    for (Field& field : *fields) {
        field.value = BitfieldOp::BitFromI32(field.bits, BitMask(field.bits), word, offset);
    }
}

int32_t splitableI32::getI32() const {
    int32_t word = 0, offset = 0;
    if (!fields) return word;
    for (const Field& field : *fields) {
        BitfieldOp::BitToI32(field.bits, BitMask(field.bits), field.value, word, offset);
    }
    return word;
}

void splitableI32::setData(int32_t index, int32_t value) {
    // Kept uncut here; getI32() masks it, so 9 in 3 bits goes out as 1.
    if (Has(index)) (*fields)[static_cast<size_t>(index)].value = value;
}

int32_t splitableI32::getData(int32_t index) const {
    return Has(index) ? (*fields)[static_cast<size_t>(index)].value : 0;
}

} // namespace varno
