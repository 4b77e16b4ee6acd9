#pragma once

#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

// What the players of a side have scored together, as the server has it now.
inline int32_t ScoreOfSide(ECampType camp) {
    std::vector<int32_t> memberList;
    int32_t sum = 0;
    for (const int32_t uid : JovUtility::GetTeamMemberIdList(camp, memberList)) {
        if (const Shared<RemoteFightPlayerPM> member = JovUtility::GetPlayerPm(uid)) sum += member->score;
    }
    return sum;
}

} // namespace varno
