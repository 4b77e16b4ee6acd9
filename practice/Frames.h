#pragma once

// The server's side of the envelope. The client's stands in protocol/Envelope.h.

#include "protocol/ChannelId.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace practice {

// What a client has sent.
struct Message {
    uint16_t channel = 0;
    int32_t userId = 0;
    int32_t number = 0;
    std::string payload;
};

// None when it is no message.
std::optional<Message> ReadFrame(std::span<const uint8_t> frame);

// From 0, which only wraps it, to 9.
std::vector<uint8_t> Gzip(std::span<const uint8_t> data, int level = 1);

// Wrapped as a client expects it.
std::vector<uint8_t> WriteFrame(varno::ChannelId channel, int32_t number, std::string_view payload);

} // namespace practice
