/*
 * Logs each id that still has listeners; UnInit ends the Delegates that ListenersOf gave
 * references to.
 */
#include "core/events/EventManager.h"

#include "engine/base/Log.h"

namespace varno {

void EventManager::CheckUnRegis() const {
    for (const auto& [number, listeners] : m_eventDic) {
        if (listeners->Count() > 0) Log::Error("{}, {}", number, listeners->Count());
    }
}

void EventManager::UnInit() { m_eventDic.Clear(); }

} // namespace varno
