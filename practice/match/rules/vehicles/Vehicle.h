#pragma once

// A car or motorcycle as the server knows it: the record that everybody sees, and where it was last heard of.

#include "data/StaticDataManager.h"
#include "engine/math/Math.h"
#include "protocol/Snapshot.h"
#include "protocol/models/FightVehiclePM.h"

namespace practice {

using namespace varno;
using engine::Quat, engine::Vec3;

struct Vehicle {
    static constexpr int32_t driversSeat = 0;

    int32_t Uid() const { return record->uid; }
    bool IsWreck() const;
    // Neither a wreck nor under water.
    bool Works() const;
    // 0 is nobody.
    int32_t RiderIn(int32_t seat) const;
    std::optional<int32_t> SeatOf(int32_t uid) const;
    // The first, going round from the one after that.
    std::optional<int32_t> FreeSeatAfter(int32_t seat) const;

    Vec3 Position() const;
    Quat Rotation() const;
    float Speed() const;
    // It stands there.
    void Put(Vec3 position, Quat rotation);
    // From the snapshots' words into the record.
    void RecordPlace();

    Shared<FightVehiclePM> record;
    Row<fbs::VehicleInfo> row;
    z_ServerSnapShot motion;
    float fuel = 0;
    // Seconds of the match, as the next.
    float heardOfAt = 0;
    // A car stops dead when another client takes it over, and until then that is no crash.
    float takenOverUntil = 0;
};

} // namespace practice
