#pragma once

// An envelope as it travels over UDP: a control byte, then the envelope without its zeros, perhaps packed with gzip.

#include "protocol/Envelope.h"

#include <vector>

namespace varno {

constexpr uint8_t kCustomUncompressedPacketControlCodeReq = 160; // from the client
constexpr uint8_t kCustomUncompressedPacketControlCodeAck = 161;
constexpr uint8_t kCustomGzipPacketControlCodeAck = 162;

// What it answers stands in memory of its own, until it is asked the same again.
class Datagrams {
public:
    std::span<const uint8_t> Write(std::span<const uint8_t> envelope);
    // The message may be without data. None for another control byte, and, with a line in the log, for a broken body.
    std::optional<ServerMessage> Read(uint8_t command, std::span<const uint8_t> body);

private:
    std::vector<uint8_t> _sendSwapBuffer, _receiveSwapBuffer, inflated;
};

} // namespace varno
