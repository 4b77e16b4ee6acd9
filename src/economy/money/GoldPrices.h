#pragma once

// What silver and time cost in gold, at the server's rates.

#include "protocol/Messages.h"

#include <cstdint>
#include <optional>

namespace varno::JovUtility {

// Good until the next call.
const pb::ExchangeRateDTO& GetExchangeRateDTO();
int32_t Silver2Gold(int32_t silver);
// For as much of this silver as the player lacks.
int32_t UpgradeSilverExchangeToGold(int32_t silver);
// For not waiting. None when the server has named no price for time.
std::optional<int32_t> UpgradeTimeExchangeToGold(float minute);
std::optional<int32_t> UpgradeCoinExchangeToAll(int32_t silver, int32_t second);

} // namespace varno::JovUtility
