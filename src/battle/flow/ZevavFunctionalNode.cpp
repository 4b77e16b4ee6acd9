/*
 * Takes one node through its run as the flow's time moves on: waiting, playing, finished. Advance
 * calls the hooks of the concrete kind, and the apply mode decides when Apply is among them. Reset
 * puts the node back to waiting, ready for another run.
 */
#include "battle/flow/ZevavFunctionalNode.h"

#include "battle/flow/IZevavCaller.h"
#include "battle/flow/ZevavEntry.h"
#include "data/Row.h"
#include "engine/actor/MotionController.h"

#include "battle_generated.h"

namespace varno {

void ZevavFunctionalNode::LoadData(const ZevavEntry& parent, const fbs::ZevavNode& row, bool enabled) {
    m_parent = &parent;
    m_isEnabled = enabled;
    m_applyMode = static_cast<EZevavApplyMode>(row.ApplyMode());
    // An interval needs a count of at least 1 to divide by; without one the node applies once when
    // it begins.
    if (m_applyMode == E_APPLY_BY_INTERVAL && row.ApplyTimes() < 1) m_applyMode = E_APPLY_ONCE_AT_BEGINNING;
    Load(row.Rid(), row.StartTime(), row.Duration(), row.ApplyTimes(), TextOf(row.Args()));
    OnInitialize();
}

void ZevavFunctionalNode::Advance(float flowTime, float deltaTime) {
    if (!m_isEnabled || phase == Phase::Finished || flowTime < startTime()) return;
    const bool atBothEnds = m_applyMode == E_APPLY_BOTH_AT_BEGINNING_END;
    // Beginning takes a whole step, even one that also passes the end. With start 0.5, duration
    // 0.2 and flow times 0.4, 0.8 and 1.2, the node begins at 0.8 and finishes at 1.2, without an
    // OnTick.
    if (phase == Phase::Waits) {
        phase = Phase::Plays;
        OnPlay();
        if (atBothEnds || m_applyMode == E_APPLY_ONCE_AT_BEGINNING) Apply();
    } else if (flowTime < startTime() + duration()) {
        m_elapsedTime += deltaTime;
        OnTick(deltaTime);
        if (m_applyMode == E_APPLY_BY_INTERVAL) ApplyWhenDue(flowTime);
    } else {
        phase = Phase::Finished;
        if (atBothEnds || m_applyMode == E_APPLY_ONCE_AT_END) Apply();
    }
}

// Intervals that a long frame has passed over are not made up for.
void ZevavFunctionalNode::ApplyWhenDue(float flowTime) {
    // With start 0 and an interval of 0.5, flow time 0.1 gives number 0, 0.6 gives 1 and 1.6 gives
    // 3, each applied once. An interval of zero stays at number 0 and so applies a single time.
    const int32_t interval = applyInterval() > 0 ? ToInteger((flowTime - startTime()) / applyInterval()) : 0;
    if (interval <= lastInterval) return;
    lastInterval = interval;
    Apply();
}

void ZevavFunctionalNode::Reset() {
    phase = Phase::Waits;
    m_elapsedTime = 0;
    // Below zero, so that number 0 counts as due in the next run.
    lastInterval = -1;
    ForgetInjected();
    OnReset();
}

IZevavCaller& ZevavFunctionalNode::source() const { return m_parent->source(); }

SyncEntityState ZevavFunctionalNode::syncState() const { return m_parent->syncState(); }

Ref<MotionController> ZevavFunctionalNode::motionController() const {
    const Ref<GameObject> root = source().GetCachedTransform();
    return root ? root->Get<MotionController>() : nullptr;
}

} // namespace varno
