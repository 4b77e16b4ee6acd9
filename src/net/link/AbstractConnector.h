#pragma once

// One link to a server, whatever carries it: what waits to be sent, what has been received, and who is told of it. A
// class for each kind of transport derives from this and brings the socket.
//
// All of it happens in physics steps: Update hands on its share of what has come (see Backlog.h), Flush sends what was
// queued since the last one. Each may end in a callback that drops the connector, so who calls them holds it meanwhile.

#include "core/Engine.h"
#include "net/link/HostInfo.h"
#include "net/link/ICustomDataHooker.h"
#include "net/link/MessagePluginBase.h"
#include "net/link/NetworkStatistic.h"

#include <array>
#include <typeinfo>

namespace varno {

enum class EConnectorState {
    E_CON_INVALID_PARAMETER = -1,
    E_CON_ST_CLOSED,
    E_CON_ST_CLOSING,
    E_CON_ST_CONNECTING,
    E_CON_ST_CONNECTED
};

enum class EDispatchMode {
    E_MODE_AT_ONCE,
    // Received packets are kept until the mode changes, but for those whose channel was named to AddNonblockMessage.
    E_MODE_BLOCK_AND_PENDING
};

using VoidCallback = Callback<>;
using DataWrapperCallback = Callback<const DataWrapper&>;
using PacketReceivedCallback = Callback<Packet&>;
using NetworkMsgErrorCallback = Callback<int32_t>;

class AbstractConnector : public Trackable {
public:
    AbstractConnector() = default;
    AbstractConnector(const AbstractConnector&) = delete;
    AbstractConnector& operator=(const AbstractConnector&) = delete;
    virtual ~AbstractConnector();

    virtual EConnectorState state() const { return m_state; }
    bool IsConnected() const { return state() == EConnectorState::E_CON_ST_CONNECTED; }
    // In milliseconds; -1 when the transport does not measure it.
    virtual int32_t pingTime() const { return -1; }
    // Seconds since anything has come in, be it a part of a message. It also runs while the link opens.
    float silence() const { return _silence; }

    // Keeps this very record, so that later changes to it count when the link is opened again.
    bool Connect(Shared<HostInfo> info);
    // With a record that says no more than this.
    bool Connect(const std::string& ip, int32_t port, const std::string& origin, const std::string& protocol,
                 int32_t uid, const std::string& token);
    // Takes a copy.
    void SetHostInfo(const HostInfo& info);
    const Shared<HostInfo>& hostInfo() const { return _hostInfo; }

    // Opens the link again, to where it led.
    virtual void Reconnect() = 0;
    virtual void Close() = 0;
    // For good.
    virtual void Shutdown();

    // Nothing happens unless the link is connected, and then the packet stays with the caller. A queued packet belongs
    // to the connector; one that is sent at once stays with the caller too.
    void SendMsg(Packet* msg, bool immediate, const TransportOptions& args = {});
    virtual void Update();
    void Flush();

    // Gives a packet to the plugins, and to its channel's callbacks unless one of them has dealt with it. What they
    // throw ends the packet, not the step.
    void NotifyPacket(Packet* packet, bool autoRelease);
    void RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
        m_dispatchersTbl[protocol].Add(cb);
    }
    void DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterAllDispatchers(ChannelId protocol);
    void DeregisterAllDispatchers() { m_dispatchersTbl.Clear(); }
    // The other one's own are gone then.
    void CopyDispatcher(AbstractConnector& to) const { to.m_dispatchersTbl = m_dispatchersTbl; }

    // These channels are handed on as soon as they are read, in any mode.
    void AddNonblockMessage(ChannelId msgID);
    void RemoveNonblockMessage(ChannelId msgID);

    // One of each class.
    template<class P> void AddPlugin() {
        if (!FindPlugin<P>()) Adopt(std::make_shared<P>());
    }
    template<class P> void RemovePlugin() {
        std::erase_if(_pluginList, [](const auto& plugin) { return typeid(*plugin) == typeid(P); });
    }
    template<class P> P* FindPlugin() const {
        for (const auto& plugin : _pluginList) {
            if (P* found = dynamic_cast<P*>(plugin.get())) return found;
        }
        return nullptr;
    }

