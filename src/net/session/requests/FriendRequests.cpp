#include "net/session/requests/FriendRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void FetchSNSData() { SendRequest(fb::VarnoChannel::E_FETCH_SNS_DATA); }

void AddInvitation(int32_t playerUId) {
    pb::AddInvitationParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_ADD_INVITATION, param);
}

} // namespace varno
