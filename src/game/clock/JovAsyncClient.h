#pragma once

// The client of the battle's server, and the battle's heart beat: it takes in the snapshots, keeps the clock, and in
// each physics step in which a game frame is due applies the local events, simulates and uploads.

#include "game/clock/GameClock.h"
#include "net/link/JovBaseNetworkClient.h"
#include "protocol/Snapshot.h"

namespace varno {

class JovAsyncClient final : public MonoSingleton<JovAsyncClient, JovBaseNetworkClient> {
public:
    JovAsyncClient();

    // From the start of a battle to its end. The first game frame follows the first snapshot.
    void GameInit();
    void GameUninit();
    // The next snapshot says where the player is, not this device.
    void ReconnectSync() { m_processDisconnection = true; }
    // The next snapshot says where the host is. Until then he must not move from where he seems to be.
    bool awaitsPlace() const { return m_processDisconnection && IsConnected(); }

    // Frames, and times in milliseconds.
    const GameClock& clock() const { return m_clock; }
    bool gameInitialized() const { return m_clock.gameInitialized(); }
    int32_t gameFrame() const { return m_clock.gameFrame(); }
    int32_t gameTime() const { return m_clock.gameTime(); }
    int32_t realGameTime() const { return m_clock.realGameTime(); }

private:
    void Init() override;
    void UnInit() override;
    void OnPeerConnected() override;
    void OnPeerDisconnected() override;
    void OnFixedTick() override;

    void StartListening();
    void StopListening();
    void OnServerSnapshotPacket(Packet& packet);
    bool IsDoubtful(int32_t frame);
    void OnClientSnapshotAck(Packet& packet);
    bool IsLinkHopeless() const;
    void RunGameFrame();

    GameClock m_clock;
    JovStopWatch m_timer;
    bool m_hasGameLast = false; // a battle is running
    bool m_processDisconnection = false;
    int32_t m_doubtedFrame = 0;
    z_SyncSnapShot m_snapshot; // the last that came; it keeps its room
};

} // namespace varno
