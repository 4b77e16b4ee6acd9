/*
 * Keeps the table of flows that one caller has running, at most one to a channel. The flows belong
 * to the ZevavFlowManager; the table holds plain pointers, which StopAction removes.
 */
#include "battle/flow/ZevavInvokeProxy.h"

#include "battle/flow/ZevavEntry.h"
#include "battle/flow/ZevavFlowManager.h"

#include <algorithm>

namespace varno {

bool ZevavInvokeProxy::PlayAction(int32_t rid, int32_t channel, bool replaceIfExisted, int32_t injectorRId) {
    if (const ZevavEntry* running = GetAction(channel)) {
        if (running->rid() == rid || !replaceIfExisted) return false;
        // The old flow goes before the new one is accepted, so if the new one is refused the
        // channel is left empty.
        StopAction(channel);
    }
    ZevavEntry* flow = ZevavFlowManager::instance().Play(source, rid, channel, injectorRId);
    if (flow) m_actionTable.push_back(flow);
    return flow != nullptr;
}

bool ZevavInvokeProxy::StopAction(int32_t channel) {
    ZevavEntry* flow = GetAction(channel);
    if (!flow) return false;
    // Taken out before Stop, whose Reset sets the flow's channel to -1.
    std::erase(m_actionTable, flow);
    ZevavFlowManager::instance().Stop(*flow);
    return true;
}

void ZevavInvokeProxy::StopAll() {
    while (!m_actionTable.empty()) StopAction(m_actionTable.back()->channel());
}

ZevavEntry* ZevavInvokeProxy::GetAction(int32_t channel) const {
    const auto found = std::ranges::find(m_actionTable, channel, &ZevavEntry::channel);
    return found != m_actionTable.end() ? *found : nullptr;
}

} // namespace varno
