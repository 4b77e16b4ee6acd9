/*
 * Packs four driver inputs and the wheel rate into one word and reads them back. Only signs
 * survive: a steer of 0.3 returns as 1.
 */
#include "battle/vehicle/DriverInputs.h"

#include "core/Engine.h"
#include "engine/base/Numbers.h"

#include <algorithm>
#include <cmath>

namespace varno {

namespace {

constexpr float averageWheelRate_max = 100, averageWheelRate_mid = 50;

int32_t CodeOfInput(float input) { return input > 0 ? 2 : input < 0 ? 1 : 0; }

// Tests just the two lowest bits, so callers may leave higher ones in after shifting.
float InputOfCode(int32_t bits) { return bits & 2 ? 1 : bits & 1 ? -1 : 0; }

} // namespace

int32_t DriverInputs::Pack(float wheelRate) const {
    // Rate 0 becomes 50, then 127.5, floored to 127; WheelRateIn turns that into about -0.2.
    const float rate = std::floor(std::min(wheelRate + averageWheelRate_mid, averageWheelRate_max) * 255 * 0.01f);
    return CodeOfInput(steer) | CodeOfInput(throttle) << 2 | CodeOfInput(brake) << 4 | CodeOfInput(handbrake) << 6 |
           (ToInteger<int32_t>(rate) & 255) << 8;
}

DriverInputs DriverInputs::Unpack(int32_t word) {
    return {InputOfCode(word), InputOfCode(word >> 2), InputOfCode(word >> 4), InputOfCode(word >> 6)};
}

float DriverInputs::WheelRateIn(int32_t word) {
    return static_cast<float>(word >> 8 & 255) / 255 * averageWheelRate_max - averageWheelRate_mid;
}

} // namespace varno
