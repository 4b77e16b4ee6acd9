/*
 * Checks ParseMessage against pairs of protobuf text and wire bytes. FromText builds the expected
 * message from the text, ExpectRead parses the bytes and compares the two, and the tests differ in
 * what they ask beyond that: that writing gives the same bytes, that foreign forms are understood,
 * that broken text is mended and logged, or that a refused message ends up empty.
 */
#include "protocol/ParseMessage.h"

#include <google/protobuf/text_format.h>
#include <google/protobuf/util/message_differencer.h>
#include <gtest/gtest.h>

#include <memory>

#include "engine/base/Log.h"
#include "message_pb.pb.h"
#include "physx_port.pb.h"
#include "protocol/Messages.h"
#include "proxy_model.pb.h"
#include "support/Hex.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace {

using namespace varno;
namespace physics = io::quillharbor::game_engine;
using google::protobuf::Message;

// Makes an empty message of the same type as the given one, whose contents do not matter, and
// fills it from the text. A text that does not parse fails the test, but the message is returned
// all the same.
std::unique_ptr<Message> FromText(const Message& type, const std::string& text) {
    std::unique_ptr<Message> message(type.New());
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, message.get())) << text;
    return message;
}

struct WireCase {
    // Refers to a default instance, which lives as long as the program, so the reference cannot
    // dangle.
    const Message& type;
    const char* text;
    const char* bytes;
};

// Equals also compares unknown fields and whether a field is set. Leftovers of an unknown number
// would therefore show, and so would an empty message that got lost.
void ExpectRead(const WireCase& wire) {
    SCOPED_TRACE(wire.type.GetTypeName() + " " + wire.text);
    std::unique_ptr<Message> read(wire.type.New());
    EXPECT_TRUE(ParseMessage(FromHex(wire.bytes), *read));
    auto expected = FromText(wire.type, wire.text);
    EXPECT_TRUE(google::protobuf::util::MessageDifferencer::Equals(*read, *expected)) << read->ShortDebugString();
}

TEST(ParseMessage, WhatTravelsInBothDirections) {
    // Two examples of the numbers in these bytes: 300 is AC 02, the lower seven bits 2C with the
    // upper bit set, then 2, so 44 + 2 * 128. A tick count of -1 is extended to 64 bits and takes
    // ten bytes.
    const WireCase cases[] = {
        {pb::LobbyLoginParam::default_instance(), "", ""},
        {pb::TimeSyncDTO::default_instance(), "ticks: -1", "08 FF FF FF FF FF FF FF FF FF 01"},
        // Fields that do not count from 1, or leave gaps.
        {pb::TickTeamMemberParam::default_instance(), "whoToTick: 5", "10 05"},
        {pb::SafeZoneStepDTO::default_instance(), "safeZoneStep: 1 tickTime: 1.5", "08 01 45 00 00 C0 3F"},
        {pb::FightAmendResultDTO::default_instance(), "endRank: 2 sceneUUId: 300", "08 02 50 AC 02"},
        {pb::TitanStatDTO::default_instance(), "totalScore: 7 KDRank: 1", "58 07 CD 01 00 00 80 3F"},
        // An enumeration value that a newer server may send, and a message that is there though it is empty.
        {pb::LoginResultDTO::default_instance(), "lobbyNodeAddress {} lobbyStatus: 99", "1A 00 20 63"},
        {pb::ChatParam::default_instance(), "chatType: BATTLE msg: 'hé'", "08 02 12 03 68 C3 A9"},
        // The four maps.
        {pb::FightStatDTO::default_instance(),
         "playerStat { key: 7 value { shootCounts { key: 3 value: 9 } } } nicknames { key: 7 value: 'Ann' }",
         "1A 0A 08 07 12 06 1A 04 08 03 10 09 22 07 08 07 12 03 41 6E 6E"},
        {pb::RankDTO::default_instance(), "data { key: 1 value: 0.5 }", "12 07 08 01 15 00 00 00 3F"},

        {common_pb::NetMessageI::default_instance(), "channel: 22 identify { userId: 5 }", "08 16 12 02 10 05"},
        {common_pb::PMsDTO::default_instance(),
         "pms { cacheId: 30001 data { fieldIndex: 30002 value { vBool: true } } }",
         "0A 0E 08 B1 EA 01 12 08 08 B2 EA 01 12 02 20 01"},
        {common_pb::PMUpdatesDTO::default_instance(),
         "updates { cacheId: 1001 updates { fieldIndex: 1002 value { vInt: 5 } attach: '\\n\\x03abc' } }",
         "0A 13 08 E9 07 12 0E 08 EA 07 12 02 08 05 2A 05 0A 03 61 62 63"},
        {common_pb::PMUpdatesDTO::default_instance(),
         "updates { cacheId: 29001 updates { fieldIndex: 29003 way: REMOVE curs: 7 } }",
         "0A 0F 08 C9 E2 01 12 09 08 CB E2 01 18 01 22 01 07"},
        {common_pb::PMValueDTO::default_instance(), "data2 { vInts: [ 1, 300 ] } vBytes: 'a' vBytess: 'b'",
         "82 01 05 5A 03 01 AC 02 AA 01 01 61 B2 01 01 62"},

        {physics::PB_MeshDesc::default_instance(), "pointsCount: 3 meshRId: 5", "08 03 58 05"},
        {physics::PB_Actor::default_instance(), "shapeType: 6 meshRId: 1", "20 06 A8 01 01"},
        {physics::BuildWorld_Param::default_instance(), "usePVD: true", "B0 01 01"},
        {physics::TerrainMap_Param::default_instance(), "height: [ 1, 2 ] isWater: [ true, false, true ]",
         "22 08 00 00 80 3F 00 00 00 40 2A 03 01 00 01"},
    };
    for (const WireCase& wire : cases) {
        ExpectRead(wire);
        // Protobuf promises no order for the entries of a map, so the map cases hold one entry
        // each; with two, this comparison could fail by chance.
        EXPECT_EQ(ToHex(FromText(wire.type, wire.text)->SerializeAsString()), wire.bytes) << wire.text;
    }
}

