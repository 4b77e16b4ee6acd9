#pragma once

// Tells us of crashes on the players' phones.

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

namespace varno {

class CrashReportService : public OutsideService<CrashReportService, class CrashReportStandIn> {
public:
    virtual void SetDebugMode(bool on) = 0;
    virtual void Start(const std::string& appId) = 0;
    virtual void CatchUncaughtExceptions() = 0;
};

class CrashReportStandIn final : public CrashReportService {
public:
    void SetDebugMode(bool on) override { StandIns::Note("crash reports", on ? "debug on" : "debug off"); }
    void Start(const std::string& appId) override { StandIns::Note("crash reports", "start " + appId); }
    void CatchUncaughtExceptions() override { StandIns::Note("crash reports", "catch"); }
};

} // namespace varno
