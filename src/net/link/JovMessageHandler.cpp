#include "net/link/JovMessageHandler.h"

#include "engine/time/Time.h"

namespace varno {

JovMessageHandler::JovMessageHandler(std::shared_ptr<IMHInitializer> initializer)
    : _initializer(std::move(initializer)) {
    if (!_initializer) return;
    _conn = _initializer->CreateConnector();
    Listen(*_conn);
    _conn->evt_OnPostNotifyPacket.Add(this, &JovMessageHandler::OnPostNotifyPacket);
}

void JovMessageHandler::Listen(AbstractConnector& to) {
    to.evt_OnConnected.Add(this, &JovMessageHandler::OnConnected);
    to.evt_OnClosed.Add(this, &JovMessageHandler::OnClosed);
    to.pktStat = {this, *this};
}

void JovMessageHandler::SetMode(EDispatchMode to) {
    if (_conn) _conn->dispatchMode = to;
}

bool JovMessageHandler::Connect(Shared<HostInfo> hostInfo) { return _conn && _conn->Connect(std::move(hostInfo)); }

void JovMessageHandler::Reconnect() {
    if (_conn) _conn->Reconnect();
}

void JovMessageHandler::Close(bool shutdown) {
    const auto conn = _conn;
    if (!conn) return;
    shutdown ? conn->Shutdown() : conn->Close();
}

void JovMessageHandler::Update() {
    const auto conn = _conn;
    if (!conn) return;
    conn->Update();
    UpdateStat();
    if (!IsConnected() && _renewMode != E_RENEW_MODE::NONE) {
        Renew(std::exchange(_renewMode, E_RENEW_MODE::NONE), true);
    }
}

void JovMessageHandler::Flush() {
    const auto conn = _conn;
    if (conn) conn->Flush();
}

void JovMessageHandler::Send(Packet* packet, bool immediate) {
    if (!packet) return;
    const auto conn = _conn;
    if (conn) conn->SendMsg(packet, immediate);
    if (immediate) PoolHandleExtension::Release(packet);
}

void JovMessageHandler::RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (_conn) _conn->RegisterDispatcher(protocol, cb);
}
void JovMessageHandler::DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (_conn) _conn->DeregisterDispatcher(protocol, cb);
}
void JovMessageHandler::DeregisterAllDispatchers() {
    if (_conn) _conn->DeregisterAllDispatchers();
}
void JovMessageHandler::AddNonblockMessage(ChannelId msgID) {
    if (_conn) _conn->AddNonblockMessage(msgID);
}

void JovMessageHandler::Renew(E_RENEW_MODE mode, bool immediate) {
    if (!_initializer) return;
    if (!immediate) {
        _renewMode = mode;
        return;
    }
    const auto old = _conn;
    old->evt_OnConnected.Remove(this, &JovMessageHandler::OnConnected);
    old->evt_OnClosed.Remove(this, &JovMessageHandler::OnClosed);
    old->evt_OnPostNotifyPacket.Remove(this, &JovMessageHandler::OnPostNotifyPacket);
    _conn = _initializer->RenewConnector(old);
    Listen(*_conn);
    if (mode == E_RENEW_MODE::RAW) {
        _conn->evt_OnPostNotifyPacket.Add(this, &JovMessageHandler::OnPostNotifyPacket);
    } else {
        old->CopyDispatcher(*_conn);
        if (old->hostInfo()) _conn->SetHostInfo(*old->hostInfo());
    }
}

void JovMessageHandler::AddStatisticOfSentPacket(size_t length) {
    ++_stat.totalSentPacketNum;
    _stat.totalSentBytes += length;
    ++_sentPacketsWithinSec;
}

void JovMessageHandler::AddStatisticOfReceivedPacket(size_t length) {
    ++_stat.totalReceivedPacketNum;
    _stat.totalReceivedBytes += length;
    ++_receivedPacketsWithinSec;
}

void JovMessageHandler::UpdateStat() {
    if (!_conn || _conn->state() <= EConnectorState::E_CON_ST_CLOSED) return;
    _elapsedTime += Time::Step();
    if (_elapsedTime < 0.99f) return;
    _stat.sentPPS = static_cast<float>(_sentPacketsWithinSec) / _elapsedTime;
    _stat.receivePPS = static_cast<float>(_receivedPacketsWithinSec) / _elapsedTime;
    _sentPacketsWithinSec = _receivedPacketsWithinSec = 0;
    _elapsedTime = 0;
}

} // namespace varno
