#pragma once

// What a driver does with wheel and pedals, and the word in which others hear of it.

#include <cstdint>

namespace varno {

struct DriverInputs {
    // From -1 to 1.
    float steer = 0;
    float throttle = 0;
    // From 0 to 1.
    float brake = 0;
    float handbrake = 0;

    // Two bits for the sign of each, and a byte for the spin of the wheels, from -50 to 50 radians a second.
    int32_t Pack(float wheelRate) const;
    static DriverInputs Unpack(int32_t word);
    static float WheelRateIn(int32_t word);

    bool operator==(const DriverInputs&) const = default;
};

} // namespace varno
