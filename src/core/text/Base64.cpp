#include "core/text/Base64.h"

#include <openssl/evp.h>

#include <cstdint>

namespace varno {

namespace {

// Both of the library's functions are called alike. `room` is the most that this one can write.
template<class Convert> std::string Converted(Convert convert, std::string_view from, size_t room) {
    std::string to(room, '\0');
    const int length = convert(reinterpret_cast<uint8_t*>(to.data()), reinterpret_cast<const uint8_t*>(from.data()),
                               static_cast<int>(from.size()));
    to.resize(length > 0 ? static_cast<size_t>(length) : 0);
    return to;
}

} // namespace

std::string ToBase64(std::string_view bytes) {
    return Converted(EVP_EncodeBlock, bytes, (bytes.size() + 2) / 3 * 4 + 1);
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.empty()) return "";
    std::string bytes = Converted(EVP_DecodeBlock, text, text.size());
    if (bytes.empty()) return {};
    // The library counts the padding as bytes, and lets it pass in any place.
    bytes.resize(bytes.size() - text.ends_with("=") - text.ends_with("=="));
    if (ToBase64(bytes) != text) return {};
    return bytes;
}

} // namespace varno
