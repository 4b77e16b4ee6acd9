/*
 * Writes numbers of every width at fixed offsets into one buffer and checks the bytes, which are
 * little-endian, before reading them back. Offsets that leave too little room must throw and write
 * nothing.
 */
#include "core/bytes/BufferUtility.h"

#include <gtest/gtest.h>

#include "support/Hex.h"

using namespace varno;
using namespace varno::BufferUtility;

namespace {

TEST(BufferUtility, NumbersAtAnyPlace) {
    // 45 bytes end exactly with the last number: eight bytes from 37 on fill 37 to 44. Bytes 32 to
    // 36 are never written and must stay zero.
    std::string bytes(45, '\0');
    const std::span buffer(reinterpret_cast<uint8_t*>(bytes.data()), bytes.size());
    PutInt(buffer, 2, -2);
    PutUShort(buffer, 0, 0x1234);
    PutFloat(buffer, 6, 1);
    PutDouble(buffer, 10, -2);
    PutShort(buffer, 18, -3);
    PutUInt(buffer, 20, 0xFEDCBA98);
    PutLong(buffer, 24, -4);
    PutULong(buffer, 37, 0xFEDCBA9876543210);
    EXPECT_EQ(ToHex(bytes), "34 12 FE FF FF FF 00 00 80 3F 00 00 00 00 00 00 00 C0 FD FF 98 BA DC FE "
                            "FC FF FF FF FF FF FF FF 00 00 00 00 00 10 32 54 76 98 BA DC FE");
    EXPECT_EQ(GetInt(buffer, 2), -2);
    EXPECT_EQ(GetUShort(buffer, 0), 0x1234);
    EXPECT_EQ(GetFloat(buffer, 6), 1);
    EXPECT_EQ(GetDouble(buffer, 10), -2);
    EXPECT_EQ(GetShort(buffer, 18), -3);
    EXPECT_EQ(GetUInt(buffer, 20), 0xFEDCBA98);
    EXPECT_EQ(GetLong(buffer, 24), -4);
    EXPECT_EQ(GetULong(buffer, 37), 0xFEDCBA9876543210);

    // One byte short, and far outside.
    const std::string before = bytes;
    // An int at 42 would need bytes 42 to 45, but 44 is the last.
    for (size_t offset : {42, 45, 1000}) {
        EXPECT_THROW(PutInt(buffer, offset, 7), GameError) << offset;
        EXPECT_THROW(GetInt(buffer, offset), GameError) << offset;
    }
    // Not even the three bytes that would have fitted at 42 may be written.
    EXPECT_EQ(bytes, before);
}

} // namespace
