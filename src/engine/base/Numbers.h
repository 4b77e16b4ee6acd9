#pragma once

// Numbers that may come from data and must never bring the game down.

#include "engine/base/Errors.h"

#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>

namespace engine {

// The remainder for a divisor that comes from data: zero is a logged error, and -1 leaves 0 whatever is divided.
template<std::integral T> constexpr T Mod(T dividend, T divisor) {
    if (divisor == 0) ThrowDivisionByZero();
    if constexpr (std::is_signed_v<T>) {
        if (divisor == -1) return 0;
    }
    return dividend % divisor;
}

// The only way from a float to an integer: cuts off the fraction, stops at the ends of the range, NaN is 0.
template<std::integral T = int32_t, std::floating_point F> constexpr T ToInteger(F value) {
    if (value != value) return 0;
    // The highest integer may round up to a float that lies outside the range, so compare against the power of two.
    constexpr F end = F(std::numeric_limits<T>::max() / 2 + 1) * 2;
    if (value >= end) return std::numeric_limits<T>::max();
    if (value <= F(std::numeric_limits<T>::min())) return std::numeric_limits<T>::min();
    return static_cast<T>(value);
}

// To the nearest whole number, halves to the even one.
inline float RoundHalfEven(float value) { return std::nearbyint(value); }
inline int32_t RoundToInt(float value) { return ToInteger(std::nearbyint(value)); }

} // namespace engine
