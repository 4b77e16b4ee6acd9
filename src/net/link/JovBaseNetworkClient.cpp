/*
 * Runs the link to one server from OnStep, in a fixed order: a silent link is closed, the ping is
 * measured, received packets are handed on, the client does its own work, and what was queued
 * leaves. The work on the link itself is passed to m_peer. The ping monitor lives from the peer's
 * connected event to its closed event. A shutdown that is not immediate is only noted in
 * m_shutdownMode, and a later step finishes it.
 */
#include "net/link/JovBaseNetworkClient.h"

#include "engine/base/Log.h"
#include "engine/object/Class.h"
#include "net/link/JovPeerPool.h"
#include "net/link/TcpClientConnector.h"

namespace varno {

DESCRIBE(JovBaseNetworkClient, Component) {}

namespace {
// Seconds. A server that is well answers the ping every second, however busy the link is.
constexpr float noticeableSilence = 3;
// Silence also runs while the link opens, so an attempt that brings no answer for this long is
// given up too.
constexpr float deadlySilence = 15;
} // namespace

void JovBaseNetworkClient::CreatePeer(int32_t index, int32_t handleUid) {
    if (m_peer) return;
    // A peer that already exists under this handle is taken over as it is, and the index then
    // plays no part.
    m_peer = JovPeerPool::getPeer(handleUid);
    m_peerHandle = handleUid;
    if (!m_peer) m_peer = JovPeerPool::createPeer(index, m_peerHandle);
    if (!m_peer) return;
    m_peer->evt_OnConnected.Add(this, &JovBaseNetworkClient::OnPeerConnected);
    m_peer->evt_OnClosed.Add(this, &JovBaseNetworkClient::OnPeerDisconnected);
    // These channels pass even while incoming messages are blocked, so that answers to the ping
    // are not held back and counted as delay.
    for (ChannelId channel : {timeSync.start, timeSync.sync, timeSync.end}) m_peer->AddNonblockMessage(channel);
}

void JovBaseNetworkClient::OnPeerConnected() {
    // A monitor that is still running is kept, with what it has measured.
    if (m_pingMon) return;
    m_pingMon = std::make_shared<PingMonitor>(m_peer, timeSync);
    m_pingMon->SetIntervalTime(1000);
}

void JovBaseNetworkClient::OnPeerDisconnected() { m_pingMon = nullptr; }

bool JovBaseNetworkClient::Connect(const std::string& ip, uint16_t port) {
    return m_peer && m_peer->Connect(ip, port, "", "", 0, "");
}

bool JovBaseNetworkClient::HasConnectedHost(const Shared<HostInfo>& info) const {
    if (!info || !m_peer || !m_peer->IsValid()) return false;
    const Shared<HostInfo>& host = m_peer->conn()->hostInfo();
    // Only the address counts: a record with another uid or token still matches.
    return host && host->ip == info->ip && host->port == info->port;
}

void JovBaseNetworkClient::Reconnect() {
    if (m_peer) m_peer->Reconnect();
}

void JovBaseNetworkClient::Close() {
    if (m_peer) m_peer->Close(false);
}

void JovBaseNetworkClient::Shutdown(EShutdownMode mode, bool immediate) {
    // Asking again for the mode that is already waiting changes nothing, while a different mode
    // takes its place and decides how the shutdown ends.
    if (mode == EShutdownMode::E_NONE || mode == m_shutdownMode) return;
    Close();
    m_shutdownMode = mode;
    if (immediate) FinishShutdown();
}

void JovBaseNetworkClient::FinishShutdown() {
    // The mode is cleared before the peer is closed, so a callback from there finds no shutdown
    // waiting, and Send works again once there is a connection.
    const EShutdownMode mode = std::exchange(m_shutdownMode, EShutdownMode::E_NONE);
    if (!m_peer) return;
    m_peer->Close(true);
    if (mode == EShutdownMode::E_SHUTDOWN_AND_RENEW) m_peer->RenewConnection(true);
}

void JovBaseNetworkClient::CleanupWildSockets() {
    if (!m_peer) return;
    // Only TCP connectors have such sockets; for any other kind the cast gives null and nothing
    // happens.
    if (auto* connector = dynamic_cast<TcpClientConnector*>(m_peer->conn().get())) connector->CleanupWildSockets();
}

void JovBaseNetworkClient::Send(Packet* packet, bool immediate, const TransportOptions& args) {
    if (IsConnected() && m_shutdownMode == EShutdownMode::E_NONE) {
        m_peer->Send(packet, immediate, args);
    } else {
        // The caller has given the packet away, so it must go back to the pool here.
        PoolHandleExtension::Release(packet);
    }
}

void JovBaseNetworkClient::PreFixedTick() {
    // The copy keeps the monitor alive until its Update returns, even if the link closes meanwhile
    // and OnPeerDisconnected drops the member.
    if (const auto monitor = m_pingMon) monitor->Update();
}

// A link may die without a word: in a tunnel nobody closes it. Closed, it is brought back like any other.
void JovBaseNetworkClient::HangUpOnSilence() {
    if (!IsConnected() && !IsConnecting()) return;
    if (m_peer->silence() < deadlySilence) return;
    Log::Warning("The server has been silent for {} s.", deadlySilence);
    Close();
}

void JovBaseNetworkClient::OnStep() {
    HangUpOnSilence();
    PreFixedTick();
    // What runs here may be dropped on the way.
    if (const auto peer = m_peer) {
        peer->Update();
        // This comes after the peer's Update, so a link that closes in it is finished with in the
        // same step.
        if (m_shutdownMode != EShutdownMode::E_NONE && !peer->IsConnected()) FinishShutdown();
    }
    OnFixedTick();
    // Flushing last sends what OnFixedTick has queued in this very step. The member is read anew,
    // as that work may have changed it.
    if (const auto peer = m_peer) peer->Flush();
}

int32_t JovBaseNetworkClient::ping() const {
    // After 3 seconds without any data the last measured value says nothing any more, so 1000
    // stands in for it. Without a monitor the transport's own value is used, which may be -1.
    if (m_pingMon) return m_peer->silence() < noticeableSilence ? m_pingMon->ping() : 1000;
    return IsConnected() ? m_peer->pingTime() : 0;
}

bool JovBaseNetworkClient::isPingKnown() const {
    return m_pingMon && m_pingMon->hasAnswer() && m_peer->silence() < noticeableSilence;
}

void JovBaseNetworkClient::SetBlockIncomingMessage(bool to) {
    if (!m_peer) return;
    // The flag is set only together with the peer's mode, so without a peer it keeps its old
    // value.
    m_blockIncomingMessage = to;
    m_peer->SetMode(to ? EDispatchMode::E_MODE_BLOCK_AND_PENDING : EDispatchMode::E_MODE_AT_ONCE);
}

void JovBaseNetworkClient::AddDelegateOnConnected(const VoidCallback& cb) {
    if (m_peer) m_peer->evt_OnConnected.Add(cb);
}
void JovBaseNetworkClient::AddDelegateOnClosed(const VoidCallback& cb) {
    if (m_peer) m_peer->evt_OnClosed.Add(cb);
}
void JovBaseNetworkClient::RemoveDelegateOnConnected(const VoidCallback& cb) {
    if (m_peer) m_peer->evt_OnConnected.Remove(cb);
}
void JovBaseNetworkClient::RemoveDelegateOnClosed(const VoidCallback& cb) {
    if (m_peer) m_peer->evt_OnClosed.Remove(cb);
}
void JovBaseNetworkClient::RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (m_peer) m_peer->RegisterDispatcher(protocol, cb);
}
void JovBaseNetworkClient::DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (m_peer) m_peer->DeregisterDispatcher(protocol, cb);
}
void JovBaseNetworkClient::DeregisterAllDispatchers() {
    if (m_peer) m_peer->DeregisterAllDispatchers();
}

} // namespace varno
