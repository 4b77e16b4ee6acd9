#pragma once

// How a rule answers a command, whether it came alone or in an upload. The last answer to a type counts.
//
//     void ToggleDoor(Match& match, Fighter& sender, const fb::CMD_TOGGLE_DOOR_Data& command);
//     OnCommand(match, fb::CMDType::TOGGLE_DOOR, ToggleDoor);

#include "practice/match/Match.h"

#include "data/Row.h"
#include "protocol/FlatMessage.h"

#include "varno_protocol_generated.h"

namespace practice {

inline void OnCommand(Match& match, fb::CMDType type, void (*answer)(Match&, Fighter& sender)) {
    match.answers[static_cast<int32_t>(type)] = [&match, answer](Fighter& sender, std::span<const uint8_t>) {
        answer(match, sender);
    };
}

// A command without data has an empty table, and one with broken data is dropped.
template<class Data> void OnCommand(Match& match, fb::CMDType type, void (*answer)(Match&, Fighter&, const Data&)) {
    match.answers[static_cast<int32_t>(type)] = [&match, answer](Fighter& sender, std::span<const uint8_t> bytes) {
        if (bytes.empty()) return answer(match, sender, *Row<Data>());
        if (const FlatMessage<Data> data(bytes); data) answer(match, sender, *data.operator->());
    };
}

// Others see him do it.
inline void ShowAction(Match& match, Fighter& fighter, fb::ClientAction action) {
    fighter.record->clientAction = static_cast<int32_t>(action);
    match.news.OfPlayer(fighter.Uid(), fighter.record->clientAction);
}

} // namespace practice
