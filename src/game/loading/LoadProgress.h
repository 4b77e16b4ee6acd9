#pragma once

// Counts the steps of a load, and tells the loading screen of each.

#include "core/events/EventManager.h"
#include "engine/math/Math.h"

namespace varno {

class LoadProgress {
public:
    void StartCount(int32_t steps) {
        curIndex = 0;
        count = steps;
    }
    void Next(int32_t step) {
        curIndex += step;
        const float done = static_cast<float>(curIndex) / static_cast<float>(std::max(count, 1));
        EventManager::instance().BroadCast(EventID::LoadProgressUpdate, Clamp01(done));
    }
    void Clear() { curIndex = 0; }

private:
    int32_t curIndex = 0;
    int32_t count = 0;
};

} // namespace varno
