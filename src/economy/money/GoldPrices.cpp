/*
 * Reckons gold prices from the rates that the server sends as bytes in PlayerPM.
 * GetExchangeRateDTO parses them and keeps the result, the other functions read it from there, and
 * parts of a gold are rounded up.
 */
#include "economy/money/GoldPrices.h"

#include "protocol/ParseMessage.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <cmath>

namespace varno::JovUtility {

const pb::ExchangeRateDTO& GetExchangeRateDTO() {
    static pb::ExchangeRateDTO mExchangeRateDto;
    static std::string readFrom;
    const std::string& bytes = *Models().PlayerPM()->exchangeRate;
    // Parses only after the bytes have changed. They are remembered before the parse, so a garbled
    // message is not tried again at the next call.
    if (bytes != readFrom) {
        readFrom = bytes;
        // A garbled one is left empty, and offers nothing.
        static_cast<void>(ParseMessage(bytes, mExchangeRateDto));
    }
    return mExchangeRateDto;
}

int32_t Silver2Gold(int32_t silver) {
    // A missing rate counts as 1, which keeps the divisor above 0: 500 silver then cost 500 gold.
    const int32_t rate = std::max(1, GetExchangeRateDTO().cash1exchangetocash2rate());
    return ToInteger(std::ceil(static_cast<float>(silver) / static_cast<float>(rate)));
}

int32_t UpgradeSilverExchangeToGold(int32_t silver) {
    const int32_t lacking = silver - Models().PlayerPM()->cash2;
    return lacking < 1 ? 0 : Silver2Gold(lacking);
}

std::optional<int32_t> UpgradeTimeExchangeToGold(float minute) {
    const auto& tiers = GetExchangeRateDTO().timerates();
    int32_t sum = 0;
    float rest = minute;
    for (int32_t i = 0; i < tiers.size(); ++i) {
        const auto end = static_cast<float>(tiers[i].maxtime());
        const bool open = tiers[i].maxtime() == -1 || i + 1 == tiers.size();
        // Passed tiers add their whole cost, the one reached is paid by the minute. With a first
        // tier up to 60 at cost 20 and a last one at price 0.5, 90 minutes cost 20 + 30 * 0.5 =
        // 35.
        if (open || minute <= end) return ToInteger(std::ceil(static_cast<float>(sum) + rest * tiers[i].price()));
        sum += tiers[i].cost();
        // Taken from the whole time, because maxtime counts from 0 and not from the tier before.
        rest = minute - end;
    }
    return {};
}

std::optional<int32_t> UpgradeCoinExchangeToAll(int32_t silver, int32_t second) {
    const std::optional<int32_t> forTime = UpgradeTimeExchangeToGold(static_cast<float>(second) / 60);
    if (!forTime) return {};
    return UpgradeSilverExchangeToGold(silver) + *forTime;
}

} // namespace varno::JovUtility
