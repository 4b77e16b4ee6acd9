/*
 * Moves a light round a ring of cells, one Update a frame. A roll passes through Acc, Keep and
 * Deacc and ends in None, while Ready strolls until a roll begins. The phases share curTime and
 * curIndex, and SetHighlight wraps each position into the ring and broadcasts it when it changes.
 * Init must give the number of cells first.
 */
#include "economy/roll/GacyaRollHandler.h"

#include "core/events/EventManager.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/math/Math.h"

namespace varno {

namespace {

// Seconds, cells, and cells a second.
constexpr float accTime = 1.5f;
constexpr float defaultVelocity = 3;
constexpr float maxVelocity = 40;
constexpr float dampCoe = 2;
constexpr float dampEpsilon = 0.3f;
constexpr int32_t deaccRollLoopCount = 4;
constexpr int32_t maxKeepRoolCount = 80;

} // namespace

void GacyaRollHandler::StartRool(int32_t target) {
    targetIndex = target;
    startIndex = curIndex;
    Begin(ERollProcess::Acc);
}

void GacyaRollHandler::Begin(ERollProcess first) {
    // Without cells the process stays None, so Update never reaches the modulo by cellCount.
    if (cellCount <= 0) return;
    curTime = 0;
    keepLoopCount = 0;
    SetCurProcess(first);
}

void GacyaRollHandler::SetCurProcess(ERollProcess to) {
    process = to;
    Log::Error("{}", EnumName(to));
}

void GacyaRollHandler::Update(float dt) {
    if (process == ERollProcess::None) return;
    curTime += dt;
    if (process == ERollProcess::Ready) return Stroll();
    if (process == ERollProcess::Acc) return SpeedUp();
    if (process == ERollProcess::Keep) return KeepSpeed();
    SlowDown(dt);
}

void GacyaRollHandler::Stroll() {
    if (curTime <= 1 / defaultVelocity) return;
    // Keeps the rest of the time instead of starting at zero, so the pace does not depend on the
    // frame rate.
    curTime -= 1 / defaultVelocity;
    SetHighlight(curIndex + 1);
}

void GacyaRollHandler::SpeedUp() {
    constexpr float gain = (maxVelocity - defaultVelocity) / accTime;
    // At the full 1.5 seconds this gives 4.5 + 55.5, so 60 cells beyond startIndex.
    const float position = static_cast<float>(startIndex) + defaultVelocity * curTime + gain * curTime * curTime;
    if (curTime > accTime) {
        // The position is already worked out; cutting the time before that would throw the light
        // back towards its start.
        curTime -= accTime;
        SetCurProcess(ERollProcess::Keep);
    }
    SetHighlight(ToInteger(position));
}

// One cell a frame at most, so that each is seen.
void GacyaRollHandler::KeepSpeed() {
    if (curTime <= 1 / maxVelocity) return;
    curTime -= 1 / maxVelocity;
    const int32_t next = curIndex + 1;
    // The 81st step begins the slowing, with next as its start.
    if (++keepLoopCount > maxKeepRoolCount) {
        SetCurProcess(ERollProcess::Deacc);
        startIndex = next;
        floatIndex = static_cast<float>(next);
        curVelocity = maxVelocity;
        // Four turns and the way to the target: with 12 cells, next at 3 and target 5 it is 2 + 48
        // = 50. The end is then 53, and 53 % 12 is 5.
        deltaIndex = targetIndex - next + deaccRollLoopCount * cellCount;
    }
    SetHighlight(next);
}

void GacyaRollHandler::SlowDown(float dt) {
    const auto end = static_cast<float>(startIndex + deltaIndex);
    floatIndex = engine::SmoothDamp(floatIndex, end, curVelocity, dampCoe, dt, maxVelocity);
    // The damping only creeps towards its end, so within 0.3 of a cell the roll is taken as done
    // and the light put on the target.
    if (std::abs(end - floatIndex) >= dampEpsilon) return SetHighlight(ToInteger(floatIndex));
    EndRoll(targetIndex);
    SetHighlight(targetIndex);
}

void GacyaRollHandler::EndRoll(int32_t index) {
    SetCurProcess(ERollProcess::None);
    if (OnRollEnd) OnRollEnd(index);
}

void GacyaRollHandler::SetHighlight(int32_t index) {
    if (index % cellCount == curIndex) return;
    curIndex = index % cellCount;
    EventManager::instance().BroadCast(EventID::GacyaPanel_RollCell_Highlight, curIndex);
}

} // namespace varno
