#pragma once

// Gold and silver.

#include <cstdint>

namespace varno {

// Buys silver for so much gold.
void Cash1ExchangeCash2(int32_t gold);

} // namespace varno
