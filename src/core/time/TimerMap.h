#pragma once

// Timers that run down, each under a number of the owner's choice: marks on the map, effects, items not to be tried
// again for a while. The owner calls Update every frame.
//
//     timers = SmartReferencePool::Fetch<TimerMap>();
//     timers->SetAutoRemove(true);
//     timers->OnTimeUp = {this, &MapWidget::RemoveMark};
//     timers->Start(uid, 5);

#include "core/pool/SmartReferencePool.h"

namespace varno {

class TimerMap final : public AbstractSmartObj {
public:
    // Anew if it runs already.
    void Start(int32_t id, float time);
    // Stops it now; the next Update reports it.
    void ForceTimeOut(int32_t id);

    bool IsActive(int32_t id) const;
    // In seconds. 0 for a timer that is over.
    float GetPassTime(int32_t id) const;
    // In seconds. 0 without such a timer; one that has run out and stays has its whole length again.
    float GetLeftTime(int32_t id) const;

    // Otherwise timers that run out just stop, and nobody hears of it.
    bool AutoRemove() const { return autoRemove; }
    void SetAutoRemove(bool on) { autoRemove = on; }
    Callback<int32_t> OnTimeUp;

    // By the time of this frame, whatever it is told.
    void Update(float deltaTime);

    void OnRelease() override;

private:
    struct TimeHolder {
        int32_t id = 0;
        float targetTime = 0;
        float curTime = 0;
        bool isActive = true;
    };
    const TimeHolder* Find(int32_t id) const;

    // They are few, and come and go in every fight: a list keeps its memory.
    std::vector<TimeHolder> timerMap;
    std::vector<int32_t> releaseList, spareList;
    bool autoRemove = false;
};

} // namespace varno
