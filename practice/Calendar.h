#pragma once

// The server's clock, as the models have it.

#include "engine/time/Time.h"

#include <cstdint>

namespace practice {

// Since 1970, UTC.
inline int32_t SecondsNow() { return static_cast<int32_t>(engine::Time::UtcTicks() / engine::Time::TicksPerSecond); }

inline constexpr int32_t secondsADay = 24 * 3600;
inline int32_t Today() { return SecondsNow() / secondsADay; }

} // namespace practice
