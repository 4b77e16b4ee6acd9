#include "protocol/Envelope.h"

#include "core/bytes/Compression.h"
#include "engine/base/Log.h"
#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"

namespace varno {

std::span<const uint8_t> WriteEnvelope(flatbuffers::FlatBufferBuilder& builder, uint16_t channel, int32_t userId,
                                       int32_t messageUId, std::span<const uint8_t> payload) {
    flatbuffers::Offset<flatbuffers::Vector<int8_t>> param;
    if (!payload.empty()) {
        param = builder.CreateVector(reinterpret_cast<const int8_t*>(payload.data()), payload.size());
    }
    auto identify = common_fb::CreateIdentifyI(builder, 0, userId, messageUId);
    builder.Finish(common_fb::CreateNetMessageI(builder, static_cast<int16_t>(channel), identify, param));
    return {builder.GetBufferPointer(), builder.GetSize()};
}

std::optional<ServerMessage> ReadEnvelope(std::span<const uint8_t> frame, std::vector<uint8_t>& buffer) {
    int length = Utility::Gzip_DecompressData(frame, buffer);
    if (length < 0) {
        Log::Error("A frame of {} bytes is not packed as it should be", frame.size());
        return {};
    }
    auto envelope = VerifiedRoot<common_fb::NetMessageO>({buffer.data(), static_cast<size_t>(length)});
    if (!envelope || !envelope->Data() || envelope->Data()->size() == 0) return {};
    return ServerMessage{static_cast<uint16_t>(envelope->Channel()),
                         {envelope->Data()->Data(), envelope->Data()->size()}};
}

} // namespace varno
