#include "app/Pace.h"

#include "engine/time/Time.h"

#include <algorithm>
#include <thread>
#include <utility>

namespace varno {

double Pace::Wait() {
    // A late frame is not caught up with.
    due = std::max(due + std::chrono::nanoseconds(1'000'000'000 / engine::Time::TargetFrameRate()), Clock::now());
    std::this_thread::sleep_until(due);
    const Clock::time_point before = std::exchange(last, Clock::now());
    return std::chrono::duration<double>(last - before).count();
}

} // namespace varno
