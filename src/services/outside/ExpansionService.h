#pragma once

// The store delivers a large game in two parts: the program, and an expansion file with its content.

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

namespace varno {

class ExpansionService : public OutsideService<ExpansionService, class ExpansionStandIn> {
public:
    virtual bool HasDownloader() const = 0;
    virtual bool HasStorage() const = 0;
    virtual bool HasMainFile() const = 0;
    virtual void FetchMainFile() = 0;
};

// All is there, unless a test takes it away.
class ExpansionStandIn final : public ExpansionService {
public:
    bool HasDownloader() const override { return downloader; }
    bool HasStorage() const override { return storage; }
    bool HasMainFile() const override { return mainFile; }
    void FetchMainFile() override { StandIns::Note("expansion", "fetch"); }

    bool downloader = true;
    bool storage = true;
    bool mainFile = true;
};

} // namespace varno
