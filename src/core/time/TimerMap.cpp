/*
 * Counts timers up to their target time and reports those that are over through OnTimeUp. Update
 * works in two passes: it first moves all timers on and gathers ended ids in releaseList, then
 * removes and reports them, so callbacks never run while the timers are being walked through. A
 * forced end goes into the same list.
 */
#include "core/time/TimerMap.h"

#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

const TimerMap::TimeHolder* TimerMap::Find(int32_t id) const {
    const auto found = std::ranges::find(timerMap, id, &TimeHolder::id);
    return found == timerMap.end() ? nullptr : &*found;
}

void TimerMap::Start(int32_t id, float time) {
    const auto found = std::ranges::find(timerMap, id, &TimeHolder::id);
    (found == timerMap.end() ? timerMap.emplace_back() : *found) = {.id = id, .targetTime = time};
    // Its end was not reported yet, and now it has none.
    std::erase(releaseList, id);
}

void TimerMap::ForceTimeOut(int32_t id) {
    const auto timer = std::ranges::find(timerMap, id, &TimeHolder::id);
    if (timer == timerMap.end()) return;
    timer->isActive = false;
    timer->curTime = 0;
    // Reported even without autoRemove, which only concerns timers that run out by themselves.
    releaseList.push_back(id);
}

bool TimerMap::IsActive(int32_t id) const {
    const TimeHolder* timer = Find(id);
    return timer && timer->isActive;
}

float TimerMap::GetPassTime(int32_t id) const {
    const TimeHolder* timer = Find(id);
    return timer ? timer->curTime : 0;
}

float TimerMap::GetLeftTime(int32_t id) const {
    const TimeHolder* timer = Find(id);
    return timer ? timer->targetTime - timer->curTime : 0;
}

void TimerMap::Update(float) {
    for (TimeHolder& timer : timerMap) {
        const int32_t id = timer.id;
        if (timer.isActive) {
            timer.curTime += Time::Delta();
            if (timer.curTime >= timer.targetTime)
                timer = {.id = id, .targetTime = timer.targetTime, .isActive = false};
        }
        // A forced timer is in the list already and must not be entered twice. One that ran out
        // before autoRemove was switched on is caught here too.
        if (autoRemove && !timer.isActive && !std::ranges::count(releaseList, id)) releaseList.push_back(id);
    }
    // Those that a callback stops wait for the next time.
    std::vector<int32_t> due = std::exchange(releaseList, std::move(spareList));
    for (int32_t id : due) {
        // Started again since.
        if (IsActive(id)) continue;
        // Removed before the callback, so that the callback can start the same id anew.
        std::erase_if(timerMap, [id](const TimeHolder& timer) { return timer.id == id; });
        // A copy, because it may give this set back to the pool.
        const Callback<int32_t> callback = OnTimeUp;
        callback(id);
    }
    // Clearing keeps the memory, and the two lists trade places at each Update, so that reporting
    // seldom needs to allocate.
    due.clear();
    spareList = std::move(due);
}

void TimerMap::OnRelease() {
    timerMap.clear();
    releaseList.clear();
    OnTimeUp = {};
    autoRemove = false;
}

} // namespace varno
