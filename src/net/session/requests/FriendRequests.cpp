/*
 * Sends the friend requests, one as a bare channel and the others with a player's uid. Those
 * messages have the same single field but separate types, so the channel is what tells adding from
 * removing: a copied function needs both its type and its channel changed. The uid is passed on
 * unchecked.
 */
#include "net/session/requests/FriendRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void FetchSNSData() { SendRequest(fb::VarnoChannel::E_FETCH_SNS_DATA); }

void AddInvitation(int32_t playerUId) {
    pb::AddInvitationParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_ADD_INVITATION, param);
}

void AddFriend(int32_t playerUId) {
    pb::AddFriendParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_ADD_FRIEND, param);
}

void RemoveInvitation(int32_t playerUId) {
    pb::RemoveInvitationParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_REMOVE_INVITATION, param);
}

void RemoveFriend(int32_t playerUId) {
    pb::RemoveFriendParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_REMOVE_FRIEND, param);
}

void QueryPlayerByUId(int32_t playerUId) {
    pb::QueryPlayerByUIdParam param;
    param.set_playeruid(playerUId);
    SendRequest(fb::VarnoChannel::E_QUERY_PLAYER_BY_UID, param);
}

} // namespace varno
