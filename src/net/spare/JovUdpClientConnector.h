#pragma once

// Speaks to the game's servers over UDP. An accepted connection is not yet a link: the connector shows its token until
// the server grants it, and only then says that it is connected.

#include "net/link/JovMessageHandler.h"
#include "net/spare/Datagrams.h"
#include "net/spare/UdpClientConnector.h"

namespace varno {

class JovUdpClientConnector final : public UdpClientConnector {
public:
    static constexpr float kAuthTimeout = 5; // seconds, for each request
    static constexpr int32_t kAuthRetryCount = 10;

    void Update() override;

private:
    enum EAuthState { E_AUTH_DENIED, E_AUTH_WAIT_INTERNAL_CONNECTED, E_AUTH_CHECK, E_AUTH_GRANTED };

    bool ConnectInternal(Shared<HostInfo> info) override;
    std::span<const uint8_t> DefaultSerialize(const Packet& msg) override;
    Packet* OnHookReceivedDataInternal(const DataWrapper& raw) override;
    bool CheckDataWrapperExpired(const DataWrapper&) const override { return dropsQueue; }
    void OnInternalConnected() override;
    void OnInternalClosed() override;

    void DropQueueOfAnotherToken();
    bool SendAuth();
    void GiveUpAuth(std::string_view why);

    Datagrams datagrams;
    EAuthState _authSt = E_AUTH_DENIED;
    float _wait_auth_ticks = 0; // seconds
    int32_t _auth_retry_times = 0;
    std::string lastToken;
    bool dropsQueue = false;
};

class JovRakNetInitializer final : public IMHInitializer {
public:
    Shared<AbstractConnector> CreateConnector() override;
    // One that still has its peer is closed, and goes on.
    Shared<AbstractConnector> RenewConnector(const Shared<AbstractConnector>& currentConn) override;
};

} // namespace varno
