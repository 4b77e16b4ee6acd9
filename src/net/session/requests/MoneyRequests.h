#pragma once

// Gold and silver, and the month card.

#include <cstdint>

namespace varno {

// Buys silver for so much gold.
void Cash1ExchangeCash2(int32_t gold);

// The packs of gold that real money buys, or only the digest of their list.
void FetchRechargeData(bool needData);

// How long the month card still runs.
void MvpFetch();
// Claims all its gold that waits.
void MvpReward();

} // namespace varno
