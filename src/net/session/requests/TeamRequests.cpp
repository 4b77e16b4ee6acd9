/*
 * Turns each step of forming a team into one message to the lobby, by way of SendRequest. No team
 * state is held here, so nothing changes locally when a function returns.
 */
#include "net/session/requests/TeamRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void FetchTeamStatus() { SendRequest(fb::VarnoChannel::E_FETCH_TEAM_STATUS); }

void AnswerTeamInvitation(int32_t teamUId, int32_t whoInviteYou, bool join) {
    pb::TeamInvitationResultParam param;
    param.set_teamuid(teamUId);
    param.set_whoinviteyou(whoInviteYou);
    // A refusal is sent as well, with false, together with both ids.
    param.set_answer(join);
    SendRequest(fb::VarnoChannel::E_TEAM_INVITATION_RESULT, param);
}

// Neither this nor its cancelling carries a param: the channel alone tells them apart.
void TeamReady() { SendRequest(fb::VarnoChannel::E_TEAM_READY); }

void TeamReadyCancel() { SendRequest(fb::VarnoChannel::E_TEAM_READY_CANCEL); }

void LeaveTeam() { SendRequest(fb::VarnoChannel::E_LEAVE_TEAM); }

void TickTeamPlayer(int32_t playerUId) {
    pb::TickTeamMemberParam param;
    param.set_whototick(playerUId);
    SendRequest(fb::VarnoChannel::E_TICK_TEAM_PLAYER, param);
}

void TeamInvitation(int32_t playerUId) {
    pb::TeamInvitationParam param;
    param.set_whoyouwanttoinvite(playerUId);
    SendRequest(fb::VarnoChannel::E_TEAM_INVITATION, param);
}

} // namespace varno
