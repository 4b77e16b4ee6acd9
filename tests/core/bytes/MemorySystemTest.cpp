/*
 * Writes one value of each kind through a `ByteWriter`, compares the bytes and reads them back in
 * the same order with a `ByteReader`. The bytes carry no types, so reader and writer must keep to
 * one order. Values that can't be read or written set a failure flag or give an empty value
 * instead of throwing.
 */
#include "core/bytes/MemorySystem.h"

#include <gtest/gtest.h>

#include "support/Hex.h"

using namespace varno;
using namespace varno::MemorySystem;

namespace {

TEST(MemorySystem, EveryKindOfValueBothWays) {
    uint8_t buffer[64] = {};
    ByteWriter to(buffer);
    // Holds the place of a number known only later. The last write puts -2 here at position 0 and
    // leaves the writer's position at the end.
    WriteInt(0, to);
    WriteByte(200, to);
    WriteShort(-1, to);
    WriteLong(1, to);
    WriteFloat(1.5f, to);
    // The length in front counts bytes, not letters: three letters make five bytes, so it is 05
    // 00.
    WriteString("héé", to);
    WriteString("", to);
    WriteDateTime(630822816000000000, to); // the first of January 2000
    WriteInt(-2, to, 0);
    ASSERT_FALSE(to.Failed());
    std::string written(reinterpret_cast<char*>(buffer), to.Position());
    EXPECT_EQ(ToHex(written), "FE FF FF FF C8 FF FF 01 00 00 00 00 00 00 00 00 00 C0 3F 05 00 68 C3 A9 C3 A9 00 00 "
                              "00 40 E4 47 02 22 C1 08");

    ByteReader from(AsBytes(written));
    EXPECT_EQ(ReadInt(from), -2);
    EXPECT_EQ(ReadByte(from), 200);
    EXPECT_EQ(ReadShort(from), -1);
    EXPECT_EQ(ReadLong(from), 1);
    EXPECT_EQ(ReadFloat(from), 1.5f);
    EXPECT_EQ(ReadString(from), "héé");
    EXPECT_EQ(ReadString(from), "");
    EXPECT_EQ(ReadDateTime(from), 630822816000000000);
    EXPECT_EQ(from.Left(), 0u);
    EXPECT_FALSE(from.Failed());
}

TEST(MemorySystem, WhatCannotBeIsAFailure) {
    // Four bytes promised and three there, a length far beyond the single byte that follows, and
    // half a length.
    for (const char* text : {"04 00 61 62 63", "FF FF 61", "01"}) {
        std::string bytes = FromHex(text);
        ByteReader from(AsBytes(bytes));
        EXPECT_EQ(ReadString(from), "") << text;
        EXPECT_TRUE(from.Failed()) << text;
    }
    std::vector<uint8_t> buffer(40000);
    ByteWriter to(buffer);
    // 32768 is one more than a signed 16-bit length can hold. The buffer has room enough, so the
    // length alone is the reason, and not even that is written.
    WriteString(std::string(32768, 'a'), to);
    EXPECT_TRUE(to.Failed());
    EXPECT_EQ(to.Position(), 0u);

    // A date before the first and one after the last.
    for (const char* text : {"FF FF FF FF FF FF FF FF", "FF 3F 37 F4 75 28 CA 2B"}) {
        std::string bytes = FromHex(text);
        ByteReader from(AsBytes(bytes));
        EXPECT_EQ(ReadDateTime(from), 0) << text;
    }
}

} // namespace
