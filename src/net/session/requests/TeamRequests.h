#pragma once

// The players who go into a match together.

#include <cstdint>

namespace varno {

void FetchTeamStatus();
void TeamInvitation(int32_t playerUId);
// With the two ids that came in the invitation.
void AnswerTeamInvitation(int32_t teamUId, int32_t whoInviteYou, bool join);
void TeamReady();
void TeamReadyCancel();
void LeaveTeam();
// The leader sends a member away.
void TickTeamPlayer(int32_t playerUId);

} // namespace varno