TEST(ParseMessage, WhatOnlyOthersWrite) {
    // These bytes are only read: writing the same message would give another, equally valid form.
    // In the first case 58 01 is a single number, 5A 01 02 a packed list of one and 58 03 a single
    // number again, and the order 1, 2, 3 has to survive.
    const WireCase cases[] = {
        // Lists one by one, packed, and both.
        {common_pb::PMValueDTO::default_instance(), "vInts: [ 1, 2, 3 ]", "58 01 5A 01 02 58 03"},
        {common_pb::PMUpdatePackDTO::default_instance(), "updates { curs: [ 4, 5 ] }", "12 04 20 04 20 05"},
        // A field that occurs twice: the last number stands, messages merge.
        {pb::FightStartDTO::default_instance(), "fightUId: 2 fightNodeAddress { ip: 'h' port: 9 }",
         "08 01 12 03 0A 01 68 12 02 10 09 08 02"},
        // Numbers that the schema lacks, and a known number in another form, leave no trace.
        {common_pb::PMValueDTO::default_instance(), "vInt: 1", "08 01 28 07 9A 01 01 61"},
        {common_pb::PMPackDTO::default_instance(), "data { value {} }", "0A 01 61 12 05 12 00 9A 06 00"},
    };
    for (const WireCase& wire : cases) ExpectRead(wire);
}

TEST(ParseMessage, BrokenTextCostsOnlyItsOwnBytes) {
    const WireCase cases[] = {
        {pb::PlayerPortraitDTO::default_instance(), "nation: 4 nickname: 'A??B' gender: 1",
         "10 04 1A 04 41 F0 9F 42 20 01"},
        // Deep inside: a list, a map, a message between them. Bytes fields keep what they hold.
        {common_pb::PMsDTO::default_instance(), "pms { data { value { vStrings: [ 'é', '?' ] vBytes: '\\xff' } } }",
         "0A 0F 12 0D 12 0B 6A 02 C3 A9 6A 01 FF AA 01 01 FF"},
        {pb::FightStatDTO::default_instance(), "nicknames { key: 7 value: '?' } serverTag: '?'",
         "22 05 08 07 12 01 C3 3A 01 80"},
    };
    for (const WireCase& wire : cases) {
        engine::LogCapture log;
        ExpectRead(wire);
        // Asks for at least one line and leaves open how many there are.
        EXPECT_FALSE(log.Lines().empty()) << wire.text;
    }
}

TEST(ParseMessage, WhatIsNoMessageLeavesNothing) {
    const char* cases[] = {
        "08",             // a number cut short
        "08 05 1A 04 41", // a length beyond the end, after a good field
        "00 05",          // field number 0
        "0F 05",          // wire type 7
        "0C",             // the end of a group that never began
    };
    for (const char* bytes : cases) {
        pb::PlayerPortraitDTO message;
        // Filled beforehand, to show that a failed parse also removes what the message held before
        // the call.
        message.set_gender(1);
        engine::LogCapture log;
        EXPECT_FALSE(ParseMessage(FromHex(bytes), message)) << bytes;
        // The size counts unknown fields too, so 0 means that nothing is left. In the second case
        // 08 05 was already read when the length 4 met a single remaining byte, and it has to go
        // as well.
        EXPECT_EQ(message.ByteSizeLong(), 0u) << bytes;
        EXPECT_EQ(log.Lines().size(), 1u) << bytes;
    }
}

TEST(ParseMessage, NestingEndsAt64Levels) {
    physics::PB_Actor actor;
    // Puts the actor into a new one, which then takes its place. Going through a copy keeps the
    // message from becoming its own child.
    auto nest = [&] {
        physics::PB_Actor outer;
        *outer.add_subactors() = actor;
        actor = outer;
    };
    // Gives 64 messages below the outermost one, which itself does not count as a level.
    for (int level = 0; level < 64; ++level) nest();
    physics::PB_Actor read;
    EXPECT_TRUE(ParseMessage(actor.SerializeAsString(), read));
    // One level more must fail. Protobuf's default limit of 100 would let it pass, so this fails
    // if the lower limit gets lost.
    nest();
    EXPECT_FALSE(ParseMessage(actor.SerializeAsString(), read));
}

} // namespace
