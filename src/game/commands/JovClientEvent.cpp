/*
 * Stores the values of a pooled client event as a short list searched by the address of the key.
 * Place, for writing, and Find, for reading, both run Check first, so a key foreign to the event
 * throws GameError.
 */
#include "game/commands/JovClientEvent.h"

#include "battle/entity/ShotRecords.h"

#include <algorithm>
#include <fmt/format.h>

namespace varno {

// Records take turns, so each has its room from the start: the largest event has seven values.
JovClientEvent::JovClientEvent() { m_args.reserve(8); }
JovClientEvent::~JovClientEvent() = default;

Lent<JovClientEvent> JovClientEvent::New(int32_t eventID) {
    Lent<JovClientEvent> e(SmartReferencePool::Fetch<JovClientEvent>());
    // Comes before any Set, because Check compares keys with this id.
    e->eventID = eventID;
    return e;
}

void JovClientEvent::OnRelease() {
    // Lets go of the records held here; clear keeps the capacity for the next use.
    m_args.clear();
    targetList.clear();
}

JovClientEvent::Value& JovClientEvent::Place(const AnyArg& arg) {
    Check(arg);
    const auto found = std::ranges::find(m_args, &arg, &Argument::arg);
    return found != m_args.end() ? found->value : m_args.emplace_back(Argument{&arg, false}).value;
}

const JovClientEvent::Value* JovClientEvent::Find(const AnyArg& arg) const {
    Check(arg);
    const auto found = std::ranges::find(m_args, &arg, &Argument::arg);
    return found != m_args.end() ? &found->value : nullptr;
}

void JovClientEvent::Check(const AnyArg& arg) const {
    if (arg.events.empty() || std::ranges::count(arg.events, eventID) > 0) return;
    throw GameError(fmt::format("client event {} has no \"{}\"", eventID, arg.name));
}

} // namespace varno
