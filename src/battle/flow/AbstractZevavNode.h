#pragma once

// What a flow and its nodes share: a time to begin, a length, and arguments. An injector may change these for one run.

#include "battle/flow/ZevavParamContainer.h"

#include <optional>

namespace varno {

class AbstractZevavNode {
public:
    AbstractZevavNode() = default;
    AbstractZevavNode(const AbstractZevavNode&) = delete;
    virtual ~AbstractZevavNode() = default;

    int32_t rid() const { return m_rid; }
    // Seconds.
    float startTime() const { return m_startTime; }
    float duration() const { return m_duration; }
    float applyInterval() const { return m_applyInterval; }

    // Before a run, in this order. The text is for the nodes of that rid.
    void ModifyNodeData(int32_t nodeRId, std::string_view text);
    virtual void ApplyNodeConf();

protected:
    void Load(int32_t rid, float startTime, float duration, int32_t applyTimes, std::string_view args);
    void ForgetInjected() { m_injected.reset(); }
    const ZevavParamContainer& Args() const { return m_injected ? *m_injected : m_dataContainer; }

private:
    int32_t m_rid = 0;
    float m_startTime = 0;
    float rowDuration = 0, rowInterval = 0;
    float m_duration = 0, m_applyInterval = 0;
    ZevavParamContainer m_dataContainer;
    // The row's with the injector's on top.
    std::optional<ZevavParamContainer> m_injected;
};

} // namespace varno
