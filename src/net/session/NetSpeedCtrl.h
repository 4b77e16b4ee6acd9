#pragma once

// Looks for a relay to the battle servers, in the background: asks the speed service which relays serve an address, and
// pings the first of them. E_FINISH says that it answered.

#include "core/MonoSingleton.h"

#include <optional>
#include <string>
#include <vector>

namespace varno {

class NetSpeedCtrl final : public MonoSingleton<NetSpeedCtrl> {
public:
    enum class E_STATE { E_INIT, E_QUERY, E_FINISH_QUERY, E_CHECK_PING, E_FINISH, E_FAILED };

    // Ends the lookup before it. Nothing for an empty address.
    void RequestSpeed(const std::string& ip);
    E_STATE State() const { return state; }
    // Whether a relay has ever answered.
    bool SpeedValid() const { return speedValid; }

    // Of the relay that the service last named; empty and 0 when there is none, and while it is being asked.
    std::string GetSpeedServerIP() const;
    // The relay's port for this one of the server.
    int32_t GetPort(int32_t source) const;

    // Of the speed service.
    std::string url;

private:
    struct NetSpeedPortCtx {
        int32_t source = 0;
        int32_t proxy = 0;
    };
    struct NetSpeedReturnCtx {
        std::string ip;
        std::vector<NetSpeedPortCtx> ports;
    };
    static std::optional<NetSpeedReturnCtx> ReadFirstRelay(const std::vector<uint8_t>& body);

    void Init() override;
    Routine RequestSpeedInternal(std::string ip);
    void ValidSpeedNetIP(const std::string& battleServerIP);
    Routine PingServer(std::string host, int32_t port, bool bSpeedUrl);

    E_STATE state = E_STATE::E_INIT;
    bool speedValid = false;
    NetSpeedReturnCtx relay;
};

} // namespace varno
