/*
 * Measures intervals for a monitor while it is switched on, and lets others leave values for it or
 * listen to its events by name.
 */
#include "net/link/BaseMonitor.h"

#include "engine/time/Time.h"

namespace varno {

void BaseMonitor::SetActivate(bool to) {
    _activate = to;
    OnActivate(to);
}

void BaseMonitor::Update(float dt) {
    constexpr float slack = 0.001f;
    if (!_activate) return;
    if (_pulse > slack) {
        _ticks += dt;
        // The slack makes up for rounding: with a pulse of 1 and steps of 0.02 the fiftieth step
        // ends the interval, even if the sum falls just short. Time beyond the pulse is dropped,
        // so a long step gives one interval, not several.
        if (_ticks >= _pulse - slack) {
            _ticks = 0;
            OnInterval();
        }
    }
    OnUpdate(dt);
}

void BaseMonitor::ForceTick() {
    if (!_activate) return;
    // Full ticks let Update end the interval at once; with a pulse of 0 only OnUpdate runs.
    _ticks = _pulse;
    Update(Time::Delta());
}

std::any BaseMonitor::GetData(const std::string& key) const {
    const std::any* data = _dataSlots.Find(key);
    return data ? *data : std::any();
}

void BaseMonitor::AddListener(const std::string& eventT, const ObjectCallback& cb) {
    if (cb && !eventT.empty()) _listeners[eventT].Add(cb);
}

void BaseMonitor::RemoveListener(const std::string& eventT, const ObjectCallback& cb) {
    if (auto* listeners = _listeners.Find(eventT)) listeners->Remove(cb);
}

void BaseMonitor::Notify(const std::string& eventT, const std::any& obj) {
    if (const auto* listeners = _listeners.Find(eventT)) (*listeners)(obj);
}

} // namespace varno
