#include "core/time/LocalTime.h"
#include "game/utility/GoldPrices.h"
#include "game/utility/PlayerStatus.h"
#include "net/session/SdkPref.h"

#include "data/StaticDataManager.h"
#include "engine/platform/Preferences.h"
#include "engine/time/Time.h"
#include "game/GameHooks.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "game/utility/FightMode.h"
#include "proxymodel/Pushes.h"
#include "support/Windows.h"

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using namespace varno::JovUtility;

void SetRates(const std::string& text) {
    Models().PlayerPM()->exchangeRate = FromText<pb::ExchangeRateDTO>(text).SerializeAsString();
}

TEST(GoldPrices, OfSilverFollowTheLatestRate) {
    EXPECT_EQ(Silver2Gold(7), 7);
    SetRates("cash1ExchangeToCash2Rate: 100");
    EXPECT_EQ(Silver2Gold(100), 1);
    EXPECT_EQ(Silver2Gold(101), 2);
    Models().PlayerPM()->cash2 = 500;
    EXPECT_EQ(UpgradeSilverExchangeToGold(300), 0);
    EXPECT_EQ(UpgradeSilverExchangeToGold(750), 3);
}

TEST(GoldPrices, OfTimeAddUpTierByTier) {
    EXPECT_EQ(UpgradeCoinExchangeToAll(10, 60), std::nullopt);
    const std::string closed = "timeRates { maxTime: 10 cost: 6 price: 0.5 } "
                               "timeRates { maxTime: 60 cost: 30 price: 0.75 } ";
    SetRates(closed + "timeRates { maxTime: -1 price: 0.25 }");
    for (const auto [minutes, gold] : {std::pair(5, 3), {10, 5}, {30, 21}, {100, 46}}) {
        EXPECT_EQ(UpgradeTimeExchangeToGold(minutes), gold) << minutes;
    }
    EXPECT_EQ(UpgradeCoinExchangeToAll(10, 300), 13);
    SetRates(closed);
    EXPECT_EQ(UpgradeTimeExchangeToGold(110), 81) << "the last tier has no end";
}

TEST(Durations, AreWrittenWithoutLeadingZeros) {
    const std::pair<int32_t, const char*> cases[] = {{59, "59s"},      {60, "1m0s"},     {3599, "59m59s"},
                                                     {3600, "1h0m0s"}, {3661, "1h1m1s"}, {-5, "-5s"}};
    for (const auto [seconds, text] : cases) EXPECT_EQ(TimeFormat(seconds), text);
}

TEST(Durations, DoNotJumpWithSummerTime) {
    static constexpr int32_t now = 1'900'000'000;
    Time::SetClock({.utcTicks = [] { return now * Time::TicksPerSecond; },
                    .zoneOffset = [](int64_t ticks) { return std::chrono::seconds(ticks > 0 ? 7200 : 3600); }});
    EXPECT_EQ(GetLeftSeconds(now + 600), 600);
    EXPECT_EQ(GetLeftSeconds(now - 1), -1);
}

TEST(KeptAccount, IsReadOnlyWhenItMakesSense) {
    E_SDK_TYPE type{};
    std::string id;
    SaveSDKPref(E_SDK_TYPE::E_GOOGLE, "abc");
    EXPECT_TRUE(LoadSDKPref(type, id) && type == E_SDK_TYPE::E_GOOGLE && id == "abc");
    for (const char* kept : {"3;abc", "0;abc", "x;abc", "1;a;b", "1", ""}) {
        Preferences::SetString("SDK_Login", kept);
        EXPECT_FALSE(LoadSDKPref(type, id) || type != E_SDK_TYPE::E_NONE || !id.empty()) << kept;
    }
}

TEST(FightModes, BelongToTheirFamilies) {
    const auto modesOf = [](bool (*test)()) {
        std::string modes;
        for (int32_t mode = 0; mode < 12; ++mode) {
            Models().FightScenePM()->fightMode = mode;
            if (test()) modes += fmt::format("{} ", mode);
        }
        return modes;
    };
    EXPECT_EQ(modesOf(IsVarnoMode), "1 2 3 ");
    EXPECT_EQ(modesOf(IsTitanMode), "7 8 9 10 ");
    EXPECT_EQ(modesOf(IsPureTitanMode), "7 8 9 ");
    EXPECT_EQ(modesOf(IsTitanTeamMode), "7 10 ");
}

TEST(BarredScreens, WarnWhoQueuesFightsOrIsInATeam) {
    TestWindows windows;
    for (const auto [status, barred] : {std::pair(1, false), {2, true}, {3, false}, {4, true}, {258, false}}) {
        Models().PlayerPM()->status = status;
        EXPECT_EQ(CheckAndWarnMatching(), barred) << status;
    }
    Hooks<GameHooks>().IsSoloTeam = [] { return false; };
    EXPECT_TRUE(CheckAndWarnMatching());
}

} // namespace
