/*
 * Turns uploads into bytes and back. An upload is three frame and time numbers, a count byte, then
 * the records, each with its vehicles first and its commands last. UploadWriter puts down a count
 * of zero and raises it after each record that fits, so the count matches the records after every
 * Add.
 */
#include "protocol/Upload.h"

#include <limits>

namespace varno {

namespace {
constexpr size_t maxCount = std::numeric_limits<uint8_t>::max();
constexpr size_t maxCommandBytes = std::numeric_limits<int16_t>::max();
} // namespace

void z_ClientSyncSnapshot::read(ByteReader& from) {
    // Only the lowest bit counts. When it is clear, no count byte follows.
    bool hasVehicles = from.Read<uint8_t>() & 1;
    vehicleData.resize(hasVehicles ? from.Read<uint8_t>() : 0);
    for (z_VehicleData& vehicle : vehicleData) vehicle.read(from);

    int16_t cmdListDataSize = 0;
    from.ReadTo(objID, pos, quat, view, velocity, playerMotionState, playerParam, cmdListDataSize);
    // The cast below would turn a negative length into a huge one.
    if (cmdListDataSize < 0) from.Fail();
    std::span<const uint8_t> commands = from.ReadBytes(static_cast<size_t>(cmdListDataSize));
    cmdListData.assign(commands.begin(), commands.end());
}

bool z_ClientSyncSnapshot::write(ByteWriter& to) const {
    // Checked before the first byte goes out, since Add relies on a refused record leaving no
    // trace.
    if (size() > to.Left() || vehicleData.size() > maxCount || cmdListData.size() > maxCommandBytes) return false;
    bool hasVehicles = !vehicleData.empty();
    to.Write<uint8_t>(hasVehicles);
    if (hasVehicles) to.Write(static_cast<uint8_t>(vehicleData.size()));
    for (const z_VehicleData& vehicle : vehicleData) vehicle.write(to);

    auto cmdListDataSize = static_cast<int16_t>(cmdListData.size());
    to.WriteAll(objID, pos, quat, view, velocity, playerMotionState, playerParam, cmdListDataSize);
    to.WriteBytes(cmdListData);
    return true;
}

size_t z_ClientSyncSnapshot::size() const {
    size_t vehicles = vehicleData.empty() ? 0 : 1 + vehicleData.size() * z_VehicleData::size();
    // Two vehicles and 10 bytes of commands make 30 + 57 + 10 = 97.
    return 30 + vehicles + cmdListData.size();
}

void k_ClientSyncSnapshotPack::read(ByteReader& from) {
    from.ReadTo(clientFrameNo, clientTime, lastServerFrameNo);
    snapshots.resize(from.Read<uint8_t>());
    for (z_ClientSyncSnapshot& record : snapshots) record.read(from);
}

bool k_ClientSyncSnapshotPack::write(ByteWriter& to) const {
    UploadWriter upload(to, clientFrameNo, clientTime, lastServerFrameNo);
    bool whole = !to.Failed();
    // Goes on after a refusal: a smaller record may still fit.
    for (const z_ClientSyncSnapshot& record : snapshots) whole &= upload.Add(record);
    return whole;
}

UploadWriter::UploadWriter(ByteWriter& to, int32_t clientFrameNo, int32_t clientTime, int32_t lastServerFrameNo)
    : to(to) {
    to.WriteAll(clientFrameNo, clientTime, lastServerFrameNo);
    countPosition = to.Position();
    to.Write(count);
}

bool UploadWriter::Add(const z_ClientSyncSnapshot& record) {
    if (count == maxCount || !record.write(to)) return false;
    size_t end = to.Position();
    // Back to the count byte, then to the end again, where the next record belongs.
    to.MoveTo(countPosition);
    to.Write(++count);
    to.MoveTo(end);
    return true;
}

} // namespace varno
