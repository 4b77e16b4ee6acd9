#pragma once

// Measures the ping of a link. The server does the timing: the client asks for it once in each interval, the server
// sends its clock, the client sends that back, and the server tells how long it took.

#include "core/time/JovStopWatch.h"
#include "net/link/JovMessageHandler.h"

namespace varno {

// The channels on which a server does this.
struct TimeSyncChannels {
    ChannelId start;
    ChannelId sync;
    ChannelId end;
};

class PingMonitor final : public Trackable {
public:
    PingMonitor(Shared<JovMessageHandler> networkHandler, TimeSyncChannels channels)
        : m_networkHandler(std::move(networkHandler)), channels(channels) {}

    // Milliseconds; 1000 is also what stands for no answer.
    int32_t ping() const { return std::min(m_ping, 1000); }
    bool hasAnswer() const { return pingReceiveCount > 0; }
    float pingAvg() const { return pingReceiveCount ? float(pingTotal) / float(pingReceiveCount) : 0; }
    // Of all that was asked, how much had no answer when the next was due.
    float pingLossRatio() const { return pingSendCount ? float(pingLossCount) / float(pingSendCount) : 0; }

    // Milliseconds from one question to the next; 0 for none.
    int32_t intervalTime() const { return m_interval; }
    void SetIntervalTime(int32_t to);

    // In each physics step. Sending may break the link and drop this, so the caller holds it until it returns.
    void Update();
    // Forgets what was measured.
    void Reset();

private:
    enum ETimeSyncStage { E_TSS_NONE, E_TSS_START, E_TSS_REPLAY };

    void OnStartSyncTime(Packet& packet);
    void OnEndSyncTime(Packet& packet);

    const Shared<JovMessageHandler> m_networkHandler;
    const TimeSyncChannels channels;
    ETimeSyncStage m_stage = E_TSS_NONE;
    JovStopWatch m_timer;
    int32_t m_elaspedTime = 0;
    int32_t m_interval = 0;

    int32_t m_ping = 0;
    int32_t pingTotal = 0;
    int32_t pingReceiveCount = 0;
    int32_t pingSendCount = 0;
    int32_t pingLossCount = 0;
};

} // namespace varno
