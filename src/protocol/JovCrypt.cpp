#include "protocol/JovCrypt.h"

#include "core/Engine.h"
#include "core/text/TextParts.h"
#include "engine/base/Log.h"

#include <openssl/evp.h>

#include <bit>
#include <vector>

namespace varno::JovCrypt {

namespace {

// Agreed with the servers.
constexpr uint32_t factorRange = 251;
constexpr uint32_t rotationRange = 7;

constexpr uint8_t xorConstant = 0x5A;

struct {
    uint8_t factor = 0;
    int rotation = 0;
} factors;

} // namespace

void SetSceneUUID(std::string_view id) {
    const std::optional<int64_t> number = ReadInteger<int64_t>(id);
    if (!number) {
        Log::Error("The fight scene's id is no number: its messages are scrambled as those of the last one");
        return;
    }
    // Only the lower half counts, and not its sign.
    auto low = static_cast<uint32_t>(*number);
    if (low >> 31) low = 0 - low;
    factors = {static_cast<uint8_t>(low % factorRange), static_cast<int>(low % rotationRange)};
}

// The factors are copied, or else the compiler must expect them to change with every byte that is written.

void Encode(std::span<uint8_t> bytes) {
    const auto [factor, rotation] = factors;
    for (uint8_t& byte : bytes) byte = std::rotl(static_cast<uint8_t>(byte ^ factor), rotation);
}

void Decode(std::span<uint8_t> bytes) {
    const auto [factor, rotation] = factors;
    for (uint8_t& byte : bytes) byte = std::rotr(byte, rotation) ^ factor;
}

std::string EncodeString(std::string_view text) {
    std::vector<uint8_t> bytes(text.begin(), text.end());
    for (uint8_t& byte : bytes) byte ^= xorConstant;
    std::vector<uint8_t> base64((bytes.size() + 2) / 3 * 4 + 1);
    const int length = EVP_EncodeBlock(base64.data(), bytes.data(), static_cast<int>(bytes.size()));
    return {base64.begin(), base64.begin() + length};
}

std::optional<std::string> DecodeString(std::string_view encoded) {
    if (encoded.empty()) return "";
    std::string text(encoded.size(), '\0');
    int length = EVP_DecodeBlock(reinterpret_cast<uint8_t*>(text.data()),
                                 reinterpret_cast<const uint8_t*>(encoded.data()), static_cast<int>(encoded.size()));
    // The library counts the padding as bytes, and lets it pass in any place.
    length -= encoded.ends_with("=") + encoded.ends_with("==");
    if (length < 0) return {};
    text.resize(static_cast<size_t>(length));
    for (char& byte : text) byte ^= xorConstant;
    if (EncodeString(text) != encoded) return {};
    return text;
}

} // namespace varno::JovCrypt
