#include "core/events/EventManager.h"

#include "engine/base/Log.h"

namespace varno {

namespace {
std::vector<std::string>& MixedEvents() {
    static auto* mixed = new std::vector<std::string>;
    return *mixed;
}
} // namespace

std::vector<std::string> TakeMixedEvents() { return std::exchange(MixedEvents(), {}); }

void EventManager::NoteType(EventID eventId, Event& event, const std::type_info& type) {
    if (!event.firstType) event.firstType = &type;
    if (event.mixed || *event.firstType == type) return;
    event.mixed = true;
    MixedEvents().push_back(
        fmt::format("{}: {} and {}", EventName(eventId), TypeName(*event.firstType), TypeName(type)));
}

void EventManager::WarnOfArguments(EventID eventId, const Event& event,
                                   std::initializer_list<const std::type_info*> given) {
    std::string line = fmt::format("EventId: {}, {}", EventName(eventId), TypeName(*event.listeners->type));
    for (const std::type_info* type : given) line += " " + TypeName(*type);
    if (given.size() == 0) line += " void";
    Log::Write(Log::Level::Warning, line);
}

void EventManager::CheckUnRegis() const {
    for (const auto& [id, event] : m_eventDic) {
        if (event.Count() > 0) Log::Error("{}, {}", static_cast<int32_t>(id), event.Count());
    }
}

void EventManager::UnInit() { m_eventDic.Clear(); }

} // namespace varno
