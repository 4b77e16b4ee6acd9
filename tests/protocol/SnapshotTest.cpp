/*
 * Checks the records that server and client exchange about moving objects, byte for byte and in
 * both directions. Snapshots from the server are read as far as whole records reach, whereas an
 * upload that is cut short fails as a whole. On the writing side a record goes in completely or
 * not at all, and UploadWriter uses this to add records one by one until the room or the count
 * runs out.
 */
#include "protocol/Snapshot.h"

#include "engine/base/Log.h"
#include "protocol/Upload.h"

#include <gtest/gtest.h>

#include "support/Hex.h"

using namespace varno;

namespace {

// Gives as hex only the part of the buffer that was written. The room must be large enough, as a
// writer that ran out fails the test.
template<class T> std::string Written(const T& message, size_t room = 10240) {
    std::vector<uint8_t> buffer(room);
    ByteWriter to(buffer);
    // Drops whatever write returns, so that one template serves all the message types here.
    static_cast<void>(message.write(to));
    EXPECT_FALSE(to.Failed());
    return ToHex(std::span(buffer).first(to.Position()));
}

TEST(Snapshot, BothWays) {
    const struct {
        z_SyncSnapShot snapshot;
        const char* bytes;
    } cases[] = {
        {{.ServerFrameNo = 7, .ServerTime = 210}, "07 00 00 00 D2 00 00 00 00 00 00 00"},
        {{.ServerFrameNo = -1,
          .ServerTime = 1,
          .SnapshotsLength = 2,
          .Snapshots = {{.Uid = 1,
                         .Velocity = 2,
                         .velocityMod = -3,
                         .quat = 4,
                         .viewDir = 5,
                         .Pos = 0x030238003DC0007B,
                         .param0 = 6},
                        {.Uid = 256}}},
         "FF FF FF FF 01 00 00 00 02 00 00 00 "
         "01 00 00 00 02 00 00 00 FD FF 04 00 00 00 05 00 00 00 7B 00 C0 3D 00 38 02 03 06 00 00 00 "
         "00 01 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00"},
    };
    for (const auto& test : cases) {
        EXPECT_EQ(Written(test.snapshot), test.bytes);
        std::string bytes = FromHex(test.bytes);
        EXPECT_EQ(test.snapshot.size(), bytes.size());

        // Starts with three old records, more than either case holds, to show that reading
        // replaces the list and does not add to it.
        z_SyncSnapShot read{.Snapshots = std::vector<z_ServerSnapShot>(3)};
        ByteReader from(AsBytes(bytes));
        read.read(from);
        EXPECT_EQ(from.Left(), 0u);
        EXPECT_EQ(Written(read), test.bytes);
    }
}

TEST(Snapshot, OnlyWholeRecordsCount) {
    const struct {
        int32_t announced;
        size_t bytes;
        size_t read;
        size_t errors;
    } cases[] = {
        {1, 40, 0, 1}, // 2 bytes missing
        {3, 12 + 2 * 30 + 5, 2, 1},
        {300, 12 + 300 * 30, 256, 0}, // more than a match holds
        {-5, 100, 0, 0},
        {2147483647, 12, 0, 1},
    };
    for (const auto& test : cases) {
        std::vector<uint8_t> bytes(test.bytes);
        // Fills in the header only; the records behind it stay zero.
        ByteWriter(bytes).WriteAll(1, 2, test.announced);
        LogCapture log;
        z_SyncSnapShot snapshot;
        ByteReader from(bytes);
        snapshot.read(from);
        EXPECT_EQ(snapshot.Snapshots.size(), test.read) << test.announced;
        // Keeps the number as it was announced, even where fewer records were read, so the size of
        // the list is the one to rely on.
        EXPECT_EQ(snapshot.SnapshotsLength, test.announced);
        EXPECT_EQ(from.Position(), 12 + test.read * 30);
        // Missing records are logged but do not fail the reader. A missing header does, as the
        // empty reader at the end shows.
        EXPECT_FALSE(from.Failed());
        EXPECT_EQ(log.Count(Log::Level::Error), test.errors) << test.announced;
    }
    ByteReader nothing;
    z_SyncSnapShot().read(nothing);
    EXPECT_TRUE(nothing.Failed());
}

TEST(Snapshot, EntriesKeepTheWordsAndTheirFrame) {
    // The frame is not part of the record. It is set before the call, which must leave it alone.
    JovSnapShotData entry{.frame = 9};
    JovSnapshotUtility::BuildSnapshot(
        {.Uid = 1, .Velocity = 2, .velocityMod = 3, .quat = 4, .viewDir = 5, .Pos = 6, .param0 = 7}, entry);
    EXPECT_EQ(entry.frame, 9);
    EXPECT_EQ(entry.position, 6);
    EXPECT_EQ(entry.rotation, 4);
    EXPECT_EQ(entry.LinearVel, 2);
    EXPECT_EQ(entry.VelMod, 3);
    // The names shift here: the entry's param0 takes the view direction, and the record's param0
    // moves to param1.
    EXPECT_EQ(entry.param0, 5);
    EXPECT_EQ(entry.param1, 7);
}

const z_ClientSyncSnapshot player{.objID = 200,
                                  .pos = 0x030238003DC0007B,
                                  .quat = 1,
                                  .view = 2,
                                  .velocity = 3,
                                  .playerMotionState = -4,
                                  .playerParam = 5};

// Makes the player record larger by 28 bytes for each vehicle, one more for their number, and one
// for each command byte.
z_ClientSyncSnapshot With(size_t vehicles, size_t commandBytes) {
    z_ClientSyncSnapshot record = player;
    for (size_t i = 0; i < vehicles; ++i) {
        record.vehicleData.push_back({.uid = 1, .pos = 2, .quat = 3, .param0 = 4, .velocity = 5, .param1 = 6});
    }
    record.cmdListData.assign(commandBytes, 0xAB);
    return record;
}

TEST(Upload, BothWays) {
    const struct {
        // The fields are not sent in the order of the struct: the client's frame and time come
        // first, then the server's frame, then one byte for the number of records. Each record
        // starts with a byte that tells whether a vehicle count and vehicles follow; in the second
        // case it is 00 for the first record and 01 for the other.
        k_ClientSyncSnapshotPack upload;
        const char* bytes;
    } cases[] = {
        {{.lastServerFrameNo = 3, .clientFrameNo = 1, .clientTime = 2}, "01 00 00 00 02 00 00 00 03 00 00 00 00"},
        {{.lastServerFrameNo = 3, .clientFrameNo = 1, .clientTime = 2, .snapshots = {player, With(1, 2)}},
         "01 00 00 00 02 00 00 00 03 00 00 00 02 "
         "00 C8 7B 00 C0 3D 00 38 02 03 01 00 00 00 02 00 00 00 03 00 00 00 FC FF 05 00 00 00 00 00 "
         "01 01 01 00 00 00 02 00 00 00 00 00 00 00 03 00 00 00 04 00 00 00 05 00 00 00 06 00 00 00 "
         "C8 7B 00 C0 3D 00 38 02 03 01 00 00 00 02 00 00 00 03 00 00 00 FC FF 05 00 00 00 02 00 AB AB"},
    };
    for (const auto& test : cases) {
        EXPECT_EQ(Written(test.upload), test.bytes);
        std::string bytes = FromHex(test.bytes);
        k_ClientSyncSnapshotPack read;
        ByteReader from(AsBytes(bytes));
        read.read(from);
        EXPECT_FALSE(from.Failed());
        EXPECT_EQ(from.Left(), 0u);
        EXPECT_EQ(Written(read), test.bytes);

        // No part of it can be missing.
        for (size_t length = 0; length < bytes.size(); ++length) {
            // Ends the bytes at each possible length, so a count or a number cut in the middle has
            // to be noticed too.
            ByteReader cut(AsBytes(bytes).first(length));
            k_ClientSyncSnapshotPack().read(cut);
            EXPECT_TRUE(cut.Failed()) << length;
        }
    }

    // A negative number of command bytes.
    std::string bytes = FromHex("00 C8 7B 00 C0 3D 00 38 02 03 01 00 00 00 02 00 00 00 03 00 00 00 FC FF 05 00 00 00 "
                                "FF FF 00 00 00");
    ByteReader from(AsBytes(bytes));
    z_ClientSyncSnapshot().read(from);
    EXPECT_TRUE(from.Failed());
}

TEST(Upload, WhatDoesNotFitIsNotWritten) {
    const struct {
        size_t vehicles;
        size_t commandBytes;
        size_t size;
        size_t room;
        bool written;
    } cases[] = {
        {0, 0, 30, 30, true},
        {0, 0, 30, 29, false},
        {2, 100, 187, 187, true},
        {2, 100, 187, 186, false},
        {255, 32767, 30 + 1 + 255 * 28 + 32767, 50000, true},
        {256, 0, 30 + 1 + 256 * 28, 50000, false},
        {0, 32768, 30 + 32768, 50000, false},
    };
    for (const auto& test : cases) {
        z_ClientSyncSnapshot record = With(test.vehicles, test.commandBytes);
        EXPECT_EQ(record.size(), test.size);
        std::vector<uint8_t> buffer(test.room);
        ByteWriter to(buffer);
        EXPECT_EQ(record.write(to), test.written) << test.vehicles << " " << test.commandBytes;
        // A refused record leaves the position where it was and the writer usable, which is what
        // lets an upload go on after one.
        EXPECT_EQ(to.Position(), test.written ? test.size : 0);
        EXPECT_FALSE(to.Failed());
    }

    // One that is too large leaves room for smaller ones; the 256th is one too many.
    std::vector<uint8_t> buffer(10240);
    ByteWriter to(buffer);
    UploadWriter upload(to, 1, 2, 3);
    EXPECT_TRUE(upload.Add(player));
    // Would need 10230 bytes when 13 for the header and 30 for the first record leave 10197.
    EXPECT_FALSE(upload.Add(With(0, 10200)));
    for (int i = 1; i < 255; ++i) EXPECT_TRUE(upload.Add(player));
    // There is still room, as 255 records and the header take 7663 of 10240 bytes; here the count
    // in a single byte is the limit.
    EXPECT_FALSE(upload.Add(player));
    // The count stands behind three numbers of four bytes and is correct after the last Add,
    // without a closing call.
    EXPECT_EQ(buffer[12], 255);
    EXPECT_EQ(to.Position(), 13u + 255 * 30);
}

} // namespace
