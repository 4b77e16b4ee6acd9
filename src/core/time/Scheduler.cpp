/*
 * Keeps pending calls in one list, each with an end time on the exact clock, and makes the due
 * ones frame by frame. Schedule appends, Cancel erases by id, and OnFrame takes each due call out
 * before making it.
 */
#include "core/time/Scheduler.h"

#include "engine/time/Time.h"

namespace varno {

DESCRIBE(Scheduler, Component) {}

ScheduledEvent Scheduler::Schedule(float delay, const Callback<>& callback) {
    Scheduler& scheduler = instance();
    if (!scheduler.Enabled()) return 0;
    if (delay == 0) {
        callback();
        return 0;
    }
    scheduler.m_ActiveEvents.push_back({++scheduler.lastId, Time::ExactNow() + delay - Time::Slack, callback});
    return scheduler.lastId;
}

void Scheduler::Cancel(ScheduledEvent& scheduledEvent) {
    if (std::erase_if(instance().m_ActiveEvents, [&](const Event& event) { return event.id == scheduledEvent; })) {
        scheduledEvent = 0;
    }
}

void Scheduler::OnFrame() {
    // Ids count upwards, so a higher one was scheduled by a callback during this very pass.
    const ScheduledEvent newest = lastId;
    for (size_t i = m_ActiveEvents.size(); i-- > 0;) {
        // A callback may have cancelled others; what it has scheduled waits for the next frame.
        if (i >= m_ActiveEvents.size() || m_ActiveEvents[i].id > newest) continue;
        if (m_ActiveEvents[i].endTime > Time::ExactNow()) continue;
        // Taken out before the call, because the callback may itself add to the list or erase from
        // it.
        const Callback<> callback = std::move(m_ActiveEvents[i].callback);
        m_ActiveEvents.erase(m_ActiveEvents.begin() + static_cast<ptrdiff_t>(i));
        callback();
    }
}

} // namespace varno
