/*
 * Packs envelopes for UDP and unpacks the answers. Write puts the control byte before the
 * compressed envelope; Read undoes gzip first, if the command names it, then restores the zeros
 * and opens the envelope. Each direction reuses its own buffers, so a Read leaves the last written
 * datagram intact.
 */
#include "net/spare/Datagrams.h"

#include "core/bytes/Compression.h"
#include "engine/base/Log.h"

namespace varno {

namespace {

std::nullopt_t DropDatagram(size_t length) {
    engine::Log::Error("A datagram of {} bytes is not packed as it should be", length);
    return std::nullopt;
}

} // namespace

std::span<const uint8_t> Datagrams::Write(std::span<const uint8_t> envelope) {
    _sendSwapBuffer.resize(1 + Utility::SparseArray_CompressBound(envelope.size()));
    _sendSwapBuffer[0] = kCustomUncompressedPacketControlCodeReq;
    // Compression starts behind the control byte. If it yields 12 bytes, the datagram is 13 long,
    // however large the buffer is.
    const int packed = Utility::SparseArray_Compress(envelope, std::span(_sendSwapBuffer).subspan(1));
    return std::span(_sendSwapBuffer).first(1 + packed);
}

std::optional<ServerMessage> Datagrams::Read(uint8_t command, std::span<const uint8_t> body) {
    if (command != kCustomUncompressedPacketControlCodeAck && command != kCustomGzipPacketControlCodeAck) return {};
    std::span<const uint8_t> packed = body;
    if (command == kCustomGzipPacketControlCodeAck) {
        const int length = Utility::Gzip_DecompressData(body, inflated);
        if (length < 0) return DropDatagram(body.size());
        packed = std::span(inflated).first(length);
    }
    // Runs of zeros unpack to eight times their size.
    const int length = Utility::SparseArray_DecompressedLength(packed);
    // Checked before the resize, where a negative length would become a huge size.
    if (length < 0 || length > Utility::longestUnpacked) return DropDatagram(body.size());
    _receiveSwapBuffer.resize(length);
    Utility::SparseArray_Decompress(packed, _receiveSwapBuffer);
    return OpenEnvelope(_receiveSwapBuffer);
}

} // namespace varno
