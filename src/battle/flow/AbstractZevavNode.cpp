/*
 * Holds the timing and arguments of a row, and lays an injector's changes over them for one run.
 * Load stores the row's values, ModifyNodeData overrides arguments, and ApplyNodeConf works out
 * the duration and interval that the run uses.
 */
#include "battle/flow/AbstractZevavNode.h"

#include "battle/flow/ZevavParsableDataLexer.h"

namespace varno {

void AbstractZevavNode::Load(int32_t rid, float startTime, float duration, int32_t applyTimes, std::string_view args) {
    m_rid = rid;
    m_startTime = startTime;
    rowDuration = duration;
    rowInterval = applyTimes > 0 ? duration / static_cast<float>(applyTimes) : 0;
    ZevavParsableDataLexer(args).Export(m_dataContainer);
}

void AbstractZevavNode::ModifyNodeData(int32_t nodeRId, std::string_view text) {
    if (nodeRId != m_rid) return;
    // The first change copies the row's arguments and later ones add to that copy, so the row's
    // own stay intact for the next run.
    if (!m_injected) m_injected = m_dataContainer;
    ZevavParsableDataLexer(text).Export(*m_injected);
}

void AbstractZevavNode::ApplyNodeConf() {
    m_duration = Args().GetParam("_duration", rowDuration);
    const int32_t* times = Args().TryGetParam<int32_t>("_applyTimes");
    if (times && *times < 1) throw ZevavArgumentError("the argument '_applyTimes' is below 1");
    // For a row of 2 seconds and 4 times the interval is 0.5. An injected _duration of 3 alone
    // leaves it at 0.5; with an _applyTimes of 2 it becomes 1.5.
    m_applyInterval = times ? m_duration / static_cast<float>(*times) : rowInterval;
}

} // namespace varno
