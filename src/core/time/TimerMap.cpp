#include "core/time/TimerMap.h"

#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

void TimerMap::Start(int32_t id, float time) {
    timerMap[id] = {.targetTime = time};
    // Its end was not reported yet, and now it has none.
    std::erase(releaseList, id);
}

void TimerMap::ForceTimeOut(int32_t id) {
    TimeHolder* timer = timerMap.Find(id);
    if (!timer) return;
    timer->isActive = false;
    timer->curTime = 0;
    releaseList.push_back(id);
}

bool TimerMap::IsActive(int32_t id) const {
    const TimeHolder* timer = timerMap.Find(id);
    return timer && timer->isActive;
}

float TimerMap::GetPassTime(int32_t id) const {
    const TimeHolder* timer = timerMap.Find(id);
    return timer ? timer->curTime : 0;
}

float TimerMap::GetLeftTime(int32_t id) const {
    const TimeHolder* timer = timerMap.Find(id);
    return timer ? timer->targetTime - timer->curTime : 0;
}

void TimerMap::Update(float) {
    for (auto& [id, timer] : timerMap) {
        if (timer.isActive) {
            timer.curTime += Time::Delta();
            if (timer.curTime >= timer.targetTime) timer = {.targetTime = timer.targetTime, .isActive = false};
        }
        if (autoRemove && !timer.isActive && !std::ranges::count(releaseList, id)) releaseList.push_back(id);
    }
    // Those that a callback stops wait for the next time.
    for (int32_t id : std::exchange(releaseList, {})) {
        // Started again since.
        if (IsActive(id)) continue;
        timerMap.Remove(id);
        // A copy, because it may give this set back to the pool.
        const Callback<int32_t> callback = OnTimeUp;
        callback(id);
    }
}

void TimerMap::OnRelease() {
    timerMap.Clear();
    releaseList.clear();
    OnTimeUp = {};
    autoRemove = false;
}

} // namespace varno
