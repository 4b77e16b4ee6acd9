#include "protocol/JovCrypt.h"

#include "core/Engine.h"
#include "engine/base/Log.h"

#include <bit>
#include <charconv>

namespace varno::JovCrypt {

namespace {

// Agreed with the servers.
constexpr uint32_t factorRange = 251;
constexpr uint32_t rotationRange = 7;

struct {
    uint8_t factor = 0;
    int rotation = 0;
} factors;

} // namespace

void SetSceneUUID(std::string_view id) {
    int64_t number = 0;
    auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), number);
    if (error != std::errc() || end != id.data() + id.size()) {
        Log::Error("The fight scene's id is no number: its messages are scrambled as those of the last one");
        return;
    }
    // Only the lower half counts, and not its sign.
    auto low = static_cast<uint32_t>(number);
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

} // namespace varno::JovCrypt
