#pragma once

// Keeps frames from coming faster than the game wants them.

#include <chrono>

namespace varno {

class Pace {
public:
    // Until the next frame is due. Answers the seconds since the last one.
    double Wait();

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last = Clock::now(), due = last;
};

} // namespace varno
