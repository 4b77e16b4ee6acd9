#pragma once

// A link over a WebSocket. Each of its binary messages is one message of the game.

#include "engine/net/WebSocket.h"
#include "net/link/AbstractConnector.h"

namespace varno {

class TcpClientConnector : public AbstractConnector {
public:
    ~TcpClientConnector() override;

    void Reconnect() override;
    void Close() override;
    void Shutdown() override { Close(); }
    void Update() override;

    // Sockets that were replaced while they were open are closed in good order, which takes a while. This ends it.
    void CleanupWildSockets() { m_wild_sockets.clear(); }

    enum class EWebSocketMode { E_MODE_WS, E_MODE_WSS };
    EWebSocketMode websocketMode = EWebSocketMode::E_MODE_WS;

protected:
    bool ConnectInternal(Shared<HostInfo> info) override;
    bool Send(std::span<const uint8_t> data, const TransportOptions& args) override;
    void OnMessageReceived(std::span<const uint8_t> data);

private:
    void Open();
    void CloseSlient();
    void OnConnected();
    void OnClose(uint16_t code, const std::string& message);
    void OnError(const std::string& refusal) { OnClose(0, refusal); }

    std::unique_ptr<WebSocket> _websocket;
    std::vector<std::unique_ptr<WebSocket>> m_wild_sockets;
    // Received, and not yet read.
    std::vector<DataWrapper*> m_rawPacketLlist;
};

} // namespace varno
