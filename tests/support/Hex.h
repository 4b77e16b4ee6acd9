// Bytes written out in tests: "0A 02 C3 A9".
#pragma once

#include <cstdint>
#include <cstdio>
#include <span>
#include <string>
#include <string_view>

inline std::string FromHex(std::string_view hex) {
    std::string bytes;
    // Steps over two digits and one separator, so "0A 02 C3" is read at 0, 3 and 6. The separator
    // is never looked at.
    for (size_t at = 0; at < hex.size(); at += 3)
        bytes += static_cast<char>(std::stoi(std::string(hex.substr(at, 2)), nullptr, 16));
    return bytes;
}

inline std::string ToHex(std::string_view bytes) {
    std::string hex;
    // Unsigned, because a negative char would be widened and C3 printed as FFFFFFC3.
    for (unsigned char byte : bytes) {
        char text[4];
        std::snprintf(text, sizeof text, hex.empty() ? "%02X" : " %02X", byte);
        hex += text;
    }
    return hex;
}

inline std::string ToHex(std::span<const uint8_t> bytes) {
    return ToHex(std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

inline std::span<const uint8_t> AsBytes(std::string_view text) {
    // Nothing is copied, so the text must outlive the span.
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}
