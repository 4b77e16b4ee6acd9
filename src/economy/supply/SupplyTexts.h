#pragma once

// What the offers say for each family of modes.

#include <cstdint>

namespace varno::SupplyTexts {

constexpr int32_t soloMode = 19010;
constexpr int32_t duoMode = 19011;
constexpr int32_t squadMode = 19012;
constexpr int32_t varnoBuy = 19355;
constexpr int32_t varnoTitle = 19356;
constexpr int32_t varnoDesc = 19357;

constexpr int32_t titanMode = 19349;
constexpr int32_t titanTitle = 19362;
constexpr int32_t titanDesc = 19363;
constexpr int32_t titanBuy = 19364;

} // namespace varno::SupplyTexts
