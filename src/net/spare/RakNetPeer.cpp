#include "net/spare/RakNetPeer.h"

#include "engine/object/Objects.h"
#include "net/spare/IRakNetWrapper.h"

#include <algorithm>

namespace varno {

namespace {

constexpr int32_t allThatWait = -1;

IRakNetWrapper& Native() { return RakNetNativeHelper::Native(); }

} // namespace

std::shared_ptr<RakNetPeer> RakNetPeer::Create() {
    // A library that is installed later has not been told yet.
    static const IRakNetWrapper* s_initialized = nullptr;
    if (s_initialized != &Native()) {
        constexpr _Rak_Settings_t settings{.packetSwapPoolSize = 1024, .maxNumberOfPeers = 128};
        Native().RkN_Initialize2(&settings);
        s_initialized = &Native();
    }
    const int32_t handle = Native().RkN_CreatePeer();
    return handle >= 0 ? std::make_shared<RakNetPeer>(handle) : nullptr;
}

StartupResult RakNetPeer::Startup(const std::string& ip, uint16_t port, uint32_t maxConnections) {
    if (_started) return StartupResult::RAKNET_ALREADY_STARTED;
    const StartupResult result = Native().RkN_Startup(_handle, ip.c_str(), port, maxConnections);
    if (result != StartupResult::RAKNET_STARTED) return result;
    _host_ip = ip;
    _host_port = port;
    _max_connections = maxConnections;
    _started = true;
    return result;
}

void RakNetPeer::Renew() {
    if (_handle >= 0) Startup(_host_ip, _host_port, _max_connections);
}

void RakNetPeer::SetMaximumIncomingConnections(uint16_t numberAllowed) {
    if (_started) Native().RkN_SetMaximumIncomingConnections(_handle, numberAllowed);
}

void RakNetPeer::Shutdown(int32_t blockDuration, uint8_t orderingChannel, PacketPriority priority) {
    if (!_started) return;
    evt_OnConnected.Clear();
    evt_OnClosed.Clear();
    evt_OnError.Clear();
    evt_OnPacketReceived = {};
    for (size_t i = 0; i < _connectionList.size(); ++i) CloseConnection(i, true, orderingChannel, priority);
    Native().RkN_Shutdown(_handle, blockDuration, orderingChannel, priority);
    _started = false;
}

void RakNetPeer::Release() {
    if (_handle >= 0) Native().RkN_ReleaseClient(std::exchange(_handle, -1));
    _started = false;
}

// ---- Connections

ConnectionAttemptResult RakNetPeer::Connect(const std::string& host, uint16_t port, uint32_t attempts,
                                            uint32_t millisecondsBetween, uint32_t timeoutTime) {
    if (!_started) return ConnectionAttemptResult::INVALID_PARAMETER;
    return Native().RkN_Connect(_handle, host.c_str(), port, attempts, millisecondsBetween, timeoutTime);
}

void RakNetPeer::CloseConnection(size_t index, bool sendDisconnectionNotification, uint8_t orderingChannel,
                                 PacketPriority priority) {
    if (!IsOpen(index)) return;
    Native().RkN_CloseConnection(_handle, _connectionList[index].guid, sendDisconnectionNotification, orderingChannel,
                                 priority);
}

ConnectionState RakNetPeer::GetConnectionState(size_t index) const {
    if (!IsOpen(index)) return ConnectionState::IS_NOT_CONNECTED;
    return Native().RkN_GetConnectionState(_handle, _connectionList[index].guid);
}

int32_t RakNetPeer::GetAveragePing(size_t index) const {
    if (!IsOpen(index)) return worstPing;
    return std::min(Native().RkN_GetAveragePing(_handle, _connectionList[index].guid), worstPing);
}

uint32_t RakNetPeer::Send(Bytes data, size_t index, TransportOptions how, int8_t orderingChannel, bool broadcast,
                          int32_t forceReceiptNumber) {
    return IsOpen(index) ? Send(data, _connectionList[index], how, orderingChannel, broadcast, forceReceiptNumber) : 0;
}

uint32_t RakNetPeer::Send(Bytes data, Connection to, TransportOptions how, int8_t orderingChannel, bool broadcast,
                          int32_t forceReceiptNumber) {
    if (!_started || std::ranges::count(_connectionList, to) == 0) return 0;
    return Native().RkN_Send(_handle, data.data(), static_cast<int32_t>(data.size()), how.packet_priority,
                             how.packet_reliability, orderingChannel, to.guid, broadcast, forceReceiptNumber);
}

void RakNetPeer::Broadcast(Bytes data, std::span<const uint64_t> guidList, TransportOptions how, int8_t orderingChannel,
                           int32_t forceReceiptNumber) {
    if (!_started || guidList.empty()) return;
    Native().RkN_Broadcast(_handle, data.data(), static_cast<int32_t>(data.size()), how.packet_priority,
                           how.packet_reliability, orderingChannel, guidList.data(),
                           static_cast<int32_t>(guidList.size()), forceReceiptNumber);
}

// ---- Hearing

bool RakNetPeer::ReceivePacket() {
    const _Packet_t* packet = _started ? Native().RkN_Receive(_handle) : nullptr;
    if (packet) ProcessPacket(*packet);
    return packet != nullptr;
}

void RakNetPeer::ReceiveCycle() {
    while (_started) {
        const _Packet_List_t* list = Native().RkN_ReceiveCycle(_handle, allThatWait);
        if (!list || list->amount <= 0) return;
        for (const _Packet_t* packet : std::span(list->ppPktList, list->amount)) ProcessPacket(*packet);
    }
}

void RakNetPeer::ReceiveCycle2() {
    for (bool heard = true; heard && _started;) {
        const _Packet_Node_t* list = Native().RkN_ReceiveCycle2(_handle, allThatWait);
        if (!list) return;
        heard = false;
        for (const _Packet_Node_t* node = list; node; node = node->pNext) {
            if (!node->pPacket) continue;
            ProcessPacket(*node->pPacket);
            heard = true;
        }
        Native().RkN_ReleasePacketList(list);
    }
}

// A listener that fails costs neither the packets behind this one nor their list.
void RakNetPeer::ProcessPacket(const _Packet_t& packet) {
    Objects::Guard(nullptr, "datagram", [&] {
        HeedNotice(packet.control_cmd, {packet.guid});
        if (packet.length == 0 || !packet.data) return;
        if (const auto listener = evt_OnPacketReceived) {
            listener(packet.guid, packet.control_cmd, Bytes(packet.data, packet.length));
        }
    });
}

void RakNetPeer::HeedNotice(uint8_t command, Connection connection) {
    switch (command) {
    case ID_CONNECTION_REQUEST_ACCEPTED:
    case ID_NEW_INCOMING_CONNECTION:
        if (std::ranges::count(_connectionList, connection) == 0) _connectionList.push_back(connection);
        return evt_OnConnected(connection, eReason_Nothing);
    case ID_CONNECTION_ATTEMPT_FAILED:
        return evt_OnError(eReason_ConnectAttemptFailed);
    case ID_ALREADY_CONNECTED:
        return evt_OnError(eReason_AlreadyConnected);
    case ID_DISCONNECTION_NOTIFICATION:
    case ID_CONNECTION_LOST:
        if (std::erase(_connectionList, connection) == 0) return;
        return evt_OnClosed(connection, command == ID_CONNECTION_LOST ? eReason_ClosedByRemote : eReason_ClosedByOurs);
    default:
        return;
    }
}

} // namespace varno
