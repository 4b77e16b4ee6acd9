/*
 * Runs one flow as a small state machine: it waits for its start time, then advances its nodes
 * step by step, and goes idle once its duration is used up. LoadData builds the nodes once, Play
 * prepares a run and Reset clears it, so the same object can serve many runs. The nodes reach the
 * caller through this entry.
 */
#include "battle/flow/ZevavEntry.h"

#include "battle/flow/IZevavCaller.h"
#include "battle/flow/ZevavNodeFactory.h"
#include "data/StaticDataManager.h"

#include "battle_generated.h"

#include <algorithm>

namespace varno {

void ZevavEntry::LoadData(const fbs::ZevavFlow& row) {
    Load(row.Rid(), row.StartTime(), row.Duration(), 0, {});
    const auto& inactive = Each(row.InactiveNode());
    for (const int32_t nodeRId : Each(row.Node())) {
        const Row<fbs::ZevavNode> nodeRow = StaticDataManager::instance().getZevavNode(nodeRId);
        std::unique_ptr<ZevavFunctionalNode> node = nodeRow ? ZevavNodeFactory::Create(nodeRow->NodeType()) : nullptr;
        if (!node) continue;
        const bool enabled = std::find(inactive.begin(), inactive.end(), nodeRId) == inactive.end();
        // A node listed as inactive is still built, but switched off.
        m_children.emplace_back(std::move(node))->LoadData(*this, *nodeRow, enabled);
    }
}

void ZevavEntry::Play(IZevavCaller& caller, int32_t channel, int32_t injectorRId) {
    // Injection comes first, because ApplyNodeConf reads the arguments that it changes.
    Inject(injectorRId);
    ApplyNodeConf();
    for (const auto& child : m_children) child->ApplyNodeConf();

    m_source = &caller;
    keptAlive = caller.KeepAlive();
    m_syncState = caller.GetSyncState();
    m_channel = channel;
    m_state = E_STATE_DELAY_START;
    m_elapsedTime = 0;
}

void ZevavEntry::Inject(int32_t injectorRId) {
    const Row<fbs::ZevavDataInjector> injector = StaticDataManager::instance().TryGetZevavDataInjector(injectorRId);
    for (const fbs::ZevavParsableDataParam* param : Each(injector->ParamList())) {
        ModifyNodeData(param->NodeRId(), TextOf(param->ParamStr()));
        // Each parameter is offered to the flow and to its children; those with another rid ignore
        // it.
        for (const auto& child : m_children) child->ModifyNodeData(param->NodeRId(), TextOf(param->ParamStr()));
    }
}

void ZevavEntry::Tick(float deltaTime) {
    if (m_state == E_STATE_DELAY_START) {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime < startTime()) return;
        // The timeline starts from zero, so time beyond the start is dropped, and the nodes first
        // advance on the next tick.
        m_elapsedTime = 0;
        m_state = E_STATE_LAUNCHED;
    } else if (m_elapsedTime >= duration()) {
        // The end is checked before time is added, so the nodes still see a step at or past the
        // duration. With a duration of 1 and steps of 0.4 they get 0.4, 0.8 and 1.2, and the tick
        // after that ends the flow.
        m_state = E_STATE_NONE;
    } else {
        m_elapsedTime += deltaTime;
        for (const auto& child : m_children) {
            // What one of them does may stop the flow.
            if (m_state == E_STATE_LAUNCHED) child->Advance(m_elapsedTime, deltaTime);
        }
    }
}

void ZevavEntry::Reset() {
    m_state = E_STATE_NONE;
    ForgetInjected();
    for (const auto& child : m_children) child->Reset();
    m_source = nullptr;
    m_channel = -1;
    // It is the caller that is stopping this flow.
    if (keptAlive) KeepUntilEndOfFrame(std::move(keptAlive));
}

IZevavCaller& ZevavEntry::source() const {
    if (!m_source) ThrowNullAccess(typeid(IZevavCaller));
    return *m_source;
}

} // namespace varno
