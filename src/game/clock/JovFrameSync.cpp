/*
 * Files each record of a server snapshot in a ring of places for its uid, and keeps the newest
 * apart, so that both are found without a search. A second ring holds the host's own states by
 * frame number. StartService hooks two callbacks into JovPhysics, through which the entity manager
 * gets its ticks; StopService unhooks them and drops the server's records.
 */
#include "game/clock/JovFrameSync.h"

#include "battle/entity/JovEntityManager.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/base/Log.h"
#include "game/clock/JovAsyncClient.h"
#include "game/clock/JovPhysics.h"

namespace varno {

namespace {
// A snapshot may speak of somebody before the models do. But a window is large, and a server can make up uids.
constexpr size_t mostStrangers = 256;
} // namespace

void JovFrameSync::StartService() {
    if (std::exchange(m_started, true)) return;
    JovPhysics::instance().AddTickableObj({this, &JovFrameSync::Tick});
    JovPhysics::instance().AddFrameTickableObj({this, &JovFrameSync::FrameTick});
}

// The host's own frames outlive this; UnInit drops them.
void JovFrameSync::StopService() {
    if (!std::exchange(m_started, false)) return;
    m_snapshotCache.Clear();
    strangers = 0;
    if (!JovPhysics::HasInstance()) return;
    JovPhysics::instance().RemoveTickableObj({this, &JovFrameSync::Tick});
    JovPhysics::instance().RemoveFrameTickableObj({this, &JovFrameSync::FrameTick});
}

void JovFrameSync::UnInit() {
    StopService();
    m_clientFrameWindow = {};
}

// A removal waits in JovPhysics for the next rendered frame, so a game frame may still call this
// after StopService. The flag stops it.
void JovFrameSync::Tick(float deltaTime) {
    if (m_started) JovEntityManager::instance().Tick(deltaTime);
}

void JovFrameSync::FrameTick(float deltaTime) { JovEntityManager::instance().FrameTick(deltaTime); }

// ---- The server's

void JovFrameSync::ProcessServerSnapshot(const z_SyncSnapShot& snapshot) {
    const int32_t frame = snapshot.ServerFrameNo;
    // A negative number would leave a negative remainder, and the cast below would turn that into
    // a huge index.
    if (frame < 0) return;
    for (const z_ServerSnapShot& record : snapshot.Snapshots) {
        JovCachedSnapshot* cached = WindowOf(record.Uid);
        if (!cached) continue;
        // Frame 1805 goes to place 5 and overwrites what frame 905 left there.
        JovSnapShotData& entry = cached->snapshotWindow[static_cast<size_t>(frame % c_recv_window_size)];
        JovSnapshotUtility::BuildSnapshot(record, entry);
        entry.frame = frame;
        // A snapshot that comes late still fills its place in the ring, but does not set the
        // newest back.
        if (cached->latest.frame <= frame) cached->latest = entry;
    }
}

JovFrameSync::JovCachedSnapshot* JovFrameSync::WindowOf(int32_t uid) {
    if (uid <= 0) return nullptr;
    if (JovCachedSnapshot* known = m_snapshotCache.Find(uid)) return known;
    if (!JovEntityManager::instance().GetEntity(uid)) {
        // Only the first record of a uid gets this far, so each stranger counts once, and still
        // counts when its entity turns up later. The 256th gets a window and the warning; later
        // ones get null, while uids with an entity go on getting windows.
        if (strangers == mostStrangers) return nullptr;
        if (++strangers == mostStrangers) Log::Warning("Snapshots speak of too many who are not in the battle");
    }
    return &m_snapshotCache[uid];
}

const JovSnapShotData* JovFrameSync::GetLatestSnapshot(int32_t playerID) const {
    const JovCachedSnapshot* cached = m_snapshotCache.Find(playerID);
    return cached ? &cached->latest : nullptr;
}

const JovSnapShotData* JovFrameSync::GetCachedSnapshot(int32_t playerID, int32_t frameID) const {
    const JovCachedSnapshot* cached = m_snapshotCache.Find(playerID);
    const int32_t slot = frameID % c_recv_window_size;
    return cached && slot >= 0 ? &cached->snapshotWindow[static_cast<size_t>(slot)] : nullptr;
}

// ---- The player's own

void JovFrameSync::UpdateTail(int32_t frameNo) {
    if (!m_started || frameNo < 0) return;
    Lent<JovClientFrame>& frame = m_clientFrameWindow[static_cast<size_t>(frameNo % c_frame_window_size)];
    // Made on the first use of a place, then written over each time the ring comes round.
    if (!frame) frame.reset(SmartReferencePool::Fetch<JovClientFrame>());
    frame->frameID = frameNo;
    frame->clientTime = JovAsyncClient::instance().gameTime();
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    if (host && host->isValid()) host->playerEntity()->SaveSnapshot(frame->snapshotParams);
}

const JovClientFrame* JovFrameSync::GetFrame(int32_t frameNo) const {
    if (frameNo < 0) return nullptr;
    const JovClientFrame* frame = m_clientFrameWindow[static_cast<size_t>(frameNo % c_frame_window_size)].get();
    // Once frame 905 has taken place 5, asking for frame 5 gives null and not the newer state.
    return frame && frame->frameID == frameNo ? frame : nullptr;
}

} // namespace varno
