#pragma once

// One peer of the native UDP library, and the connections that it has open. Nothing is heard but in a receive call.

#include "core/Engine.h"
#include "engine/base/Delegate.h"
#include "net/link/TransportOptions.h"
#include "net/spare/RakNetTypes.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace varno {

class RakNetPeer {
public:
    struct Connection {
        uint64_t guid = 0;
        bool operator==(const Connection&) const = default;
    };
    enum E_CONN_NOTIFY_REASON : int32_t {
        eReason_Nothing,
        eReason_ClosedByRemote,
        eReason_ClosedByOurs,
        eReason_AlreadyConnected,
        eReason_ConnectAttemptFailed
    };
    // The control bytes of the library's notices that mean something here.
    enum _INTERNAL_CMD : uint8_t {
        ID_CONNECTION_REQUEST_ACCEPTED = 16,
        ID_CONNECTION_ATTEMPT_FAILED,
        ID_ALREADY_CONNECTED,
        ID_NEW_INCOMING_CONNECTION,
        ID_DISCONNECTION_NOTIFICATION = 21,
        ID_CONNECTION_LOST
    };
    using Bytes = std::span<const uint8_t>;
    static constexpr int32_t worstPing = 1000;

    // None when the library gives none, or none is installed.
    static std::shared_ptr<RakNetPeer> Create();
    explicit RakNetPeer(int32_t handle) : _handle(handle) {}

    StartupResult Startup(const std::string& ip, uint16_t port, uint32_t maxConnections);
    // After a Shutdown, where it was before.
    void Renew();
    void SetMaximumIncomingConnections(uint16_t numberAllowed);
    // Closes all connections; nobody hears of it any more.
    void Shutdown(int32_t blockDuration, uint8_t orderingChannel, PacketPriority priority);
    // For good.
    void Release();

    // ---- Connections, by their place in the order in which they were accepted

    // The outcome comes later, as an event.
    ConnectionAttemptResult Connect(const std::string& host, uint16_t port, uint32_t attempts,
                                    uint32_t millisecondsBetween, uint32_t timeoutTime);
    // It stays listed until the library says that it is closed.
    void CloseConnection(size_t index, bool sendDisconnectionNotification, uint8_t orderingChannel,
                         PacketPriority priority);
    ConnectionState GetConnectionState(size_t index) const;
    int32_t GetAveragePing(size_t index) const;

    // The number of its receipt; 0 when it was not sent.
    uint32_t Send(Bytes data, size_t index, TransportOptions how, int8_t orderingChannel = 0, bool broadcast = false,
                  int32_t forceReceiptNumber = 0);
    uint32_t Send(Bytes data, Connection to, TransportOptions how, int8_t orderingChannel = 0, bool broadcast = false,
                  int32_t forceReceiptNumber = 0);
    void Broadcast(Bytes data, std::span<const uint64_t> guidList, TransportOptions how, int8_t orderingChannel = 0,
                   int32_t forceReceiptNumber = 0);

    // ---- Hearing. A listener may shut the peer down, so who calls these holds it until they return.

    // One, if any is waiting.
    bool ReceivePacket();
    // All that wait. Only the second gives their memory back to the library.
    void ReceiveCycle();
    void ReceiveCycle2();

    Delegate<Connection, E_CONN_NOTIFY_REASON> evt_OnConnected, evt_OnClosed;
    Delegate<E_CONN_NOTIFY_REASON> evt_OnError;
    // From whom, the control byte, and the rest, which lasts for the call.
    Callback<uint64_t, uint8_t, Bytes> evt_OnPacketReceived;

private:
    void ProcessPacket(const _Packet_t& packet);
    void HeedNotice(uint8_t command, Connection connection);
    bool IsOpen(size_t index) const { return _started && index < _connectionList.size(); }

    int32_t _handle = -1;
    std::string _host_ip;
    uint16_t _host_port = 0;
    uint32_t _max_connections = 1;
    bool _started = false;
    std::vector<Connection> _connectionList;
};

} // namespace varno
