#pragma once

// Scrambles the battle link's own records, in place. Client and server take the factors from the id of the fight scene,
// so both must have set the same one. It keeps nothing secret: it only spares a match the simplest of cheats.

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace varno::JovCrypt {

// Holds until the next battle. Before the first one the bytes stay as they are; so do the factors when the id is no
// number.
void SetSceneUUID(std::string_view id);

void Encode(std::span<uint8_t> bytes);
void Decode(std::span<uint8_t> bytes);

// The same for any seed, whatever the scene.
struct Factors {
    uint8_t factor = 0;
    int rotation = 0;
};
Factors FactorsOf(uint32_t seed);
// Those of a fight scene, for whoever has several. None when its id is no number.
std::optional<Factors> FactorsOfScene(std::string_view id);
void Encode(std::span<uint8_t> bytes, Factors by);
void Decode(std::span<uint8_t> bytes, Factors by);

// A text that cannot be read at a glance, as Base64; the same in every scene. What no text gives decodes to none.
std::string EncodeString(std::string_view text);
std::optional<std::string> DecodeString(std::string_view encoded);

} // namespace varno::JovCrypt
