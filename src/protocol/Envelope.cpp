/*
 * Wraps messages to the server in a FlatBuffers envelope and opens those that come back.
 * WriteEnvelope() builds in the caller's builder; ReadEnvelope() unpacks a frame and leaves
 * checking and reading to OpenEnvelope(). The spans given out own nothing and last no longer than
 * the bytes they point into.
 */
#include "protocol/Envelope.h"

#include "core/bytes/Compression.h"
#include "engine/base/Log.h"
#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"

namespace varno {

std::span<const uint8_t> WriteEnvelope(flatbuffers::FlatBufferBuilder& builder, uint16_t channel, int32_t userId,
                                       int32_t messageUId, std::span<const uint8_t> payload, std::string_view token) {
    const auto unlessEmpty = [&](auto bytes) -> flatbuffers::Offset<flatbuffers::Vector<int8_t>> {
        if (bytes.empty()) return {};
        return builder.CreateVector(reinterpret_cast<const int8_t*>(bytes.data()), bytes.size());
    };
    // Vectors must be finished before the table that holds them is begun, as FlatBuffers does not
    // nest what is being built.
    const auto param = unlessEmpty(payload);
    const auto identify = common_fb::CreateIdentifyI(builder, unlessEmpty(token), userId, messageUId);
    builder.Finish(common_fb::CreateNetMessageI(builder, static_cast<int16_t>(channel), identify, param));
    return {builder.GetBufferPointer(), builder.GetSize()};
}

std::optional<ServerMessage> OpenEnvelope(std::span<const uint8_t> bytes) {
    const auto* envelope = VerifiedRoot<common_fb::NetMessageO>(bytes);
    if (!envelope) return {};
    // The channel travels signed: 40000 goes out as -25536 and is 40000 again here.
    ServerMessage message{.channel = static_cast<uint16_t>(envelope->Channel())};
    if (const auto* data = envelope->Data()) message.data = {data->Data(), data->size()};
    return message;
}

std::optional<ServerMessage> ReadEnvelope(std::span<const uint8_t> frame, std::vector<uint8_t>& buffer) {
    int length = Utility::Gzip_DecompressData(frame, buffer);
    if (length < 0) {
        Log::Error("A frame of {} bytes is not packed as it should be", frame.size());
        return {};
    }
    // The buffer may be longer than this message after a bigger one, hence only `length` bytes.
    const std::optional<ServerMessage> message = OpenEnvelope(std::span(buffer).first(length));
    return message && !message->data.empty() ? message : std::nullopt;
}

} // namespace varno
