#pragma once

#include "core/Engine.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

// Counts milliseconds of real time, whatever happens to the clock on the wall.
class JovStopWatch {
public:
    // One that runs already is left alone.
    void Start() {
        if (m_started) return;
        m_started = true;
        m_startTicks = m_lastTicks = Time::Milliseconds();
    }
    void Stop() { m_started = false; }
    void Reset() { Stop(); }
    bool isStarted() const { return m_started; }

    // 0 while it stands still.
    int32_t ElapsedTime() const {
        return m_started ? static_cast<int32_t>(baseTicks + Time::Milliseconds() - m_startTicks) : 0;
    }
    // Since this was asked last, at most `clamp`.
    int32_t UpdateDelta(int32_t clamp) {
        if (!m_started) return 0;
        const int64_t now = Time::Milliseconds();
        return static_cast<int32_t>(std::clamp<int64_t>(now - std::exchange(m_lastTicks, now), 0, clamp));
    }

    // Milliseconds that had passed elsewhere before it was started.
    int64_t baseTicks = 0;

private:
    int64_t m_startTicks = 0;
    int64_t m_lastTicks = 0;
    bool m_started = false;
};

} // namespace varno
