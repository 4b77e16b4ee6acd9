/*
 * Builds packets out of pooled objects and buffers. Both forms of New go through WithRoom, which
 * fills in the header and reserves the payload, and then write straight into that room. OnRelease
 * gives the buffer back and clears what WithRoom does not set again.
 */
#include "net/link/Packet.h"

#include "net/link/LinkHooks.h"
#include "protocol/FlatBufferBuilderPool.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"

#include <google/protobuf/message.h>

#include <algorithm>

namespace varno {

Packet* Packet::WithRoom(ChannelId id, size_t length) {
    Packet* packet = SmartReferencePool::Fetch<Packet>();
    packet->msgID = id;
    packet->sessionUid = Hooks<LinkHooks>().sessionUid();
    if (length > 0) packet->m_data = JovUtility::FetchSharedBuffer(length);
    packet->m_dataLength = length;
    return packet;
}

Packet* Packet::New(ChannelId id, std::span<const uint8_t> data) {
    Packet* packet = WithRoom(id, data.size());
    std::ranges::copy(data, packet->sizedData().begin());
    return packet;
}

Packet* Packet::New(ChannelId id, const google::protobuf::Message& data) {
    Packet* packet = WithRoom(id, data.ByteSizeLong());
    // Uses the sizes that ByteSizeLong stored in the message just before, so the message must not
    // change between the two calls.
    data.SerializeWithCachedSizesToArray(packet->sizedData().data());
    return packet;
}

Packet* Packet::CreateE_SYNC_TIME_SyncTimeDTO(int64_t time) {
    auto builder = FlatBufferBuilderPool::instance().Fetch();
    if (!builder) return nullptr;
    builder->Finish(common_fb::CreateSyncTimeDTO(*builder, time));
    // New copies the bytes, so the packet does not depend on the builder afterwards.
    return New(common_fb::Channel::E_SYNC_TIME, {builder->GetBufferPointer(), builder->GetSize()});
}

int32_t Packet::messageSeq() {
    static int32_t s_messageSeqNo = 0;
    return s_messageSeqNo++;
}

void Packet::OnRelease() {
    // The buffers take turns, so in time each would grow to the size of a whole scene.
    constexpr size_t mostKept = 8192;
    // A buffer of 100000 bytes is exchanged for one of 8192; one of 8192 or less goes back as it
    // is.
    if (m_data && m_data->buffer.size() > mostKept) m_data->buffer = std::vector<uint8_t>(mostKept);
    PoolHandleExtension::Release(std::exchange(m_data, nullptr));
    m_dataLength = 0;
    userdata = 0;
}

} // namespace varno
