#pragma once

// Counts what players do.

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

namespace varno {

class AnalyticsService : public OutsideService<AnalyticsService, class AnalyticsStandIn> {
public:
    virtual void Start(const std::string& appKey, const std::string& channel) = 0;
    // The label may be empty.
    virtual void Event(const std::string& name, const std::string& label) = 0;
};

class AnalyticsStandIn final : public AnalyticsService {
public:
    void Start(const std::string& appKey, const std::string& channel) override {
        StandIns::Note("analytics", "start " + appKey + " " + channel);
    }
    void Event(const std::string& name, const std::string& label) override {
        // Without a label the line ends at the name, with no trailing space.
        StandIns::Note("analytics", label.empty() ? name : name + " " + label);
    }
};

} // namespace varno
