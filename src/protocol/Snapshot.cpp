/*
 * Carries snapshot records behind a header of frame, time and count, and copies one into an entry.
 */
#include "protocol/Snapshot.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace varno {

void z_SyncSnapShot::read(ByteReader& from) {
    from.ReadTo(ServerFrameNo, ServerTime, SnapshotsLength);
    auto announced = static_cast<size_t>(std::clamp(SnapshotsLength, 0, c_max_snapshot_length));
    // A count beyond the bytes left is cut to the whole records they hold.
    Snapshots.resize(std::min(announced, from.Left() / z_ServerSnapShot::size()));
    for (z_ServerSnapShot& record : Snapshots) record.read(from);
    if (Snapshots.size() < announced) Log::Error("data array size is not right");
}

void z_SyncSnapShot::write(ByteWriter& to) const {
    // The count goes out as it is set, so it must equal the size of Snapshots.
    to.WriteAll(ServerFrameNo, ServerTime, SnapshotsLength);
    for (const z_ServerSnapShot& record : Snapshots) record.write(to);
}

void JovSnapshotUtility::BuildSnapshot(const z_ServerSnapShot& record, JovSnapShotData& entry) {
    entry.position = record.Pos;
    entry.rotation = record.quat;
    entry.LinearVel = record.Velocity;
    entry.VelMod = record.velocityMod;
    // Not name to name: the record's own param0 lands in param1.
    entry.param0 = record.viewDir;
    entry.param1 = record.param0;
}

} // namespace varno
