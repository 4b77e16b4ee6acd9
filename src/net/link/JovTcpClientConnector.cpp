#include "net/link/JovTcpClientConnector.h"

#include "protocol/Envelope.h"

namespace varno {

// All links share the memory that messages are written and unpacked in.

std::span<const uint8_t> JovTcpClientConnector::DefaultSerialize(const Packet& msg) {
    static flatbuffers::FlatBufferBuilder builder;
    builder.Clear();
    return WriteEnvelope(builder, msg.msgID, msg.sessionUid, Packet::messageSeq(), msg.sizedData());
}

Packet* JovTcpClientConnector::OnHookReceivedDataInternal(const DataWrapper& raw) {
    static std::vector<uint8_t> unpacked;
    const std::optional<ServerMessage> message = ReadEnvelope(raw.data(), unpacked);
    return message ? Packet::New(message->channel, message->data) : nullptr;
}

} // namespace varno
