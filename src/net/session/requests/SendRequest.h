#pragma once

// What the client asks of the lobby's server is a function in this folder, named after its channel: nobody else builds
// a message or picks a channel. The answer comes as a change of a model. This header is for the folder's own files.
//
//     pb::ChangeNationParam param;
//     param.set_nation(nationRid);
//     SendRequest(fb::VarnoChannel::E_CHANGE_NATION, param);

#include "protocol/Messages.h"

#include "varno_channels_generated.h"
#include "varno_requests.pb.h"

namespace varno {

// It leaves at once, and is lost while there is no link. For what must not be, see SureRequests.h.
void SendRequest(fb::VarnoChannel channel);
void SendRequest(fb::VarnoChannel channel, const google::protobuf::Message& param);

} // namespace varno
