/*
 * Pins down how battle commands look as bytes and how they are read back. Samples for the tables
 * are first run through the schema with FlatBuffers' own parser; the later tests use the generated
 * classes together with FlatMessage and NestedMessage. A command carries its data as a finished
 * buffer inside the outer one, and building that takes a second builder from the shared
 * FlatBufferBuilderPool. A handle gives its builder back when it is destroyed, so a test that
 * empties the shared pool leaves it full for the next.
 */
#include "protocol/FlatMessage.h"

#include "engine/base/Log.h"
#include "protocol/Messages.h"

#include <flatbuffers/idl.h>
#include <gtest/gtest.h>

#include <random>

#include "support/Hex.h"
#include "varno_protocol_generated.h"

using namespace varno;

namespace {

// Call it only after Finish, as FlatBuffers does not hand out the buffer before. The length is
// passed along because the bytes contain zeros, and the copy stays valid when the builder is
// reused.
std::string Finished(const flatbuffers::FlatBufferBuilder& builder) {
    return {reinterpret_cast<const char*>(builder.GetBufferPointer()), builder.GetSize()};
}

// Every table, as text and as it travels.
TEST(BattleMessages, WhatTravelsInBothDirections) {
    const struct {
        const char* table;
        // The text is both input and expected output, so it must be written exactly as
        // GenerateText prints it: no spaces after commas, enum values by name where they have one,
        // and fields that hold their default left out.
        const char* text;
        // Upper-case hex with single spaces, since it is compared as a string with what ToHex
        // gives.
        const char* bytes;
    } cases[] = {
        // A command without data that is the default is an empty table.
        {"CMDData", "{}", "08 00 00 00 04 00 04 00 04 00 00 00"},
        {"CMDData2", R"({objID: -56,cmdType: "USE_ITEM_CANCEL"})",
         "0C 00 00 00 08 00 08 00 06 00 07 00 08 00 00 00 00 00 C8 14"},
        {"CMDDataList", R"({cmds: [{},{cmdType: "AIM",cmdData: [1,-1]}]})",
         "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 04 00 00 00 02 00 00 00 28 00 00 00 0C 00 00 00 08 00 0C 00 "
         "07 00 08 00 08 00 00 00 00 00 00 0A 04 00 00 00 02 00 00 00 01 FF 00 00 04 00 04 00 04 00 00 00"},
        {"CMD4Data", "{cmdType: 1,cmdData: [7]}",
         "0C 00 00 00 08 00 0C 00 07 00 08 00 08 00 00 00 00 00 00 01 04 00 00 00 01 00 00 00 07 00 00 00"},
        {"CMD3LogData", "{logType: 300}", "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 2C 01 00 00"},
        {"SnapshotAck", "{frameNumbers: [5,6]}",
         "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 04 00 00 00 02 00 00 00 05 00 00 00 06 00 00 00"},
        {"Vec3", "{x: 1.5,z: -2.0}",
         "10 00 00 00 00 00 0A 00 0C 00 04 00 00 00 08 00 0A 00 00 00 00 00 C0 3F 00 00 00 C0"},
        {"Vec2", "{x: 1.0,y: 2.0}", "0C 00 00 00 08 00 0C 00 04 00 08 00 08 00 00 00 00 00 80 3F 00 00 00 40"},
        {"CMD_AIM_Data", "{flag: true}", "0C 00 00 00 00 00 06 00 08 00 07 00 06 00 00 00 00 00 00 01"},
        {"CMD_SCOPE_TRIGGER_Data", "{isOpen: true}", "0C 00 00 00 00 00 06 00 08 00 07 00 06 00 00 00 00 00 00 01"},
        {"CMD_FELL_LANDED_Data", "{height: 300}", "0C 00 00 00 00 00 06 00 08 00 06 00 06 00 00 00 00 00 2C 01"},
        {"CMD_PARACHUTING_Data", "{mode: 1}", "0C 00 00 00 00 00 06 00 08 00 07 00 06 00 00 00 00 00 00 01"},
        {"CMD_SHOOT_Data_1", "{targetList: [{target: 9,hitOffset: 1,hitPart: 2,directlyHit: 1}],hitResponseAction: 3}",
         "0C 00 00 00 08 00 0C 00 04 00 08 00 08 00 00 00 08 00 00 00 03 00 00 00 01 00 00 00 10 00 00 00 0C 00 10 00 "
         "08 00 0C 00 06 00 07 00 0C 00 00 00 00 00 02 01 09 00 00 00 01 00 00 00"},
        {"CMD_BULLET_HIT_Data",
         "{targetList: [],slotIndex: 4,powerLevel: 2,explode_pos: 72057594037927936,bullt_hit_action: 3}",
         "18 00 00 00 00 00 00 00 00 00 0E 00 1C 00 08 00 06 00 07 00 10 00 0C 00 0E 00 00 00 00 00 04 02 14 00 00 00 "
         "03 00 00 00 00 00 00 00 00 00 00 01 00 00 00 00 00 00 00 00"},
        {"CMD_ZEVAV_BULLET_HIT_Data", "{sourceUid: 1,rid: 2,targetList: [{}],explode_pos: 3,hitAction: 4}",
         "14 00 00 00 00 00 0E 00 1C 00 04 00 08 00 0C 00 14 00 10 00 0E 00 00 00 01 00 00 00 02 00 00 00 10 00 00 00 "
         "04 00 00 00 03 00 00 00 00 00 00 00 01 00 00 00 08 00 00 00 04 00 04 00 04 00 00 00"},
        {"CMD_GENERIC_Shoot", "{slotIndex: 4,shootDir: 5,actionCyclingId: -126,userParam: 6}",
         "10 00 00 00 0C 00 10 00 06 00 08 00 07 00 0C 00 0C 00 00 00 00 00 04 82 05 00 00 00 06 00 00 00"},
        {"CMD_VEHICLE_HIT_Data", "{targetList: [7,8],impactVel: 3.5}",
         "0C 00 00 00 08 00 0C 00 04 00 08 00 08 00 00 00 08 00 00 00 00 00 60 40 02 00 00 00 07 00 00 00 08 00 00 00"},
        {"CMD_CHANGE_WEAPON_Data", "{slotIndex: 1}", "0C 00 00 00 00 00 06 00 08 00 07 00 06 00 00 00 00 00 00 01"},
        {"CMD_RELOAD_WEAPON_Data", "{slotIndex: 2}", "0C 00 00 00 00 00 06 00 08 00 07 00 06 00 00 00 00 00 00 02"},
        {"CMD_EQUIP_GRENADE_Data", "{rid: 19001}", "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 39 4A 00 00"},
        {"CMD_PICK_ITEM_Data", R"({sceneItemUId: 5,weaponSlot: "SLOT2",equipmentSlot: -1,count: 30,isAutoUse: true})",
         "14 00 00 00 00 00 0E 00 10 00 08 00 05 00 06 00 0C 00 07 00 0E 00 00 00 00 02 FF 01 05 00 00 00 1E 00 00 00"},
        {"CMD_PICK_PARCEL_Data",
         R"({sceneParcelUId: 1,parcelItemUId: 2,weaponSlot: "SLOT1",equipmentSlot: "HEAD",count: 3})",
         "14 00 00 00 00 00 0E 00 14 00 08 00 0C 00 06 00 07 00 10 00 0E 00 00 00 00 00 01 0B 01 00 00 00 02 00 00 00 "
         "03 00 00 00"},
        {"CMD_DROP_ITEM_Data", R"({rid: 1,count: 2,weaponSlot: "SLOT3",equipmentSlot: "BODY"})",
         "10 00 00 00 0C 00 10 00 08 00 0C 00 06 00 07 00 0C 00 00 00 00 00 03 0C 01 00 00 00 02 00 00 00"},
        {"CMD_USE_ITEM_Data", "{rid: 15001,entityUid: -1}",
         "0C 00 00 00 08 00 0C 00 04 00 08 00 08 00 00 00 99 3A 00 00 FF FF FF FF"},
        {"CMD_EQUIP_ACCESSORIES_Data",
         R"({backpackItemRId: 1,sceneSpawnItemUId: 2,sceneParcelUId: 3,parcelItemUId: 4,weaponSlot: "SLOT1",firearmsSlot: "SIGHT"})",
         "14 00 00 00 10 00 18 00 08 00 0C 00 10 00 14 00 06 00 07 00 10 00 00 00 00 00 01 0D 01 00 00 00 02 00 00 00 "
         "03 00 00 00 04 00 00 00"},
        {"CMD_UNEQUIP_ACCESSORIES_Data", R"({isIntoBackpack: true,weaponSlot: "SLOT2",firearmsSlot: "GRIP"})",
         "10 00 00 00 00 00 0A 00 08 00 05 00 06 00 07 00 0A 00 00 00 00 01 02 0F"},
        {"CMD_USE_VEHICLE", "{uid: 1,use_action: 2}",
         "0C 00 00 00 08 00 0C 00 08 00 07 00 08 00 00 00 00 00 00 02 01 00 00 00"},
        {"CMD_TOGGLE_DOOR_Data", R"({uid: 1,toggleStatus: "OPEN_OUT"})",
         "0C 00 00 00 08 00 0C 00 08 00 07 00 08 00 00 00 00 00 00 02 01 00 00 00"},
        {"CMD_SUMMON_TITAN_Data", "{position: 1,quat: 2}",
         "10 00 00 00 00 00 00 00 08 00 10 00 08 00 04 00 08 00 00 00 02 00 00 00 01 00 00 00 00 00 00 00"},
        {"CMD_FIRST_AID_Data", "{playerUId: 1}", "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 01 00 00 00"},
        {"CMD_MARK_Data", "{x: -1.0,y: -1.0,dir: 90,markType: 3}",
         "10 00 00 00 0C 00 14 00 04 00 08 00 0C 00 10 00 0C 00 00 00 00 00 80 BF 00 00 80 BF 5A 00 00 00 03 00 00 00"},
        {"GM_CMD_Data", R"({cmd: "hi"})",
         "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 04 00 00 00 02 00 00 00 68 69 00 00"},
        {"CMD4_ClientFightStat_Data", "{avgFps: 60,avgPing: 1000,pingCount: 58,clientElapsedTimeInMinutes: 1}",
         "10 00 00 00 0C 00 0C 00 06 00 08 00 0A 00 05 00 0C 00 00 00 00 01 3C 00 E8 03 3A 00"},
        {"CMD4_FightErrorReport_Data", R"({x: -12,y: 5,error: 11,text: "hi"})",
         "10 00 00 00 0C 00 14 00 08 00 0C 00 07 00 10 00 0C 00 00 00 00 00 00 0B F4 FF FF FF 05 00 00 00 04 00 00 00 "
         "02 00 00 00 68 69 00 00"},
    };
    flatbuffers::Parser parser;
    std::string schema;
    // The path is relative, so the tests have to be started from the directory that contains src.
    ASSERT_TRUE(flatbuffers::LoadFile("src/protocol/messages/varno_protocol.fbs", false, &schema));
    ASSERT_TRUE(parser.Parse(schema.c_str())) << parser.error_;
    // A negative step makes GenerateText write everything on one line, without which no text below
    // would match.
    parser.opts.indent_step = -1;
    for (const auto& test : cases) {
        ASSERT_TRUE(parser.SetRootType((std::string("io.quillharbor.varno_protocol.") + test.table).c_str()));
        ASSERT_TRUE(parser.Parse(test.text)) << parser.error_;
        // Guards the schema as well: a field inserted before others would take over their place in
        // the table layout and change these bytes.
        EXPECT_EQ(ToHex(Finished(parser.builder_)), test.bytes) << test.table;
        // Reading starts from the expected bytes, not from those just built, so an error in
        // writing cannot hide one in reading.
        std::string bytes = FromHex(test.bytes), text;
        EXPECT_TRUE(flatbuffers::GenerateText(parser, bytes.data(), &text));
        EXPECT_EQ(text, test.text) << test.table;
    }
}

TEST(BattleMessages, CommandsCarryTheirDataAsABufferOfItsOwn) {
    auto list = FlatBufferBuilderPool::instance().Fetch();
    // The lambda gets the builder of the inner message, not list. The nested data has to be
    // complete before the command that refers to it is begun, because FlatBuffers cannot write a
    // vector while a table is open.
    auto hit = NestedMessage(*list, [](auto& builder) {
        auto target = fb::CreateSHOOT_HIT_TARGET_Data(builder, 9);
        // 130 is 0x82, so the shift sets the topmost bit and the value is negative. It comes back
        // intact only if all 64 bits are carried and none are lost to a narrower type.
        return fb::CreateCMD_BULLET_HIT_Data(builder, builder.CreateVector(&target, 1), 4, 0, int64_t(130) << 56);
    });
    flatbuffers::Offset<fb::CMDData> commands[] = {fb::CreateCMDData(*list, fb::CMDType::STAND),
                                                   fb::CreateCMDData(*list, fb::CMDType::BULLET_HIT, hit)};
    // The vector is an argument, so it is finished before CreateCMDDataList opens its own table.
    list->Finish(fb::CreateCMDDataList(*list, list->CreateVector(commands, 2)));
    std::string bytes = Finished(*list);
    EXPECT_EQ(ToHex(bytes),
              "0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 04 00 00 00 02 00 00 00 20 00 00 00 0C 00 00 00 08 00 "
              "0C 00 07 00 08 00 08 00 00 00 00 00 00 3A 0C 00 00 00 04 00 04 00 04 00 00 00 40 00 00 00 14 00 00 00 "
              "00 00 00 00 0C 00 14 00 08 00 07 00 00 00 0C 00 0C 00 00 00 00 00 00 04 0C 00 00 00 00 00 00 00 00 00 "
              "00 82 01 00 00 00 0C 00 00 00 00 00 06 00 08 00 04 00 06 00 00 00 09 00 00 00");

    // It may stand anywhere.
    for (size_t before = 0; before < 8; ++before) {
        std::string shifted = std::string(before, 'x') + bytes;
        FlatMessage<fb::CMDDataList> read(AsBytes(shifted).subspan(before));
        ASSERT_TRUE(read);
        // STAND was sent without data. Its missing vector must read as no message, not as an
        // error.
        EXPECT_FALSE(FlatMessage<fb::CMD_AIM_Data>(read->Cmds()->Get(0)->CmdData()));
        FlatMessage<fb::CMD_BULLET_HIT_Data> data(read->Cmds()->Get(1)->CmdData());
        ASSERT_TRUE(data);
        EXPECT_EQ(data->TargetList()->Get(0)->Target(), 9);
        EXPECT_EQ(data->SlotIndex(), 4);
        EXPECT_EQ(data->ExplodePos(), int64_t(130) << 56);
    }
}

TEST(BattleMessages, WithoutABuilderThereIsNoData) {
    // The outer builder is taken before the pool is drained, so that only the inner one is
    // lacking.
    auto list = FlatBufferBuilderPool::instance().Fetch();
    std::vector<FlatBufferBuilderPool::AutoHandle> others;
    while (auto next = FlatBufferBuilderPool::instance().Fetch()) others.push_back(std::move(next));
    auto aim = [](auto& builder) { return fb::CreateCMD_AIM_Data(builder, true); };
    // With the pool empty, NestedMessage returns a null offset and does not throw. The command can
    // still be written, but without data.
    EXPECT_TRUE(NestedMessage(*list, aim).IsNull());

    // One is enough for any number of commands.
    others.pop_back();
    // Asking twice with a single free builder shows that NestedMessage gives it back before it
    // returns. If it kept it, the second call would yield null.
    EXPECT_FALSE(NestedMessage(*list, aim).IsNull());
    EXPECT_FALSE(NestedMessage(*list, aim).IsNull());
}

TEST(BattleMessages, WhatIsNoMessageIsNone) {
    LogCapture log;
    // An empty span is what a command without data looks like, so it is refused without a word in
    // the log. Bytes that are there but make no sense are worth an error line.
    EXPECT_FALSE(FlatMessage<fb::SnapshotAck>(std::span<const uint8_t>()));
    EXPECT_TRUE(log.Lines().empty()) << "nothing there is nothing wrong";
    FlatMessage<fb::SnapshotAck> broken(AsBytes("no message"));
    EXPECT_FALSE(broken);
    // Reaching through a refused message throws, so whoever reads one must test it first.
    EXPECT_THROW(broken->FrameNumbers(), GameError);
    EXPECT_TRUE(log.Contains("SnapshotAck")) << log.Lines().size();
    // Counted after the throw as well, so refusal and access together have cost a single line.
    EXPECT_EQ(log.Lines().size(), 1u);

    // Whatever arrives is either refused or can be read to its end.
    flatbuffers::FlatBufferBuilder builder;
    std::vector<int32_t> frames = {1, 2, 3, 4, 5, 6, 7, 8};
    builder.Finish(fb::CreateSnapshotAckDirect(builder, &frames));
    std::string good = Finished(builder);
    // The fixed seed makes each run try the same damaged messages, so a failure can be repeated.
    std::mt19937 random(3);
    int64_t sum = 0;
    for (int i = 0; i < 20000; ++i) {
        std::string bytes = good;
        // The first 24 bytes are the offsets, the table layout and the length of the vector; the
        // frame numbers follow them. The sample with two frames above has 32 bytes, 8 of them
        // numbers. Damage is kept to this part because a changed frame number would still be a
        // valid message.
        bytes[random() % 24] = static_cast<char>(random());
        // About one message in four is also cut short, to anything from nothing to one byte less
        // than the whole.
        bytes.resize(random() % 4 ? bytes.size() : random() % bytes.size());
        FlatMessage<fb::SnapshotAck> message(AsBytes(bytes));
        // Damage to the table layout can make the field look absent while the message remains
        // valid, hence the second check.
        if (!message || !message->FrameNumbers()) continue;
        // Touching every number makes a wrong length that slipped through read beyond the buffer,
        // where a memory checker would notice it.
        for (int32_t frame : *message->FrameNumbers()) sum += frame;
    }
    // Also shows that some messages got through, without which the loop would have read nothing.
    EXPECT_NE(sum, 0);
}

TEST(FlatBufferBuilderPool, LendsItsBuildersInTurn) {
    // A pool of its own, so that builders lent elsewhere cannot disturb the counts below.
    FlatBufferBuilderPool pool;
    auto first = pool.Fetch();
    // The address is kept to recognise this builder later, and the text written into it next shows
    // whether it is emptied before it is lent again.
    flatbuffers::FlatBufferBuilder* builder = &*first;
    first->Finish(first->CreateString("text"));
    first.Release();
    // After Release the handle is empty, and Value throws where it could otherwise reach a builder
    // that someone else may hold by then.
    EXPECT_FALSE(first);
    EXPECT_THROW(first.Value(), GameError);

    std::vector<FlatBufferBuilderPool::AutoHandle> all;
    while (auto next = pool.Fetch()) all.push_back(std::move(next));
    // All 128 are there again, the released one included. An exhausted pool returns an empty
    // handle, which is what ends the loop above.
    EXPECT_EQ(all.size(), 128u);
    EXPECT_EQ(&*all.back(), builder) << "the one given back last comes last";
    EXPECT_EQ(all.back()->GetSize(), 0u) << "and is empty";

    // One from the middle is freed while the rest stay lent, so Fetch has to find the single free
    // builder wherever it is. After that the pool is empty once more.
    flatbuffers::FlatBufferBuilder* free = &*all[70];
    all[70].Release();
    auto found = pool.Fetch();
    EXPECT_EQ(&*found, free);
    EXPECT_FALSE(pool.Fetch());
}

} // namespace
