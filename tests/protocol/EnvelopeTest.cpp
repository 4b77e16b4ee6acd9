/*
 * Holds both directions of the envelope to exact bytes. For the client's side, WriteEnvelope's
 * frame is compared with a literal, and the same literal is then read through the generated
 * NetMessageI table, so a mistake made alike in writing and reading cannot hide. For the server's
 * side, ReadEnvelope gets packed frames and has to give back channel and data, with one buffer
 * passed from call to call. The last test sorts what it refuses by whether the log hears of it.
 */
#include "protocol/Envelope.h"

#include "engine/base/Log.h"
#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include <gtest/gtest.h>

#include "common_protocol_generated.h"
#include "support/Hex.h"

using namespace varno;

namespace {

TEST(Envelope, WhatTheClientSends) {
    const struct {
        uint16_t channel;
        int32_t userId;
        int32_t messageUId;
        const char* payload;
        const char* frame;
    } cases[] = {
        // The first message of all: no payload, no user yet, number 0. Who sends is there all the same.
        {22, 0, 0, "",
         "0C 00 00 00 08 00 0C 00 06 00 08 00 08 00 00 00 00 00 16 00 08 00 00 00 04 00 04 00 04 00 00 00"},
        {8006, 7, 1, "",
         "0C 00 00 00 08 00 0E 00 06 00 08 00 08 00 00 00 00 00 46 1F 10 00 00 00 00 00 0A 00 0C 00 00 00 04 00 08 00 "
         "0A 00 00 00 07 00 00 00 01 00 00 00"},
        {8056, 123456, -1, "08 02 12 03",
         "10 00 00 00 00 00 0A 00 12 00 06 00 08 00 0C 00 0A 00 00 00 00 00 78 1F 14 00 00 00 1C 00 00 00 00 00 0A 00 "
         "0C 00 00 00 04 00 08 00 0A 00 00 00 40 E2 01 00 FF FF FF FF 04 00 00 00 08 02 12 03"},
    };
    for (const auto& test : cases) {
        auto builder = FlatBufferBuilderPool::instance().Fetch();
        auto frame =
            WriteEnvelope(*builder, test.channel, test.userId, test.messageUId, AsBytes(FromHex(test.payload)));
        EXPECT_EQ(ToHex(frame), test.frame);

        // Reads the literal and not the frame just built, so the checks below still mean something
        // when the comparison above has failed.
        FlatMessage<common_fb::NetMessageI> read(AsBytes(FromHex(test.frame)));
        // Has to stop the test here, since all the lines below look into the message.
        ASSERT_TRUE(read);
        EXPECT_EQ(read->Channel(), test.channel);
        EXPECT_EQ(read->Identify()->UserId(), test.userId);
        EXPECT_EQ(read->Identify()->MessageUId(), test.messageUId);
        EXPECT_FALSE(read->Identify()->Token());
        // An empty payload leaves Param out altogether instead of writing an empty list; the first
        // character of the text tells the two kinds of case apart.
        ASSERT_EQ(read->Param() != nullptr, *test.payload != 0);
        if (read->Param()) EXPECT_EQ(ToHex(std::span(read->Param()->Data(), read->Param()->size())), test.payload);
    }
}

TEST(Envelope, WhatTheServerSends) {
    const struct {
        uint16_t channel;
        const char* data;
        const char* frame;
    } cases[] = {
        {32, "08 07",
         "1F 8B 08 00 00 00 00 00 02 03 13 60 00 01 2E 06 3E 06 1E 06 0E 06 16 20 8B 01 C8 62 60 60 05 62 05 20 66 02 "
         "62 0E 76 00 46 EF 98 2B 26 00 00 00"},
        {65535, "78",
         "1F 8B 08 00 00 00 00 00 02 03 13 60 00 01 2E 20 E4 00 D2 2C 40 9A 01 CC FA FF 9F 81 81 11 48 57 00 00 3E F4 "
         "04 8D 21 00 00 00"},
    };
    // Shared by both cases, so the second frame is read with whatever the first has left in it.
    std::vector<uint8_t> buffer;
    for (const auto& test : cases) {
        auto message = ReadEnvelope(AsBytes(FromHex(test.frame)), buffer);
        ASSERT_TRUE(message);
        EXPECT_EQ(message->channel, test.channel);
        EXPECT_EQ(ToHex(message->data), test.data);
    }
}

TEST(Envelope, WhatIsNoMessage) {
    const struct {
        const char* frame;
        // Lines expected in the log: none for an envelope that merely carries no data, one for
        // bytes that cannot be read as an envelope.
        size_t errors;
    } cases[] = {
        // Data that is empty, and none at all.
        {"1F 8B 08 00 00 00 00 00 02 03 13 60 00 01 2E 06 3E 06 1E 06 0E 06 16 20 8B 01 C8 62 60 60 04 62 66 06 08 00 "
         "00 98 C2 5F D7 24 00 00 00",
         0},
        {"1F 8B 08 00 00 00 00 00 02 03 13 60 00 01 2E 20 E4 60 60 01 B3 18 18 18 81 98 19 88 01 1D 4C 61 AC 1C 00 00 "
         "00",
         0},
        // Packed, but no envelope.
        {"1F 8B 08 00 00 00 00 00 02 03 CB CB 57 48 CD 2B 4B CD C9 2F 48 D5 51 28 C9 C8 2F 4D CF 50 28 48 4C CE 4E 4D "
         "01 00 2E DD 54 08 1A 00 00 00",
         1},
        // Not packed.
        {"10 00 00 00 00 00 0A 00 0E 00 0C 00 08 00 04 00 0A 00 00 00 0C 00 00 00 05 00 00 00 20 00 00 00 02 00 00 00 "
         "08 07",
         1},
        {"", 1},
    };
    std::vector<uint8_t> buffer;
    for (const auto& test : cases) {
        // Made anew for each case, so that the count starts from nothing.
        LogCapture log;
        EXPECT_FALSE(ReadEnvelope(AsBytes(FromHex(test.frame)), buffer)) << test.frame;
        EXPECT_EQ(log.Lines().size(), test.errors) << test.frame;
    }
}

} // namespace
