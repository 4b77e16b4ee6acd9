#pragma once

// One of the two that find out which advert has brought a player, and how far he got. It knows events by name.

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

namespace varno {

class NameAttributionService : public OutsideService<NameAttributionService, class NameAttributionStandIn> {
public:
    using Values = std::vector<std::pair<std::string, std::string>>;

    virtual void Start(const std::string& developerKey, const std::string& applicationId) = 0;
    virtual void Track(const std::string& name, const Values& values) = 0;
};

class NameAttributionStandIn final : public NameAttributionService {
public:
    void Start(const std::string& developerKey, const std::string& applicationId) override {
        StandIns::Note("names", "start " + developerKey + " " + applicationId);
    }
    void Track(const std::string& name, const Values& values) override {
        std::string call = name;
        for (const auto& [key, value] : values) call += " " + key + "=" + value;
        StandIns::Note("names", call);
    }
};

} // namespace varno
