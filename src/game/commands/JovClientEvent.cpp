#include "game/commands/JovClientEvent.h"

#include "battle/entity/ShotRecords.h"

#include <algorithm>
#include <fmt/format.h>

namespace varno {

// Records take turns, so each has its room from the start: the largest event has eight values.
JovClientEvent::JovClientEvent() { m_args.reserve(8); }
JovClientEvent::~JovClientEvent() = default;

Lent<JovClientEvent> JovClientEvent::New(int32_t eventID) {
    Lent<JovClientEvent> e(SmartReferencePool::Fetch<JovClientEvent>());
    e->eventID = eventID;
    return e;
}

void JovClientEvent::OnRelease() {
    m_args.clear();
    targetList.clear();
}

JovClientEvent::Value& JovClientEvent::Place(Key key) {
    const auto found = std::ranges::find(m_args, key.name, &Argument::name);
    return found != m_args.end() ? found->value : m_args.emplace_back(Argument{key.name, false}).value;
}

const JovClientEvent::Value* JovClientEvent::Look(Key key) const {
    const auto found = std::ranges::find(m_args, key.name, &Argument::name);
    return found != m_args.end() ? &found->value : nullptr;
}

void JovClientEvent::ThrowWrongType(Key key) const {
    throw GameError(fmt::format("\"{}\" of client event {} is of another type", key.name, eventID));
}

} // namespace varno