    // Packets in a step, at least 1.
    int32_t packetsProcessPerTick() const { return _packetsProcessPerTick; }
    void SetPacketsProcessPerTick(int32_t to) { _packetsProcessPerTick = std::max(to, 1); }

    // For transports that open a broken link again by themselves: seconds before each attempt, at least 1, and how many
    // of them there may be.
    bool autoReconnect() const { return _auto_reconnect; }
    void SetAutoReconnect(bool to);
    float reconnectWaitTime() const { return _reconnect_wait_time; }
    void SetReconnectWaitTime(float to) { _reconnect_wait_time = std::max(to, 1.0f); }
    int32_t reconnectAttemptTimes() const { return _reconnect_attempt_times; }
    void SetReconnectAttemptTimes(int32_t to) { _reconnect_attempt_times = std::max(to, 0); }

    Delegate<> evt_OnConnected;
    Delegate<> evt_OnClosed;
    // For transports that notice it.
    Delegate<> evt_OnTimeout;
    // What came in and is no packet.
    Delegate<const DataWrapper&> evt_OnDataReceived;
    // After a queued packet was handed on, also when a plugin has dealt with it.
    Delegate<Packet&> evt_OnPostNotifyPacket;
    EDispatchMode dispatchMode = EDispatchMode::E_MODE_AT_ONCE;
    Ref<IPacketStatistic> pktStat;
    std::shared_ptr<ICustomDataHooker> customDataHooker;

protected:
    virtual void SetState(EConnectorState to) {
        m_state = to;
        _silence = 0;
    }
    virtual bool ConnectInternal(Shared<HostInfo> info) = 0;
    // Gives the bytes to the transport; false when it has none to take them.
    virtual bool Send(std::span<const uint8_t> data, const TransportOptions& args) = 0;
    // The message as it travels, valid until the next one is written. Nothing when it cannot be.
    virtual std::span<const uint8_t> DefaultSerialize(const Packet& msg) = 0;
    // The packet in a received message, or none.
    virtual Packet* OnHookReceivedDataInternal(const DataWrapper& raw) = 0;
    // A queued message that has waited for too long is not sent any more.
    virtual bool CheckDataWrapperExpired(const DataWrapper& wrapper) const { return false; }

    // Reads a message and hands it on, or queues it for that.
    void Receive(const DataWrapper& raw);
    // Reconnects after a while. False when that is not wanted or there are no attempts left.
    bool ReconnectLater();
    // Forgets the attempts that were made, and the one that is waiting.
    void StopRetrying();
    // By a plugin, or else by DefaultSerialize.
    std::span<const uint8_t> Serialize(const Packet& msg);

    Shared<HostInfo> _hostInfo;
    float _silence = 0;

private:
    static constexpr uint32_t kMaxPacketsOnWire = 32;

    Packet* HookReceivedData(const DataWrapper& raw);
    void PutRawPacket(DataWrapper* wrapper);
    void Adopt(std::shared_ptr<MessagePluginBase> plugin);

    EConnectorState m_state = EConnectorState::E_CON_ST_CLOSED;
    std::vector<std::shared_ptr<MessagePluginBase>> _pluginList;
    OrderedMap<uint16_t, Delegate<Packet&>> m_dispatchersTbl;
    std::vector<uint16_t> _nonblock_packetList;
    std::vector<uint8_t> _sharedSendBuffer = std::vector<uint8_t>(8192);

    // Read, and waiting for their turn.
    std::vector<Packet*> m_receivedPacketList;
    int32_t _packetsProcessPerTick = 3;

    // A ring. When it is full, each new message takes the place of the oldest, which is lost.
    std::array<DataWrapper*, kMaxPacketsOnWire> _pendingPacketsWindow{};
    uint32_t _packetsPutIndex = 0;
    uint32_t _packetsGetIndex = 0;

    bool _auto_reconnect = false;
    bool _tryReconnect = false;
    float _tryReconnectWaitTicks = 0;
    float _reconnect_wait_time = 5;
    int32_t _connectAttemptTimesPassed = 0;
    int32_t _reconnect_attempt_times = 10;
};

} // namespace varno
