#pragma once

// What a client of a server talks to: the connector that it has at present, and the listeners that stay when the
// connector is exchanged for a new one. Without a connector everything is quiet.

#include "net/link/AbstractConnector.h"
#include "net/link/BaseMonitor.h"

namespace varno {

// Makes the connectors of one kind of transport.
class IMHInitializer {
public:
    virtual ~IMHInitializer() = default;
    virtual Shared<AbstractConnector> CreateConnector() = 0;
    // What watches each link of this kind.
    virtual std::vector<std::unique_ptr<IMonitor>> CreateMonitors() { return {}; }
    // Ends the link of one that is given up, and makes the next. A kind may also go on with the same one.
    virtual Shared<AbstractConnector> RenewConnector(const Shared<AbstractConnector>& currentConn) {
        if (currentConn) currentConn->Shutdown();
        return CreateConnector();
    }
};

class JovMessageHandler final : public Trackable, public IPacketStatistic {
public:
    explicit JovMessageHandler(std::shared_ptr<IMHInitializer> initializer);

    const Shared<AbstractConnector>& conn() const { return _conn; }
    bool IsValid() const { return _conn != nullptr; }
    bool IsConnected() const { return _conn && _conn->IsConnected(); }
    bool IsConnecting() const { return _conn && _conn->state() == EConnectorState::E_CON_ST_CONNECTING; }
    int32_t pingTime() const { return _conn ? _conn->pingTime() : 1000; }
    float silence() const { return _conn ? _conn->silence() : 0; }
    EDispatchMode mode() const { return _conn ? _conn->dispatchMode : EDispatchMode::E_MODE_AT_ONCE; }
    void SetMode(EDispatchMode to);

    // For transports that open a broken link again by themselves; see AbstractConnector.
    void SetAutoReconnect(bool to);
    void SetReconnectTimeout(float seconds);
    void SetReconnectAttemptTimes(int32_t to);

    bool Connect(Shared<HostInfo> hostInfo);
    bool Connect(const std::string& ip, int32_t port, const std::string& origin, const std::string& protocol,
                 int32_t uid, const std::string& token);
    void Reconnect();
    void Close(bool shutdown);
    // When the handler is given up: ends the link and the work of the monitors, whoever still holds it.
    void Dispose();

    // Once in each physics step, and Flush at its end. Who calls them holds the handler until they return.
    void Update();
    void Flush();

    // One that is sent at once is given back in any case. One that is to be queued stays with the caller when the link
    // is not connected.
    void Send(Packet* packet, bool immediate, const TransportOptions& args = {});

    // See AbstractConnector.
    void RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterAllDispatchers(ChannelId protocol);
    void DeregisterAllDispatchers();
    void AddNonblockMessage(ChannelId msgID);
    void RemoveNonblockMessage(ChannelId msgID);
    template<class P> void AddPlugin() {
        if (_conn) _conn->AddPlugin<P>();
    }
    template<class P> void RemovePlugin() {
        if (_conn) _conn->RemovePlugin<P>();
    }
    template<class P> P* FindPlugin() const { return _conn ? _conn->FindPlugin<P>() : nullptr; }
    // Takes the packet, as if it had just come in.
    void NotifyPacket(Packet* packet);

    // None for an index that there is not.
    IMonitor* GetMonitor(int32_t index) const;

    // Exchanges the connector: at once, or as soon as it is not connected. The new one knows the callbacks and the
    // place of the old one. Its mode and its non-blocking channels begin anew, and it is silent after packets.
    void RenewConnection(bool immediate) { Renew(E_RENEW_MODE::STANDARD, immediate); }
    // The new one has only what its kind gives it, and tells after packets.
    void RenewRawConnection(bool immediate) { Renew(E_RENEW_MODE::RAW, immediate); }

    void AddStatisticOfSentPacket(const Packet& msg, size_t length) override;
    void AddStatisticOfReceivedPacket(std::span<const uint8_t> data) override;
    void UpdateStat() override;
    void ResetStat() override { _stat = {}; }
    const NetworkStatistic& stat() const override { return _stat; }

    void NotifyMessageError(int32_t errCode) { evt_OnMsgError(errCode); }

    Delegate<> evt_OnConnected;
    Delegate<> evt_OnClosed;
    Delegate<> evt_OnTimeout;
    // After a queued packet was handed on.
    Delegate<Packet&> evt_OnPostNotifyPacket;
    Delegate<int32_t> evt_OnMsgError;

private:
    enum class E_RENEW_MODE { NONE, RAW, STANDARD };

    void Renew(E_RENEW_MODE mode, bool immediate);
    void Listen(AbstractConnector& to);
    void EnableMonitors(bool flag);
    void OnConnected();
    void OnClosed() { evt_OnClosed(); }
    void OnTimeout() { evt_OnTimeout(); }
    void OnPostNotifyPacket(Packet& packet) { evt_OnPostNotifyPacket(packet); }

    std::shared_ptr<IMHInitializer> _initializer;
    Shared<AbstractConnector> _conn;
    std::vector<std::unique_ptr<IMonitor>> _monitors;
    E_RENEW_MODE _renewMode = E_RENEW_MODE::NONE;

    NetworkStatistic _stat;
    int32_t _receivedPacketsWithinSec = 0;
    int32_t _sentPacketsWithinSec = 0;
    float _elapsedTime = 0;
};

} // namespace varno
