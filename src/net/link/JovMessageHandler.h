#pragma once

// What a client of a server talks to: the connector that it has at present, and the listeners that stay when the
// connector is exchanged for a new one. Without a connector everything is quiet.

#include "net/link/AbstractConnector.h"

namespace varno {

// Makes the connectors of one kind of transport.
class IMHInitializer {
public:
    virtual ~IMHInitializer() = default;
    virtual Shared<AbstractConnector> CreateConnector() = 0;
    // Ends the link of one that is given up, and makes the next.
    Shared<AbstractConnector> RenewConnector(const Shared<AbstractConnector>& currentConn) {
        if (currentConn) currentConn->Shutdown();
        return CreateConnector();
    }
};

// What has gone over a link, and how many packets a second do now.
struct NetworkStatistic {
    int32_t totalReceivedPacketNum = 0;
    int32_t totalSentPacketNum = 0;
    uint64_t totalReceivedBytes = 0;
    uint64_t totalSentBytes = 0;
    float receivePPS = 0;
    float sentPPS = 0;
};

class JovMessageHandler final : public Trackable, public IPacketStatistic {
public:
    explicit JovMessageHandler(std::shared_ptr<IMHInitializer> initializer);

    const Shared<AbstractConnector>& conn() const { return _conn; }
    bool IsValid() const { return _conn != nullptr; }
    bool IsConnected() const { return _conn && _conn->IsConnected(); }
    bool IsConnecting() const { return _conn && _conn->state() == EConnectorState::E_CON_ST_CONNECTING; }
    int32_t pingTime() const { return _conn ? _conn->pingTime() : 1000; }
    EDispatchMode mode() const { return _conn ? _conn->dispatchMode : EDispatchMode::E_MODE_AT_ONCE; }
    void SetMode(EDispatchMode to);

    bool Connect(Shared<HostInfo> hostInfo);
    void Reconnect();
    void Close(bool shutdown);

    // Once in each physics step, and Flush at its end. Who calls them holds the handler until they return.
    void Update();
    void Flush();

    // One that is sent at once is given back in any case. One that is to be queued stays with the caller when the link
    // is not connected.
    void Send(Packet* packet, bool immediate);

    // See AbstractConnector.
    void RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterAllDispatchers();
    void AddNonblockMessage(ChannelId msgID);

    // Exchanges the connector: at once, or as soon as it is not connected. The new one knows the callbacks and the
    // place of the old one. Its mode and its non-blocking channels begin anew, and it is silent after packets.
    void RenewConnection(bool immediate) { Renew(E_RENEW_MODE::STANDARD, immediate); }
    // The new one has only what its kind gives it, and tells after packets.
    void RenewRawConnection(bool immediate) { Renew(E_RENEW_MODE::RAW, immediate); }

    void AddStatisticOfSentPacket(size_t length) override;
    void AddStatisticOfReceivedPacket(size_t length) override;
    void ResetStat() { _stat = {}; }
    const NetworkStatistic& stat() const { return _stat; }

    Delegate<> evt_OnConnected;
    Delegate<> evt_OnClosed;
    // After a queued packet was handed on.
    Delegate<Packet&> evt_OnPostNotifyPacket;

private:
    enum class E_RENEW_MODE { NONE, RAW, STANDARD };

    void Renew(E_RENEW_MODE mode, bool immediate);
    void Listen(AbstractConnector& to);
    void UpdateStat();
    void OnConnected() { evt_OnConnected(); }
    void OnClosed() { evt_OnClosed(); }
    void OnPostNotifyPacket(Packet& packet) { evt_OnPostNotifyPacket(packet); }

    std::shared_ptr<IMHInitializer> _initializer;
    Shared<AbstractConnector> _conn;
    E_RENEW_MODE _renewMode = E_RENEW_MODE::NONE;

    NetworkStatistic _stat;
    int32_t _receivedPacketsWithinSec = 0;
    int32_t _sentPacketsWithinSec = 0;
    float _elapsedTime = 0;
};

} // namespace varno
