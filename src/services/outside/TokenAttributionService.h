#pragma once

// One of the two that find out which advert has brought a player, and how far he got. It knows events by tokens that
// it has handed out.

#include "services/outside/OutsideService.h"

#include <string>

namespace varno {

class TokenAttributionService : public OutsideService<TokenAttributionService, class TokenAttributionStandIn> {
public:
    // What it tells of its work.
    struct Report {
        enum class Kind { EventSuccess, EventFailure, SessionSuccess, SessionFailure, DeferredDeeplink, Attribution };
        Kind kind = Kind::EventSuccess;
        // Those that it has, as {"Message", "Event tracked"}.
        std::vector<std::pair<std::string, std::string>> fields;
    };
    struct Config {
        std::string appToken;
        bool production = true;
        bool verbose = true;
        bool sendInBackground = false;
        bool eventBuffering = false;
        bool launchDeferredDeeplink = true;
        Callback<Report> onReport;
    };

    virtual void Start(const Config& config) = 0;
    virtual void Track(const std::string& token) = 0;
    virtual void SetEnabled(bool on) = 0;
    // Its own name for this device.
    virtual std::string DeviceId() const = 0;
    virtual void AskAdvertisingId(const Callback<std::string>& answer) = 0;
};

class TokenAttributionStandIn final : public TokenAttributionService {
public:
    void Start(const Config& config) override;
    void Track(const std::string& token) override;
    void SetEnabled(bool on) override { enabled = on; }
    std::string DeviceId() const override;
    void AskAdvertisingId(const Callback<std::string>& answer) override;

private:
    void TellLater(Report report);

    Callback<Report> onReport;
    bool enabled = true;
};

} // namespace varno
