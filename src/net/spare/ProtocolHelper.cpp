#include "net/spare/ProtocolHelper.h"

#include "core/bytes/BufferUtility.h"

#include <algorithm>

namespace varno::ProtocolHelper {

namespace {

enum Kind : uint16_t { LoginRequest = 1, LoginAnswer, Echo };

size_t Pack(Kind kind, size_t number, std::string_view text, std::span<uint8_t> buffer) {
    constexpr size_t headerSize = 7;
    const size_t length = headerSize + text.size();
    if (length > buffer.size()) ThrowBadIndex(length - 1, buffer.size());
    buffer[0] = kControlCode;
    BufferUtility::PutUShort(buffer, 1, kind);
    BufferUtility::PutUInt(buffer, 3, static_cast<uint32_t>(number));
    std::ranges::copy(text, buffer.begin() + headerSize);
    return length;
}

} // namespace

size_t Pack_Login_Req(std::string_view userName, std::span<uint8_t> buffer) {
    return Pack(LoginRequest, userName.size(), userName, buffer);
}

size_t Pack_Login_Ack(uint32_t uid, std::span<uint8_t> buffer) { return Pack(LoginAnswer, uid, "", buffer); }

size_t Pack_Echo(std::string_view echoText, std::span<uint8_t> buffer) {
    return Pack(Echo, echoText.size(), echoText, buffer);
}

} // namespace varno::ProtocolHelper
