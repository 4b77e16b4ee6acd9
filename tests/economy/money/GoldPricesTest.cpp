/*
 * These tests work out gold prices for silver and for time from the rates in the player model,
 * rounding up.
 */
#include "economy/money/GoldPrices.h"

#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/Pushes.h"

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using namespace varno::JovUtility;

void SetRates(const std::string& text) {
    Models().PlayerPM()->exchangeRate = FromText<pb::ExchangeRateDTO>(text).SerializeAsString();
}

TEST(GoldPrices, OfSilverFollowTheLatestRate) {
    // Without a rate, silver counts one to one.
    EXPECT_EQ(Silver2Gold(7), 7);
    SetRates("cash1ExchangeToCash2Rate: 100");
    EXPECT_EQ(Silver2Gold(100), 1);
    EXPECT_EQ(Silver2Gold(101), 2);
    Models().PlayerPM()->cash2 = 500;
    // Silver in hand is deducted first: 300 is covered by 500, and 750 leaves 250, or 3 gold.
    EXPECT_EQ(UpgradeSilverExchangeToGold(300), 0);
    EXPECT_EQ(UpgradeSilverExchangeToGold(750), 3);
}

TEST(GoldPrices, OfTimeAddUpTierByTier) {
    EXPECT_EQ(UpgradeCoinExchangeToAll(10, 60), std::nullopt);
    const std::string closed = "timeRates { maxTime: 10 cost: 6 price: 0.5 } "
                               "timeRates { maxTime: 60 cost: 30 price: 0.75 } ";
    SetRates(closed + "timeRates { maxTime: -1 price: 0.25 }");
    // A tier that is passed counts its fixed cost, the last one its minutes: 30 minutes are 6 + 20
    // * 0.75 = 21, and 100 are 6 + 30 + 40 * 0.25 = 46.
    for (const auto [minutes, gold] : {std::pair(5, 3), {10, 5}, {30, 21}, {100, 46}}) {
        EXPECT_EQ(UpgradeTimeExchangeToGold(minutes), gold) << minutes;
    }
    EXPECT_EQ(UpgradeCoinExchangeToAll(10, 300), 13);
    SetRates(closed);
    EXPECT_EQ(UpgradeTimeExchangeToGold(110), 81) << "the last tier has no end";
}

} // namespace
