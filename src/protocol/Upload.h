#pragma once

// What the client sends once a frame: the state and the commands of every object that it moves, which are the player
// and the bots in its care. The bytes go out scrambled (JovCrypt).

#include "core/Engine.h"
#include "engine/base/Bytes.h"

#include <vector>

namespace varno {

// A vehicle that this client simulates, from the vehicle's own JovSnapShotData.
struct z_VehicleData {
    int32_t uid = 0;
    int64_t pos = 0;
    int32_t quat = 0;
    int32_t param0 = 0;
    int32_t velocity = 0;
    int32_t param1 = 0;

    void read(ByteReader& from) { from.ReadTo(uid, pos, quat, param0, velocity, param1); }
    void write(ByteWriter& to) const { to.WriteAll(uid, pos, quat, param0, velocity, param1); }
    static constexpr size_t size() { return 28; }
};

// One object, in the words of the quantisers.
struct z_ClientSyncSnapshot {
    uint8_t objID = 0;
    int64_t pos = 0; // with the player's state as data
    int32_t quat = 0;
    int32_t view = 0; // JovBitUtility::PackShort2Int of yaw and pitch, in thousandths of a radian
    int32_t velocity = 0;
    int16_t playerMotionState = 0;
    int32_t playerParam = 0; // the player's splitableI32
    std::vector<z_VehicleData> vehicleData;
    std::vector<uint8_t> cmdListData; // a finished CMDDataList

    void read(ByteReader& from);
    // False, and nothing written, when there is no room, or more vehicles or commands than can be counted.
    [[nodiscard]] bool write(ByteWriter& to) const;
    size_t size() const;
};

struct k_ClientSyncSnapshotPack {
    int32_t lastServerFrameNo = 0; // of the newest snapshot
    int32_t clientFrameNo = 0;
    int32_t clientTime = 0; // milliseconds
    std::vector<z_ClientSyncSnapshot> snapshots;

    void read(ByteReader& from);
    // False when a record did not fit: it is left out.
    [[nodiscard]] bool write(ByteWriter& to) const;
};

// Writes an upload object by object, with one record that is filled again for each.
class UploadWriter {
public:
    UploadWriter(ByteWriter& to, int32_t clientFrameNo, int32_t clientTime, int32_t lastServerFrameNo);

    // False when there is no room, or 255 are in it already. The upload stays as it was.
    [[nodiscard]] bool Add(const z_ClientSyncSnapshot& record);

private:
    ByteWriter& to;
    size_t countPosition;
    uint8_t count = 0;
};

} // namespace varno
