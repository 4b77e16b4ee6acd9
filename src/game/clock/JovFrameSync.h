#pragma once

// What the server has said of each entity in the last 900 frames. While it runs, the entities get their ticks.
//
//     if (const JovSnapShotData* newest = JovFrameSync::instance().GetLatestSnapshot(uid)) ...

#include "core/Singleton.h"
#include "game/clock/JovClientFrame.h"

#include <array>

namespace varno {

class JovFrameSync final : public Singleton<JovFrameSync> {
public:
    static constexpr int32_t c_frame_window_size = 900;
    static constexpr int32_t c_recv_window_size = 900;

    void StartService();
    // Forgets all snapshots.
    void StopService();
    bool isStarted() const { return m_started; }

    void ProcessServerSnapshot(const z_SyncSnapShot& snapshot);
    // Null when the server has not spoken of him. They are good until the next snapshot comes.
    const JovSnapShotData* GetLatestSnapshot(int32_t playerID) const;

    // ---- Not needed at the moment

    // What stands in the place of this frame, which may be of another: look at its `frame`.
    const JovSnapShotData* GetCachedSnapshot(int32_t playerID, int32_t frameID) const;
    // Keeps how the player stands now, under this frame.
    void UpdateTail(int32_t frameNo);
    const JovClientFrame* GetFrame(int32_t frameNo) const;

private:
    struct JovCachedSnapshot {
        JovSnapShotData latest;
        std::array<JovSnapShotData, c_recv_window_size> snapshotWindow;
    };

    void UnInit() override;
    void Tick(float deltaTime);
    void FrameTick(float deltaTime);
    JovCachedSnapshot* WindowOf(int32_t uid);

    bool m_started = false;
    OrderedMap<int32_t, JovCachedSnapshot> m_snapshotCache;
    size_t strangers = 0; // uids that no entity had when they first came
    std::array<Lent<JovClientFrame>, c_frame_window_size> m_clientFrameWindow;
};

} // namespace varno
