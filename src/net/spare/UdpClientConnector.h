#pragma once

// A link over the native library's reliable UDP. Its state is that of its peer's one connection, so it counts as
// closed until that is accepted. Without a peer, as when no library is installed, it does nothing at all.

#include "net/link/AbstractConnector.h"
#include "net/spare/RakNetPeer.h"

namespace varno {

class UdpClientConnector : public AbstractConnector {
public:
    UdpClientConnector();
    ~UdpClientConnector() override;

    const std::shared_ptr<RakNetPeer>& peer() const { return _peer; }
    EConnectorState state() const override;
    int32_t pingTime() const override;

    void Reconnect() override;
    void Close() override;
    // Gives up its peer.
    void Shutdown() final;
    void Update() override;

protected:
    void SetState(EConnectorState) override {}
    bool ConnectInternal(Shared<HostInfo> info) override;
    // What becomes of a datagram is not known here: true whenever there is a peer.
    bool Send(std::span<const uint8_t> data, const TransportOptions& args) override;

    virtual void OnInternalConnected() { evt_OnConnected(); }
    virtual void OnInternalClosed() { evt_OnClosed(); }

private:
    using Connection = RakNetPeer::Connection;
    using Reason = RakNetPeer::E_CONN_NOTIFY_REASON;

    bool Dial(const HostInfo& target);
    void _internal_onConnected(Connection, Reason);
    void _internal_onClosed(Connection, Reason reason);
    void _internal_onError(Reason reason);
    void _internal_onPacketReceived(uint64_t guid, uint8_t cmd, std::span<const uint8_t> data);

    std::shared_ptr<RakNetPeer> _peer;
};

} // namespace varno
