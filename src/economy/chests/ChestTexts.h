/*
 * Gives names to the ids of localized texts, which the widgets hand to SetId or Format and the
 * shelf to GetLocalizationText.
 */
#pragma once

#include <cstdint>

namespace varno::ChestTexts {

constexpr int32_t ready = 16107;
constexpr int32_t openNow = 18121;
constexpr int32_t received = 18123;
constexpr int32_t freeAtLevel = 18185;
constexpr int32_t forFree = 18186;
constexpr int32_t unlockFor = 19193;
constexpr int32_t gotChest = 19194;
// Has a place for the offer's title.
constexpr int32_t gotRareChest = 19227;
constexpr int32_t open = 80046;
constexpr int32_t opensAfter = 925406;
constexpr int32_t opensAtOnce = 925407;
constexpr int32_t levelOfLastPlace = 925408;

} // namespace varno::ChestTexts
