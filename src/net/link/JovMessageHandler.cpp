/*
 * Stands between a client and its connector: calls go down to the connector, and its events come
 * up through this handler. The initializer makes the connector and the monitors. In each step
 * Update hands on what was received, then runs the monitors and the statistics; Flush sends what
 * is queued. Renew puts another connector in place while the handler stays the same for its users.
 * As a callback may do that at any moment, the methods that run the connector's work hold a copy
 * of the pointer until they are done.
 */
#include "net/link/JovMessageHandler.h"

#include "engine/time/Time.h"

namespace varno {

JovMessageHandler::JovMessageHandler(std::shared_ptr<IMHInitializer> initializer)
    : _initializer(std::move(initializer)) {
    // Without an initializer there is no connector, and the calls meant for one do nothing or
    // return false.
    if (!_initializer) return;
    _conn = _initializer->CreateConnector();
    _monitors = _initializer->CreateMonitors();
    for (const auto& monitor : _monitors) monitor->SetObserver(*this);
    if (!_conn) return;
    Listen(*_conn);
    _conn->evt_OnPostNotifyPacket.Add(this, &JovMessageHandler::OnPostNotifyPacket);
}

void JovMessageHandler::Listen(AbstractConnector& to) {
    to.evt_OnConnected.Add(this, &JovMessageHandler::OnConnected);
    to.evt_OnClosed.Add(this, &JovMessageHandler::OnClosed);
    to.evt_OnTimeout.Add(this, &JovMessageHandler::OnTimeout);
    to.pktStat = {this, *this};
}

void JovMessageHandler::OnConnected() {
    // The monitors are switched on first, so that listeners to the event find them active.
    EnableMonitors(true);
    evt_OnConnected();
}

void JovMessageHandler::EnableMonitors(bool flag) {
    for (const auto& monitor : _monitors) {
        monitor->SetActivate(flag);
        if (flag) monitor->SetObserver(*this);
    }
}

IMonitor* JovMessageHandler::GetMonitor(int32_t index) const {
    // The handler still owns the monitor; the pointer must not be kept beyond the handler's life.
    return index >= 0 && index < std::ssize(_monitors) ? _monitors[index].get() : nullptr;
}

void JovMessageHandler::SetMode(EDispatchMode to) {
    if (_conn) _conn->dispatchMode = to;
}

void JovMessageHandler::SetAutoReconnect(bool to) {
    if (_conn) _conn->SetAutoReconnect(to);
}
void JovMessageHandler::SetReconnectTimeout(float seconds) {
    if (_conn) _conn->SetReconnectWaitTime(seconds);
}
void JovMessageHandler::SetReconnectAttemptTimes(int32_t to) {
    if (_conn) _conn->SetReconnectAttemptTimes(to);
}

bool JovMessageHandler::Connect(Shared<HostInfo> hostInfo) { return _conn && _conn->Connect(std::move(hostInfo)); }

bool JovMessageHandler::Connect(const std::string& ip, int32_t port, const std::string& origin,
                                const std::string& protocol, int32_t uid, const std::string& token) {
    return _conn && _conn->Connect(ip, port, origin, protocol, uid, token);
}

void JovMessageHandler::Reconnect() {
    if (_conn) _conn->Reconnect();
}

void JovMessageHandler::Close(bool shutdown) {
    const auto conn = _conn;
    if (!conn) return;
    // The monitors stop before the link does, so they are already off when callbacks from closing
    // run.
    EnableMonitors(false);
    shutdown ? conn->Shutdown() : conn->Close();
}

void JovMessageHandler::Dispose() {
    // The monitors are told while the connector is still there.
    for (const auto& monitor : _monitors) monitor->Dispose();
    if (const auto conn = _conn) conn->Shutdown();
}

void JovMessageHandler::Update() {
    const auto conn = _conn;
    if (!conn) return;
    conn->Update();
    for (const auto& monitor : _monitors) monitor->Update(Time::SmoothDelta());
    UpdateStat();
    // A renewal that waits is done at the end of the step, when the old connector's Update has
    // returned. While the link is connected it goes on waiting.
    if (!IsConnected() && _renewMode != E_RENEW_MODE::NONE) {
        // The mode is cleared before Renew runs, so a new request made meanwhile is not wiped out.
        Renew(std::exchange(_renewMode, E_RENEW_MODE::NONE), true);
    }
}

void JovMessageHandler::Flush() {
    const auto conn = _conn;
    if (conn) conn->Flush();
}

void JovMessageHandler::Send(Packet* packet, bool immediate, const TransportOptions& args) {
    if (!packet) return;
    const auto conn = _conn;
    if (conn) conn->SendMsg(packet, immediate, args);
    // A queued packet now belongs to the connector, but one that is sent at once stays with this
    // handler, which has to give it back, sent or not.
    if (immediate) PoolHandleExtension::Release(packet);
}

void JovMessageHandler::RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (_conn) _conn->RegisterDispatcher(protocol, cb);
}
void JovMessageHandler::DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (_conn) _conn->DeregisterDispatcher(protocol, cb);
}
void JovMessageHandler::DeregisterAllDispatchers(ChannelId protocol) {
    if (_conn) _conn->DeregisterAllDispatchers(protocol);
}
void JovMessageHandler::DeregisterAllDispatchers() {
    if (_conn) _conn->DeregisterAllDispatchers();
}
void JovMessageHandler::AddNonblockMessage(ChannelId msgID) {
    if (_conn) _conn->AddNonblockMessage(msgID);
}
void JovMessageHandler::RemoveNonblockMessage(ChannelId msgID) {
    if (_conn) _conn->RemoveNonblockMessage(msgID);
}

