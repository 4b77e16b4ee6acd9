#pragma once

// The client of one server: its link, and the place where all work of that link happens, once in each physics step.
//
//     class JovLobbyClient final : public MonoSingleton<JovLobbyClient, JovBaseNetworkClient> { ... };

#include "core/MonoSingleton.h"
#include "net/link/PingMonitor.h"

namespace varno {

class JovBaseNetworkClient : public Component {
public:
    static constexpr std::string_view objectName = "network_client";

    // Without a peer, which is its end of the link, all others do nothing. Takes the one of this handle, or else makes
    // one with a connector of this kind (see JovPeerPool).
    void CreatePeer(int32_t index, int32_t handleUid = -1);
    int32_t peerHandle() const { return m_peerHandle; }

    // True when it begins to open. Keeps the record.
    bool Connect(Shared<HostInfo> hostInfo) { return m_peer && m_peer->Connect(std::move(hostInfo)); }
    bool Connect(const std::string& ip, uint16_t port);
    bool IsConnected() const { return m_peer && m_peer->IsConnected(); }
    bool IsConnecting() const { return m_peer && m_peer->IsConnecting(); }
    // Its link leads there, or did at last.
    bool HasConnectedHost(const Shared<HostInfo>& info) const;
    void Reconnect();
    void Close();

    enum class EShutdownMode { E_NONE, E_SHUTDOWN, E_SHUTDOWN_AND_RENEW };
    // Closes the link for good, perhaps to go on with a new connector. Unless that happens at once, it waits until the
    // link is closed, and nothing more is sent.
    void Shutdown(EShutdownMode mode, bool immediate);
    void CleanupWildSockets();

    // Takes the packet in any case. It leaves at the end of the step unless it is to go at once, and is lost while
    // there is no connection.
    virtual void Send(Packet* packet, bool immediate = false, const TransportOptions& args = {});

    void AddDelegateOnConnected(const VoidCallback& cb);
    void AddDelegateOnClosed(const VoidCallback& cb);
    void RemoveDelegateOnConnected(const VoidCallback& cb);
    void RemoveDelegateOnClosed(const VoidCallback& cb);
    void RegisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb);
    void DeregisterAllDispatchers();

    // Milliseconds; 1000 as soon as the server has fallen silent.
    int32_t ping() const;
    // Whether that was measured.
    bool isPingKnown() const;
    // Keeps what comes in, but for time sync, until this is false again.
    bool blockIncomingMessage() const { return m_blockIncomingMessage; }
    void SetBlockIncomingMessage(bool to);

    void OnStep() override;

protected:
    explicit JovBaseNetworkClient(TimeSyncChannels timeSync) : timeSync(timeSync) {}

    // Of its link. From the one to the other it measures the ping.
    virtual void OnPeerConnected();
    virtual void OnPeerDisconnected();
    // In each step, before anything else: measures the ping.
    virtual void PreFixedTick();
    // Its own work in each step, after what has come in and before what goes out.
    virtual void OnFixedTick() {}

    Shared<JovMessageHandler> m_peer;
    Shared<PingMonitor> m_pingMon;

private:
    void HangUpOnSilence();
    void FinishShutdown();

    const TimeSyncChannels timeSync;
    int32_t m_peerHandle = -1;
    bool m_blockIncomingMessage = false;
    EShutdownMode m_shutdownMode = EShutdownMode::E_NONE;
};

} // namespace varno
