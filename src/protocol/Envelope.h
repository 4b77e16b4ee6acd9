#pragma once

// The envelope around every message of the lobby link and the battle link. One WebSocket message is one envelope. What
// the client sends goes out as it is, what the server sends comes packed with gzip.

#include <flatbuffers/flatbuffer_builder.h>

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

namespace varno {

// The frame that carries `payload`; it stands in the builder. Each frame takes the next number of one sequence for both
// links. A WebSocket shows its login token when it is opened, and none here.
std::span<const uint8_t> WriteEnvelope(flatbuffers::FlatBufferBuilder& builder, uint16_t channel, int32_t userId,
                                       int32_t messageUId, std::span<const uint8_t> payload,
                                       std::string_view token = {});

struct ServerMessage {
    uint16_t channel = 0;
    std::span<const uint8_t> data;
};

// Of one that is unpacked already, in which the data stands, if there is any.
std::optional<ServerMessage> OpenEnvelope(std::span<const uint8_t> envelope);

// Unpacks a frame into `buffer`, which grows as needed and is there to be used again; the message's data stands in it.
// A frame without data is no message, and neither is one that is broken, after a line in the log.
std::optional<ServerMessage> ReadEnvelope(std::span<const uint8_t> frame, std::vector<uint8_t>& buffer);

} // namespace varno
