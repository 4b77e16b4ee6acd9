#include "net/spare/UdpClientConnector.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"

namespace varno {

UdpClientConnector::UdpClientConnector() : _peer(RakNetPeer::Create()) {
    if (!_peer) return;
    if (_peer->Startup("0.0.0.0", 0, 1) != StartupResult::RAKNET_STARTED) {
        std::exchange(_peer, nullptr)->Release();
        return;
    }
    _peer->evt_OnConnected.Add(this, &UdpClientConnector::_internal_onConnected);
    _peer->evt_OnClosed.Add(this, &UdpClientConnector::_internal_onClosed);
    _peer->evt_OnError.Add(this, &UdpClientConnector::_internal_onError);
    _peer->evt_OnPacketReceived = {this, &UdpClientConnector::_internal_onPacketReceived};
}

UdpClientConnector::~UdpClientConnector() {
    Objects::Guard(nullptr, "ending a link", [this] { Shutdown(); });
}

EConnectorState UdpClientConnector::state() const {
    using enum ConnectionState;
    using enum EConnectorState;
    if (!_peer) return E_CON_INVALID_PARAMETER;
    switch (_peer->GetConnectionState(0)) {
    case IS_PENDING:
    case IS_CONNECTING:
        return E_CON_ST_CONNECTING;
    case IS_CONNECTED:
        return E_CON_ST_CONNECTED;
    case IS_DISCONNECTING:
    case IS_SILENTLY_DISCONNECTING:
        return E_CON_ST_CLOSING;
    case IS_DISCONNECTED:
    case IS_NOT_CONNECTED:
        return E_CON_ST_CLOSED;
    }
    return E_CON_INVALID_PARAMETER;
}

int32_t UdpClientConnector::pingTime() const {
    return IsConnected() ? _peer->GetAveragePing(0) : RakNetPeer::worstPing;
}

bool UdpClientConnector::Dial(const HostInfo& target) {
    constexpr uint32_t attempts = 3, millisecondsBetween = 1000, timeout = 5000;
    return state() == EConnectorState::E_CON_ST_CLOSED &&
           _peer->Connect(target.ip, static_cast<uint16_t>(target.port), attempts, millisecondsBetween, timeout) ==
               ConnectionAttemptResult::CONNECTION_ATTEMPT_STARTED;
}

bool UdpClientConnector::ConnectInternal(Shared<HostInfo> info) {
    if (!info || !Dial(*info)) return false;
    _hostInfo = std::move(info);
    return true;
}

void UdpClientConnector::Reconnect() {
    if (_hostInfo) Dial(*_hostInfo);
}

void UdpClientConnector::Close() {
    if (state() > EConnectorState::E_CON_ST_CLOSING) {
        _peer->CloseConnection(0, true, 0, PacketPriority::IMMEDIATE_PRIORITY);
    }
}

void UdpClientConnector::Shutdown() {
    const std::shared_ptr<RakNetPeer> peer = std::exchange(_peer, nullptr);
    if (!peer) return;
    peer->Shutdown(0, 0, PacketPriority::IMMEDIATE_PRIORITY);
    peer->Release();
    StopRetrying();
}

bool UdpClientConnector::Send(std::span<const uint8_t> data, const TransportOptions& args) {
    if (_peer) _peer->Send(data, 0, args);
    return _peer != nullptr;
}

void UdpClientConnector::Update() {
    AbstractConnector::Update();
    if (const std::shared_ptr<RakNetPeer> peer = _peer) peer->ReceiveCycle2();
}

// ---- What the peer says

void UdpClientConnector::_internal_onConnected(Connection, Reason) {
    StopRetrying();
    OnInternalConnected();
}

void UdpClientConnector::_internal_onClosed(Connection, Reason reason) {
    Log::Error("RakNetClientConnector: OnClosed (reason: {}) \n_internal_onClosed state is :{}", EnumName(reason),
               EnumName<-1, 4>(state()));
    StopRetrying();
    OnInternalClosed();
}

void UdpClientConnector::_internal_onError(Reason reason) {
    Log::Error("RakNetClientConnector: {}", EnumName(reason));
    if (ReconnectLater()) return;
    StopRetrying();
    OnInternalClosed();
}

void UdpClientConnector::_internal_onPacketReceived(uint64_t, uint8_t cmd, std::span<const uint8_t> data) {
    if (pktStat) pktStat->AddStatisticOfReceivedPacket(data);
    const Lent<DataWrapper> raw(DataWrapper::New(data));
    raw->command = cmd;
    Receive(*raw);
}

} // namespace varno
