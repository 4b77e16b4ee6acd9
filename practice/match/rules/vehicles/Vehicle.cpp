#include "practice/match/rules/vehicles/Vehicle.h"

#include "protocol/EntityStates.h"
#include "protocol/Quantisers.h"

namespace practice {

bool Vehicle::IsWreck() const { return record->vehicleState == E_VEHICLE_ST_DSTROYED; }

bool Vehicle::Works() const { return !IsWreck() && record->vehicleState != E_VEHICLE_ST_BROKEN; }

int32_t Vehicle::RiderIn(int32_t seat) const { return record->passengers.Get(seat)->ownerUId; }

std::optional<int32_t> Vehicle::SeatOf(int32_t uid) const {
    for (const auto& [number, seat] : record->passengers) {
        if (seat->ownerUId == uid) return number;
    }
    return {};
}

std::optional<int32_t> Vehicle::FreeSeatAfter(int32_t seat) const {
    const auto count = static_cast<int32_t>(record->passengers.Count());
    for (int32_t step = 1; step < count; ++step) {
        if (RiderIn((seat + step) % count) == 0) return (seat + step) % count;
    }
    return {};
}

Vec3 Vehicle::Position() const { return compressed_64bit_postion().FromI64ToVector(motion.Pos); }

Quat Vehicle::Rotation() const { return compressed_quaternion().FromI32ToQuaternion(motion.quat); }

float Vehicle::Speed() const { return glm::length(compressed_linear_velocity().FromI32ToVector(motion.Velocity)); }

void Vehicle::Put(Vec3 position, Quat rotation) {
    motion.Pos = compressed_64bit_postion().VectorToI64(position, 0);
    motion.quat = compressed_quaternion().QuaternionToI32(rotation);
    motion.Velocity = compressed_linear_velocity().VectorToI32(Vec3(0));
}

void Vehicle::RecordPlace() {
    record->pos = Position();
    record->dir = motion.quat;
}

} // namespace practice
