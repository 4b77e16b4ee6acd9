#pragma once

// The frames of a tiny protocol to try a transport with: a control byte, a kind, and a number or a text. Each is
// written to the start of the buffer, which must have room for it, and answers its length.

#include <cstdint>
#include <span>
#include <string_view>

namespace varno::ProtocolHelper {

constexpr uint8_t kControlCode = 135;

size_t Pack_Login_Req(std::string_view userName, std::span<uint8_t> buffer);
size_t Pack_Login_Ack(uint32_t uid, std::span<uint8_t> buffer);
size_t Pack_Echo(std::string_view echoText, std::span<uint8_t> buffer);

} // namespace varno::ProtocolHelper
