#pragma once

// The light that runs round the ring: faster and faster, at full speed for a while, and then slower for some four turns
// until it rests on its target. Each cell that it reaches is broadcast as GacyaPanel_RollCell_Highlight.
//
//     handler.Init(12);
//     handler.StartRool(5);
//     handler.Update(frameTime);

#include "core/Engine.h"

namespace varno {

class GacyaRollHandler {
public:
    enum class ERollProcess { None, Ready, Acc, Keep, Deacc };

    void Init(int32_t cells) { cellCount = cells; }
    // The light strolls.
    void ReadyRool() { Begin(ERollProcess::Ready); }
    // From where the light is, also during a roll.
    void StartRool(int32_t target);
    void Update(float dt);

    ERollProcess curProcess() const { return process; }

    // With the target as it was given, even beyond the last cell.
    Callback<int32_t> OnRollEnd;

private:
    void Begin(ERollProcess first);
    void SetCurProcess(ERollProcess to);
    void Stroll();
    void SpeedUp();
    void KeepSpeed();
    void SlowDown(float dt);
    void EndRoll(int32_t index);
    void SetHighlight(int32_t index);

    ERollProcess process = ERollProcess::None;
    int32_t cellCount = 0;
    float curTime = 0;
    int32_t curIndex = 0;
    int32_t targetIndex = 0;
    int32_t startIndex = 0;
    int32_t keepLoopCount = 0;
    // While it slows down.
    int32_t deltaIndex = 0;
    float floatIndex = 0;
    float curVelocity = 0;
};

} // namespace varno
