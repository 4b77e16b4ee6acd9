/*
 * Measures ping as a round of three stages on one link. Update asks and sets E_TSS_START,
 * OnStartSyncTime returns the server's clock and sets E_TSS_REPLAY, and OnEndSyncTime takes the
 * result and goes back to E_TSS_NONE. A message that comes in another stage is ignored. Nothing
 * runs until SetIntervalTime is given a positive interval, which registers the callbacks and
 * starts the timer.
 */
#include "net/link/PingMonitor.h"

#include "varno_pb.pb.h"

namespace varno {

namespace pb = io::quillharbor::varno_protocol::pb;

void PingMonitor::SetIntervalTime(int32_t to) {
    if (!m_networkHandler || to == m_interval) return;
    m_interval = to;
    // Taken off first in every case, so going from one positive interval to another does not
    // register the callbacks twice.
    m_networkHandler->DeregisterDispatcher(channels.sync, {this, &PingMonitor::OnStartSyncTime});
    m_networkHandler->DeregisterDispatcher(channels.end, {this, &PingMonitor::OnEndSyncTime});
    if (to <= 0) return m_timer.Stop();
    m_networkHandler->RegisterDispatcher(channels.sync, {this, &PingMonitor::OnStartSyncTime});
    m_networkHandler->RegisterDispatcher(channels.end, {this, &PingMonitor::OnEndSyncTime});
    m_ping = 1000;
    m_elaspedTime = 0;
    m_timer.Start();
}

void PingMonitor::Update() {
    if (m_interval < 1) return;
    m_elaspedTime += m_timer.UpdateDelta(100);
    if (m_elaspedTime < m_interval) return;
    m_elaspedTime = 0;
    m_networkHandler->Send(Packet::Empty(channels.start), true);
    ++pingSendCount;
    // A stage other than E_TSS_NONE means that the round before this one never ended, so a loss is
    // counted only when the next question goes out.
    if (m_stage != E_TSS_NONE) ++pingLossCount;
    m_stage = E_TSS_START;
}

void PingMonitor::OnStartSyncTime(Packet& packet) {
    if (m_stage != E_TSS_START) return;
    const auto reading = packet.GetPbObject<pb::TimeSyncDTO>();
    // An empty payload still moves the round on, with nothing to send back; one that cannot be
    // parsed leaves the stage as it is.
    if (!reading && !packet.sizedData().empty()) return;
    m_stage = E_TSS_REPLAY;
    // Last of all: when it breaks the link, nothing here is left.
    if (reading) m_networkHandler->Send(Packet::New(channels.sync, *reading), true);
}

void PingMonitor::OnEndSyncTime(Packet& packet) {
    if (m_stage != E_TSS_REPLAY) return;
    int32_t ping = 1000;
    if (!packet.sizedData().empty()) {
        const auto result = packet.GetPbObject<pb::TimeSyncAckDTO>();
        if (!result) return;
        ping = result->ping();
    }
    // Kept without a limit: a result of 1500 shows as 1000 in ping(), but adds 1500 to the total
    // behind pingAvg().
    m_ping = ping;
    pingTotal += ping;
    ++pingReceiveCount;
    m_stage = E_TSS_NONE;
}

void PingMonitor::Reset() {
    m_ping = 1000;
    pingTotal = pingReceiveCount = pingSendCount = pingLossCount = 0;
}

} // namespace varno
