/*
 * Stores a player's commands by key, with one place for each, and beside them a list in which
 * nothing is replaced.
 */
#include "game/commands/JovUsercmdWrap.h"

#include <algorithm>

namespace varno {

// Null when the key is absent. The wrap keeps ownership.
JovUserCommand* JovUsercmdWrap::Find(int32_t key) const {
    const auto found = std::ranges::find(usercmd, key, &Keyed::key);
    return found != usercmd.end() ? found->command.get() : nullptr;
}

JovUserCommand& JovUsercmdWrap::Put(int32_t key, Lent<JovUserCommand> command) {
    const auto found = std::ranges::find(usercmd, key, &Keyed::key);
    // A replaced command keeps its place, so the order of first arrival stands.
    Keyed& place = found != usercmd.end() ? *found : usercmd.emplace_back();
    place = {key, std::move(command)};
    return *place.command;
}

void JovUsercmdWrap::mergeFrom(const JovUsercmdWrap& source) {
    // On equal keys the source wins.
    for (const auto& [key, command] : source.usercmd) Put(key, command->Clone());
    for (const Lent<JovUserCommand>& command : source.unmergableCmds) unmergableCmds.push_back(command->Clone());
}

// Leaves objID as it is; whoever fetches the wrap sets it anew.
void JovUsercmdWrap::OnRelease() {
    usercmd.clear();
    unmergableCmds.clear();
}

} // namespace varno
