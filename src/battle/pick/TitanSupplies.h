#pragma once

#include <cstdint>

namespace varno {

// The rids of what lies about in a titan match.
constexpr int32_t TitanEnergyId = 15007;
constexpr int32_t TitanHpId = 15008;
constexpr int32_t TitanScoreId = 15009;

} // namespace varno
