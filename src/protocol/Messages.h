#pragma once

// Declares the messages, tables and enumerations of the protocol, as headers need them, under short names. The
// definitions are large: the .cpp files that use them include "varno_pb.pb.h", "proxy_model.pb.h", "message_pb.pb.h",
// "varno_protocol_generated.h" or "common_protocol_generated.h". The client's requests ("varno_requests.pb.h") and the
// channels ("varno_channels_generated.h") are apart, because every new feature adds some.

#include "common_protocol.fwd.h"
#include "message_pb.fwd.h"
#include "proxy_model.fwd.h"
#include "varno_channels.fwd.h"
#include "varno_pb.fwd.h"
#include "varno_protocol.fwd.h"

namespace varno {

// The game's own protocol: protobuf messages, and FlatBuffers for the battle. Both have a SupplyType.
namespace pb = io::quillharbor::varno_protocol::pb;
namespace fb = io::quillharbor::varno_protocol;

// The protocol below it: proxy models, and the envelope.
namespace common_pb = io::quillharbor::common_protocol::pb;
namespace common_fb = io::quillharbor::common_protocol;

} // namespace varno
