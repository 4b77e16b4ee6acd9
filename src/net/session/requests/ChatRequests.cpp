#include "net/session/requests/ChatRequests.h"

#include "net/session/requests/SureRequests.h"

#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {

namespace {

// A line that was lost with its link is shown as sent already, so it leaves again. No model says whether it was heard:
// rather twice than never.
void Say(fb::VarnoChannel channel, const pb::ChatParam& param) {
    SendSurely(channel, param.SerializeAsString(), [] { return 0; });
}

} // namespace

void ChatLobby(pb::ChatType type, const std::string& msg, int32_t toWho) {
    pb::ChatParam param;
    param.set_chattype(type);
    param.set_msg(msg);
    param.set_towho(toWho);
    Say(fb::VarnoChannel::E_CHAT_LOBBY, param);
}

void ChatHistory(int32_t friendUid) {
    pb::ChatParam param;
    param.set_chattype(pb::FRIEND_HISTORY);
    param.set_towho(friendUid);
    Say(fb::VarnoChannel::E_CHAT_HISTORY, param);
}

} // namespace varno
