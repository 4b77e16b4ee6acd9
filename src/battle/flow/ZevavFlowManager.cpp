/*
 * Lends out flow objects and drives those in use. Play takes an idle flow of that rid or builds
 * one, and Stop puts it back into the pool. Update ticks the active list, then stops the flows
 * that have ended through their callers, and finally closes the gaps.
 */
#include "battle/flow/ZevavFlowManager.h"

#include "battle/flow/IZevavCaller.h"
#include "battle/flow/ZevavEntry.h"
#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"

#include "battle_generated.h"

#include <algorithm>

namespace varno {

namespace {

bool Admits(const fbs::ZevavFlow& row, EZevavCallerIdentity identity) {
    const auto& filter = Each(row.Filter());
    const auto lets = [identity](int32_t entry) { return entry == E_ID_ANYTHING || entry == identity; };
    // A flow without a filter admits every caller.
    return filter.size() == 0 || std::any_of(filter.begin(), filter.end(), lets);
}

} // namespace

ZevavFlowManager::ZevavFlowManager() = default;
ZevavFlowManager::~ZevavFlowManager() = default;

ZevavEntry* ZevavFlowManager::Play(IZevavCaller& caller, int32_t rid, int32_t channel, int32_t injectorRId) {
    const Row<fbs::ZevavFlow> row = StaticDataManager::instance().getZevavFlow(rid);
    if (!row || !Admits(*row, caller.GetIdentity())) return nullptr;

    // While it is being prepared, the flow belongs to this local pointer. If its arguments are
    // refused it is destroyed instead of pooled, and the next Play of that rid does not meet it
    // half prepared.
    std::unique_ptr<ZevavEntry> flow = TakeIdle(rid);
    try {
        if (!flow) {
            flow = std::make_unique<ZevavEntry>();
            flow->LoadData(*row);
        }
        flow->Play(caller, channel, injectorRId);
    } catch (const ZevavArgumentError& error) {
        Faults::Report("the flow {} is refused: {}", rid, error.what());
        return nullptr;
    }
    return m_activeZevavNodes.emplace_back(std::move(flow)).get();
}

std::unique_ptr<ZevavEntry> ZevavFlowManager::TakeIdle(int32_t rid) {
    Flows& idle = m_zevavFlowPool[rid];
    if (idle.empty()) return nullptr;
    std::unique_ptr<ZevavEntry> flow = std::move(idle.front());
    idle.erase(idle.begin());
    return flow;
}

void ZevavFlowManager::Stop(ZevavEntry& flow) {
    const auto place = std::ranges::find(m_activeZevavNodes, &flow, &std::unique_ptr<ZevavEntry>::get);
    if (place == m_activeZevavNodes.end()) return;
    // Moving the pointer leaves a null in the active list, so the indices that Update is using
    // stay valid. The object itself does not move, so the reference is still good for the Reset.
    m_zevavFlowPool[flow.rid()].push_back(std::move(*place));
    flow.Reset();
}

void ZevavFlowManager::Update() {
    constexpr int32_t longestStepMs = 100;
    const float deltaTime = static_cast<float>(m_timer.UpdateDelta(longestStepMs)) / 1000;
    // By index, since one flow may begin another.
    for (size_t i = 0; i < m_activeZevavNodes.size(); ++i) {
        // A plain pointer is taken because a flow begun during the tick may make the list
        // reallocate. The size is read anew each round, so such a flow gets its first tick in this
        // same update.
        ZevavEntry* flow = m_activeZevavNodes[i].get();
        if (flow && flow->isPlaying()) flow->Tick(deltaTime);
    }
    for (const auto& flow : m_activeZevavNodes) {
        // Goes through the caller and not straight to Stop, so that the caller's table drops its
        // pointer too.
        if (flow && !flow->isPlaying()) flow->source().StopAction(flow->channel());
    }
    std::erase(m_activeZevavNodes, nullptr);
}

size_t ZevavFlowManager::RunningCount() const {
    return static_cast<size_t>(std::ranges::count_if(m_activeZevavNodes, [](const auto& flow) { return !!flow; }));
}

void ZevavFlowManager::UnInit() {
    for (const auto& flow : m_activeZevavNodes) {
        if (flow) flow->source().StopAction(flow->channel());
    }
}

} // namespace varno
