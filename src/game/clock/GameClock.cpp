/*
 * Keeps the client's frame and time in step with the server's snapshots. Wind sets it up and Start
 * begins at the newest snapshot; then Pass adds the time gone by, and Advance turns it into frames
 * and tells whether one is due.
 */
#include "game/clock/GameClock.h"

#include "core/Engine.h"

#include <algorithm>

namespace varno {

void GameClock::Wind(int32_t tickInterval, int32_t serverFrame, int32_t serverTime) {
    *this = {};
    // An interval below 1 leaves the default, as Advance divides by it.
    if (tickInterval >= 1) m_tickInterval = tickInterval;
    m_gameInit = true;
    m_snapshotGameFrame = serverFrame;
    m_snapshotGameTime = serverTime;
}

void GameClock::NoteSnapshot(int32_t frame, int32_t time) {
    // Late or repeated snapshots must not turn it back.
    if (frame <= m_snapshotGameFrame) return;
    m_snapshotGameFrame = frame;
    m_snapshotGameTime = time;
}

void GameClock::Start() {
    m_gameInit = false;
    m_gameFrame = m_snapshotGameFrame;
    m_gameTime = m_realGameTime = m_snapshotGameTime;
    m_gameTimeResidual = m_serverFrameLate = 0;
}

void GameClock::Pass(int32_t milliseconds) {
    m_gameTimeResidual += milliseconds;
    m_realGameTime += milliseconds;
}

bool GameClock::Advance(int32_t ping, int32_t roundTrip) {
    m_serverFrameLate = ToInteger(std::ceil(InFrames(m_tickInterval + ping + roundTrip / 2)));
    if (m_gameFrame < m_snapshotGameFrame) {
        // The jump is no reason to simulate more than one frame.
        const int32_t behind = m_gameTimeResidual + m_snapshotGameTime + serverTimeLate() - m_gameTime;
        // One frame less, since the full interval left over is counted below: 5 behind gives 4
        // here and 1 there.
        Count(ToInteger(std::nearbyint(InFrames(behind))) - 1);
        m_gameTimeResidual = m_tickInterval;
    }
    m_realGameTime = std::max(m_realGameTime, m_snapshotGameTime);

    if (m_gameTimeResidual < m_tickInterval) return false;
    Count(m_gameTimeResidual / m_tickInterval);
    // The remainder waits for the next call: 120 ms at an interval of 50 make 2 frames and leave
    // 20.
    m_gameTimeResidual %= m_tickInterval;
    return true;
}

void GameClock::Count(int32_t frames) {
    m_gameFrame += frames;
    m_gameTime += frames * m_tickInterval;
}

int32_t GameClock::clientFrame() const { return ToInteger(std::floor(InFrames(m_realGameTime + serverTimeLate()))); }

} // namespace varno
