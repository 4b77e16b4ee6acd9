#pragma once

// One thing that happens in a flow. Its kinds are in nodes/. A kind reads its arguments when the flow is built, and
// throws a ZevavArgumentError when they are wrong.

#include "battle/entity/EntityTypes.h"
#include "battle/flow/AbstractZevavNode.h"
#include "data/Tables.h"

namespace engine {
class MotionController;
}

namespace varno {

class IZevavCaller;
class ZevavEntry;

enum EZevavApplyMode : int32_t {
    E_APPLY_ONCE_AT_BEGINNING,
    E_APPLY_ONCE_AT_END,
    E_APPLY_BY_INTERVAL,
    E_APPLY_BOTH_AT_BEGINNING_END
};

class ZevavFunctionalNode : public AbstractZevavNode {
public:
    void LoadData(const ZevavEntry& parent, const fbs::ZevavNode& row, bool enabled);
    // The flow has come so far, by a step of that length.
    void Advance(float flowTime, float deltaTime);
    // After each run.
    void Reset();

protected:
    virtual void OnInitialize() {}
    virtual void OnPlay() {}
    virtual void OnTick(float deltaTime) {}
    // At its beginning, at its end or again and again, as its row says.
    virtual void Apply() {}
    virtual void OnReset() {}

    IZevavCaller& source() const;
    // The caller's, when the flow began.
    SyncEntityState syncState() const;
    // Only a titan's body has one.
    Ref<MotionController> motionController() const;
    EZevavApplyMode applyMode() const { return m_applyMode; }
    float elapsedTime() const { return m_elapsedTime; }
    // What is applied now is its end.
    bool IsFinished() const { return phase == Phase::Finished; }

private:
    enum class Phase { Waits, Plays, Finished };

    void ApplyWhenDue(float flowTime);

    const ZevavEntry* m_parent = nullptr;
    EZevavApplyMode m_applyMode = E_APPLY_ONCE_AT_BEGINNING;
    bool m_isEnabled = true;
    Phase phase = Phase::Waits;
    float m_elapsedTime = 0;
    int32_t lastInterval = -1;
};

} // namespace varno
