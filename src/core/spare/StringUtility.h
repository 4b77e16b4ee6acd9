#pragma once

// Texts in byte buffers of a fixed size, as native code and old records keep them: they end with a zero, or with the
// buffer.

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace varno {

class StringUtility {
public:
    // Without the zeros at the end. What is no UTF-8 becomes U+FFFD.
    static std::string BytesToString(std::span<const uint8_t> bytes);
    // None for no buffer, or when it holds anything but UTF-8.
    static std::optional<std::string> UTF8BytesToString(std::span<const uint8_t> bytes);
    // None for no buffer. Bytes above 127 become question marks.
    static std::optional<std::string> ASCIIBytesToString(std::span<const uint8_t> bytes);

    // As many whole characters as fit in front of the zero at the end.
    static void StringToUTF8Bytes(std::string_view string, std::span<uint8_t> buffer);
    static void StringToUTF8Bytes(std::string_view string, std::span<int8_t> buffer);

    // False, and a line in the log, when half of a surrogate pair is missing.
    static bool IsAvailableString(std::u16string_view string);

    // For whoever puts a text together and wants no memory for it. Empty it first.
    static std::string& Formater();
    static void ClearFormater() { Formater().clear(); }
};

} // namespace varno
