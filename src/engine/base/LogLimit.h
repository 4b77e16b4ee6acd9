#pragma once

// While it lives, the log takes so many lines of each level and no more; at its end one line says how many were left
// out. For work whose amount somebody outside decides.

#include "engine/base/Log.h"

#include <array>

namespace engine {

class LogLimit {
public:
    explicit LogLimit(size_t lines);
    ~LogLimit();
    LogLimit(const LogLimit&) = delete;
    LogLimit& operator=(const LogLimit&) = delete;

    // Counts a line. False when it is one too many.
    static bool Admits(Log::Level level);

private:
    const size_t lines;
    std::array<size_t, 3> written{};
    size_t leftOut = 0;
    LogLimit* const outer;
};

} // namespace engine
