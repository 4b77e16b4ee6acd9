/*
 * Scrambles bytes with a factor and a rotation taken from the fight scene's id, and strings with
 * one constant and Base64. SetSceneUUID() keeps the factors that the short Encode() and Decode()
 * use, so it must come before them; the other overloads take theirs from the caller.
 */
#include "protocol/JovCrypt.h"

#include "core/Engine.h"
#include "core/text/Base64.h"
#include "core/text/TextParts.h"
#include "engine/base/Log.h"

#include <bit>

namespace varno::JovCrypt {

namespace {

// Agreed with the servers.
constexpr uint32_t factorRange = 251;
constexpr uint32_t rotationRange = 7;

constexpr uint8_t xorConstant = 0x5A;

Factors factors;

// Its own inverse, so both directions use it.
std::string Flipped(std::string text) {
    for (char& byte : text) byte ^= xorConstant;
    return text;
}

} // namespace

void SetSceneUUID(std::string_view id) {
    if (const std::optional<Factors> ofScene = FactorsOfScene(id)) {
        factors = *ofScene;
    } else {
        Log::Error("The fight scene's id is no number: its messages are scrambled as those of the last one");
    }
}

void Encode(std::span<uint8_t> bytes) { Encode(bytes, factors); }
void Decode(std::span<uint8_t> bytes) { Decode(bytes, factors); }

// Seed 1000 gives factor 247 and rotation 6.
Factors FactorsOf(uint32_t seed) {
    return {static_cast<uint8_t>(seed % factorRange), static_cast<int>(seed % rotationRange)};
}

std::optional<Factors> FactorsOfScene(std::string_view id) {
    const std::optional<int64_t> number = ReadInteger<int64_t>(id);
    if (!number) return {};
    // Only the lower half counts, and not its sign.
    auto low = static_cast<uint32_t>(*number);
    // Negating as unsigned gives the magnitude without overflow: -5 and 5 lead to the same
    // factors.
    if (low >> 31) low = 0 - low;
    return FactorsOf(low);
}

void Encode(std::span<uint8_t> bytes, Factors by) {
    for (uint8_t& byte : bytes) byte = std::rotl(static_cast<uint8_t>(byte ^ by.factor), by.rotation);
}

// Undoes Encode() in reverse order: with factor 3 and rotation 1, 5 becomes 6, then 12, and comes
// back by way of 6.
void Decode(std::span<uint8_t> bytes, Factors by) {
    for (uint8_t& byte : bytes) byte = std::rotr(byte, by.rotation) ^ by.factor;
}

std::string EncodeString(std::string_view text) { return ToBase64(Flipped(std::string(text))); }

std::optional<std::string> DecodeString(std::string_view encoded) {
    const std::optional<std::string> bytes = FromBase64(encoded);
    if (!bytes) return {};
    return Flipped(*bytes);
}

} // namespace varno::JovCrypt
