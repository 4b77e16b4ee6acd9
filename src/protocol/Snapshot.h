#pragma once

// What the server sends some thirty times a second: where everything in the match is. The words are those of the
// quantisers; they are unpacked by who needs them. The bytes come scrambled (JovCrypt).

#include "core/Engine.h"
#include "engine/base/Bytes.h"

#include <vector>

namespace varno {

// One player, vehicle or titan, in 30 bytes.
struct z_ServerSnapShot {
    int32_t Uid = 0;
    int32_t Velocity = 0; // compressed_linear_velocity
    int16_t velocityMod = 0;
    int32_t quat = 0;    // compressed_quaternion
    int32_t viewDir = 0; // JovBitUtility::PackShort2Int of yaw and pitch, in thousandths of a radian
    int64_t Pos = 0;     // compressed_64bit_postion, with the player's state as data
    int32_t param0 = 0;  // the player's splitableI32

    void read(ByteReader& from) { from.ReadTo(Uid, Velocity, velocityMod, quat, viewDir, Pos, param0); }
    void write(ByteWriter& to) const { to.WriteAll(Uid, Velocity, velocityMod, quat, viewDir, Pos, param0); }
    static constexpr size_t size() { return 30; }
};

struct z_SyncSnapShot {
    static constexpr int32_t c_max_snapshot_length = 256;

    int32_t ServerFrameNo = 0;
    int32_t ServerTime = 0;      // milliseconds
    int32_t SnapshotsLength = 0; // as the server says; what has arrived is in the list
    std::vector<z_ServerSnapShot> Snapshots;

    // Records that are cut off are left out, with one line in the log.
    void read(ByteReader& from);
    void write(ByteWriter& to) const;
    size_t size() const { return 12 + Snapshots.size() * z_ServerSnapShot::size(); }
};

// One entity in one frame, as the client keeps it: the server's, or its own.
struct JovSnapShotData {
    int32_t frame = -1;
    int64_t position = 0;
    int32_t rotation = 0;
    int32_t LinearVel = 0;
    int16_t VelMod = 0;
    int32_t param0 = 0; // a player's view direction; a vehicle's own
    int32_t param1 = 0; // a player's splitableI32; a vehicle's own
};

namespace JovSnapshotUtility {
// Everything but the frame.
void BuildSnapshot(const z_ServerSnapShot& record, JovSnapShotData& entry);
} // namespace JovSnapshotUtility

} // namespace varno
