#pragma once

// Calls that are made once, after a delay in game time, and can be taken back until then. One whose receiver is gone by
// then is skipped.

#include "core/MonoSingleton.h"

#include <vector>

namespace varno {

// Names a pending call; 0 is none.
using ScheduledEvent = int32_t;

class Scheduler final : public MonoSingleton<Scheduler> {
public:
    // Calls due in the same frame are made from the last to the first. Without a delay the call is made at once, and
    // there is nothing to cancel.
    static ScheduledEvent Schedule(float delay, const Callback<>& callback);
    // Takes back a call that was not made yet, and clears the caller's variable.
    static void Cancel(ScheduledEvent& scheduledEvent);

    void OnFrame() override;
    // Switched off, it forgets all calls and takes no more.
    void OnHidden() override { m_ActiveEvents.clear(); }

private:
    struct Event {
        ScheduledEvent id = 0;
        double endTime = 0;
        Callback<> callback;
    };
    std::vector<Event> m_ActiveEvents;
    ScheduledEvent lastId = 0;
};

} // namespace varno
