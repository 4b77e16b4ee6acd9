#pragma once

// Turns real time into the game frames that the server counts. It starts at the first snapshot, keeps far enough ahead
// of the newest for commands to arrive in time, and jumps forward when it has fallen behind. Times are milliseconds.

#include <cstdint>

namespace varno {

class GameClock {
public:
    // Goes back to zero, and waits for a snapshot. Frame and time are the newest that the server has named.
    void Wind(int32_t tickInterval, int32_t serverFrame, int32_t serverTime);
    // Older ones change nothing.
    void NoteSnapshot(int32_t frame, int32_t time);
    // From the newest snapshot.
    void Start();
    void Pass(int32_t milliseconds);
    // Counts the frames that are due. False when there are none.
    bool Advance(int32_t ping, int32_t roundTrip);

    // It is not waiting for its first snapshot.
    bool gameInitialized() const { return !m_gameInit; }
    int32_t tickInterval() const { return m_tickInterval; }
    int32_t gameFrame() const { return m_gameFrame; }
    // Goes tick by tick.
    int32_t gameTime() const { return m_gameTime; }
    // Goes as real time does, and is never behind the newest snapshot.
    int32_t realGameTime() const { return m_realGameTime; }

    int32_t snapshotSequence() const { return m_snapshotGameFrame; }
    int32_t snapshotGameTime() const { return m_snapshotGameTime; }

    // How far it keeps ahead.
    int32_t serverTimeLate() const { return m_serverFrameLate * m_tickInterval; }
    // The frame that the server will be in when it hears what is sent now.
    int32_t clientFrame() const;

    // ---- Not needed at the moment

    int32_t snapshotGameFrame() const { return m_snapshotGameFrame; }
    int32_t serverFrameLate() const { return m_serverFrameLate; }

private:
    double InFrames(int32_t milliseconds) const { return static_cast<double>(milliseconds) / m_tickInterval; }
    void Count(int32_t frames);

    int32_t m_tickInterval = 30;
    bool m_gameInit = false;
    int32_t m_gameTimeResidual = 0; // has passed, and is no frame yet
    int32_t m_gameFrame = 0;
    int32_t m_gameTime = 0;
    int32_t m_realGameTime = 0;
    int32_t m_snapshotGameFrame = -1;
    int32_t m_snapshotGameTime = 0;
    int32_t m_serverFrameLate = 0;
};

} // namespace varno
