#include "net/session/requests/ChatRequests.h"

#include "net/session/requests/SendRequest.h"

#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {

void ChatLobby(pb::ChatType type, const std::string& msg, int32_t toWho) {
    pb::ChatParam param;
    param.set_chattype(type);
    param.set_msg(msg);
    param.set_towho(toWho);
    SendRequest(fb::VarnoChannel::E_CHAT_LOBBY, param);
}

void ChatHistory(int32_t friendUid) {
    pb::ChatParam param;
    param.set_chattype(pb::FRIEND_HISTORY);
    param.set_towho(friendUid);
    SendRequest(fb::VarnoChannel::E_CHAT_HISTORY, param);
}

} // namespace varno
