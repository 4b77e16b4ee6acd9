/*
 * Calls small helpers directly, after setting the state that they read: the clock, the
 * preferences, the models and the hooks. Their answers are held against short tables that include
 * the odd cases. That state stays set from one step to the next, so the order of steps within a
 * test matters.
 */
#include "core/time/LocalTime.h"
#include "game/utility/PlayerStatus.h"
#include "net/session/SdkPref.h"

#include "engine/platform/Preferences.h"
#include "engine/time/Time.h"
#include "game/GameHooks.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "game/utility/FightMode.h"
#include "support/Windows.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

using namespace varno;
using namespace varno::JovUtility;

TEST(Durations, AreWrittenWithoutLeadingZeros) {
    const std::pair<int32_t, const char*> cases[] = {{59, "59s"},      {60, "1m0s"},     {3599, "59m59s"},
                                                     {3600, "1h0m0s"}, {3661, "1h1m1s"}, {-5, "-5s"}};
    for (const auto [seconds, text] : cases) EXPECT_EQ(TimeFormat(seconds), text);
}

TEST(Durations, DoNotJumpWithSummerTime) {
    static constexpr int32_t now = 1'900'000'000;
    // The offset is one hour at tick 0 and two hours now. A difference taken between local times
    // with unlike offsets would be 3600 seconds off; the result must stay at 600.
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
    // A refused entry must also reset both outputs, or the "abc" of the successful load above
    // would still stand in id.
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
    // Mode 10 counts as a titan mode and as a team mode, but not as a pure one.
    EXPECT_EQ(modesOf(IsPureTitanMode), "7 8 9 ");
    EXPECT_EQ(modesOf(IsTitanTeamMode), "7 10 ");
}

TEST(BarredScreens, WarnWhoQueuesFightsOrIsInATeam) {
    TestWindows windows;
    // 258 is 256 + 2: the status is compared whole, so its low byte of 2 must not bar anything.
    for (const auto [status, barred] : {std::pair(1, false), {2, true}, {3, false}, {4, true}, {258, false}}) {
        Models().PlayerPM()->status = status;
        EXPECT_EQ(CheckAndWarnMatching(), barred) << status;
    }
    // The status is still 258, which bars nothing, so this warning comes from the team alone.
    Hooks<GameHooks>().IsSoloTeam = [] { return false; };
    EXPECT_TRUE(CheckAndWarnMatching());
}

} // namespace
