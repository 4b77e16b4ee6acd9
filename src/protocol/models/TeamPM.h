#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct TeamMemberPM {
    int32_t uid = 0;
    Whole<pb::TeamMemberDTO> data;
    bool isReady = false;
    int32_t equipHat = 0;
    int32_t equipBackpack = 0;
    int32_t equipAgent = 0;
};

// The players who will go into the next match together.
struct TeamPM {
    static constexpr int32_t cacheId = 28001;

    int32_t uid = 0; // -1 for a player without a team
    int32_t leader = 0;
    Elements<TeamMemberPM> member; // the player too
    int32_t leaderSupplyRId = 0;
    WithAttachment<bool, pb::TeamInvitationDTO> teamInvitationTrigger;             // to the player
    WithAttachment<bool, pb::TeamInvitationResultDTO> teamInvitationResultTrigger; // the answer to the player's own
};

} // namespace varno
