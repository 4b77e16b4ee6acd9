#pragma once

// What the team writes while the player is in a match, where the lobby's chat is not. The model keeps only the last
// line.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "protocol/Messages.h"

namespace varno {

class MissedTeamLines final : public Singleton<MissedTeamLines> {
public:
    // For the chat that is there again.
    std::vector<Shared<const pb::ChatDTO>> Take() { return std::exchange(lines, {}); }

private:
    void Init() override;
    void OnLine();

    std::vector<Shared<const pb::ChatDTO>> lines;
    Subscriptions subscriptions;
};

} // namespace varno
