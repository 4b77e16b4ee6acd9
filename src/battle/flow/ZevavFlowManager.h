#pragma once

// Builds the flows of a battle from their rows, keeps them for their next run, and moves those on that are running.
// Everybody else starts and stops them through their IZevavCaller.

#include "core/Singleton.h"
#include "core/time/JovStopWatch.h"

#include <memory>
#include <vector>

namespace varno {

class IZevavCaller;
class ZevavEntry;

class ZevavFlowManager final : public Singleton<ZevavFlowManager> {
public:
    ZevavFlowManager();
    ~ZevavFlowManager() override;

    // None when there is no such flow for that caller, or its arguments are wrong.
    ZevavEntry* Play(IZevavCaller& caller, int32_t rid, int32_t channel, int32_t injectorRId);
    // Without what its nodes would have done at their ends.
    void Stop(ZevavEntry& flow);
    // Every rendered frame.
    void Update();

    size_t RunningCount() const;

private:
    using Flows = std::vector<std::unique_ptr<ZevavEntry>>;

    void Init() override { m_timer.Start(); }
    void UnInit() override;
    std::unique_ptr<ZevavEntry> TakeIdle(int32_t rid);

    OrderedMap<int32_t, Flows> m_zevavFlowPool;
    // In the order of their start. One that is stopped leaves a gap until the next update is over.
    Flows m_activeZevavNodes;
    JovStopWatch m_timer;
};

} // namespace varno