void JovMessageHandler::NotifyPacket(Packet* packet) {
    const auto conn = _conn;
    // The packet is taken in either case: the connector is told to release it, and without one
    // that happens here.
    conn ? conn->NotifyPacket(packet, true) : PoolHandleExtension::Release(packet);
}

void JovMessageHandler::Renew(E_RENEW_MODE mode, bool immediate) {
    if (!_initializer) return;
    if (!immediate) {
        // Only one request can wait; a later one replaces the mode of the earlier.
        _renewMode = mode;
        return;
    }
    const auto old = _conn;
    if (!old) return;
    const bool raw = mode == E_RENEW_MODE::RAW;
    // From here on the old connector must not report to this handler, or its closing would be
    // taken for that of the new one. If RenewConnector returns the same connector, Listen adds
    // these callbacks again.
    old->evt_OnConnected.Remove(this, &JovMessageHandler::OnConnected);
    old->evt_OnClosed.Remove(this, &JovMessageHandler::OnClosed);
    old->evt_OnTimeout.Remove(this, &JovMessageHandler::OnTimeout);
    if (raw) old->evt_OnPostNotifyPacket.Remove(this, &JovMessageHandler::OnPostNotifyPacket);
    EnableMonitors(false);
    _conn = _initializer->RenewConnector(old);
    Listen(*_conn);
    if (raw) {
        _conn->evt_OnPostNotifyPacket.Add(this, &JovMessageHandler::OnPostNotifyPacket);
        // In raw mode this method copies neither dispatchers nor host record, and the monitors
        // stay off until the link is connected.
        return;
    }
    // The initializer may return the old connector, which has its dispatchers already.
    if (_conn != old) old->CopyDispatcher(*_conn);
    if (!old->hostInfo()) return;
    // SetHostInfo takes a copy, so later changes to the old record do not reach this connector.
    _conn->SetHostInfo(*old->hostInfo());
    EnableMonitors(true);
}

void JovMessageHandler::AddStatisticOfSentPacket(const Packet&, size_t length) {
    ++_stat.totalSentPacketNum;
    _stat.totalSentBytes += length;
    ++_sentPacketsWithinSec;
}

void JovMessageHandler::AddStatisticOfReceivedPacket(std::span<const uint8_t> data) {
    ++_stat.totalReceivedPacketNum;
    _stat.totalReceivedBytes += data.size();
    ++_receivedPacketsWithinSec;
}

void JovMessageHandler::UpdateStat() {
    // The order of the states matters: closed and invalid come first and stop the count, while
    // closing, connecting and connected go on. What was counted until then is kept for the next
    // time.
    if (!_conn || _conn->state() <= EConnectorState::E_CON_ST_CLOSED) return;
    _elapsedTime += Time::Step();
    // Slightly under a second, so that rounding in the sum does not cost a further step: with
    // steps of 0.02, fifty are enough and 49 are not.
    if (_elapsedTime < 0.99f) return;
    // Dividing by the time that really passed keeps the rate right after a long step: 60 packets
    // in 1.5 seconds give 40.
    _stat.sentPPS = static_cast<float>(_sentPacketsWithinSec) / _elapsedTime;
    _stat.receivePPS = static_cast<float>(_receivedPacketsWithinSec) / _elapsedTime;
    _sentPacketsWithinSec = _receivedPacketsWithinSec = 0;
    _elapsedTime = 0;
}

} // namespace varno
