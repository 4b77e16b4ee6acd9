/*
 * Checks which milestones of a player's first days and battles are reported, to which service and
 * how often. The fixture replaces the clock with one that follows a field, creates the tracking
 * controllers and drops what they report at the start. Tests then move the clock, trigger an event
 * or a call, and compare the reports in their order. To look at later days they restart the
 * analysis object, which leaves it only what was stored.
 */
#include "services/Funnel.h"

#include "core/events/EventManager.h"
#include "core/system/Deployment.h"
#include "core/values/BattleTuning.h"
#include "engine/time/Time.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdjustCtrl.h"
#include "services/AppflyerCtrl.h"
#include "services/UserDataAnalyze.h"

#include "services/Reports.h"
#include "support/Frames.h"

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using testing::ElementsAre, testing::IsEmpty;

struct Funnels : testing::Test {
    Funnels() {
        // From noon on 7 January 2030.
        Time::SetClock({.utcTicks = [this] { return (1894017600 + int64_t(hours * 3600)) * Time::TicksPerSecond; },
                        .zoneOffset = [](int64_t) { return std::chrono::seconds(0); }});
        AppflyerCtrl::CreateInstance();
        AdjustCtrl::CreateInstance();
        UserDataAnalyze::instance().InitData();
        // Drops what the setup itself reported, so that each test sees only its own reports.
        TakeReports();
    }

    // With a program that knows only what was stored.
    std::vector<std::string> StartOnDay(int32_t day) {
        // The clock moves before the restart, so that the new instance starts on the later day.
        // Day 1 is exactly 24 hours after the start.
        hours = day * 24;
        UserDataAnalyze::DestroyInstance();
        RunFor(0.1);
        UserDataAnalyze::instance().InitData();
        UserDataAnalyze::instance().UpdateTutorial();
        UserDataAnalyze::instance().UpdatePlayMode();
        return TakeReports("analytics: ");
    }
    static std::vector<std::string> Play(bool titan) {
        UserDataAnalyze::instance().PlayMode(titan);
        // Only the lines with this beginning are returned, but the others are taken from the
        // record as well.
        return TakeReports("names: ");
    }
    static void SetFightCount(int32_t count) {
        pb::VarnoStatDTO stat;
        stat.set_fightcount(count);
        Models().PlayerPM()->oldStat = stat;
    }
    static std::string Token(std::string_view setting) { return "tokens: " + Deployment::Get(setting); }
    static std::string LastToken(std::string_view setting) {
        const std::string& list = Deployment::Get(setting);
        // In a list without a space, rfind gives npos, and npos + 1 wraps to 0, so a single token
        // is returned whole.
        return "tokens: " + list.substr(list.rfind(' ') + 1);
    }

    // The clock reads this at each call, so a new value changes the time at once. Fractions count:
    // 23.9 is six minutes short of a full day.
    double hours = 0;
};

TEST_F(Funnels, EveryLoginAfterTheFirstDayIsReported) {
    for (const double early : {0.0, 23.9}) {
        hours = early;
        Funnel::LoginAttempted();
        EXPECT_THAT(TakeReports(), IsEmpty());
    }
    // The limit of 24 hours is inclusive, and the report is repeated at each later login, not made
    // just once.
    for (const double late : {24.0, 100.0}) {
        hours = late;
        Funnel::LoginAttempted();
        EXPECT_THAT(TakeReports(), ElementsAre("names: SECONDDAY_LOGIN", Token("tokenSecondDay")));
    }
}

TEST_F(Funnels, TheFirstTenBattlesAreCounted) {
    JovUtility::s_cur_fight_scene_uid = 7;
    // Nine battles came before, so this is the tenth: its start is reported with the old count, 9,
    // its end as BATTLE_END10, and both take the last token of their lists.
    SetFightCount(9);
    Funnel::BattleStarted();
    Funnel::ResultOpened();
    EXPECT_THAT(TakeReports(), ElementsAre(Token("tokenBattleStart"), LastToken("tokensOfBattleStarts"),
                                           "names: BATTLE_START", "analytics: BattleStart", "analytics: BattleCount 9",
                                           "names: BATTLE_END", "names: BATTLE_END10", Token("tokenBattleEnd"),
                                           LastToken("tokensOfBattleEnds"), "analytics: BattleEnd"));
    // With ten battles behind him the player is past the numbered ones, and a count of -1 does not
    // give a number either, so only the general reports of an end remain.
    for (const int32_t count : {10, -1}) {
        SetFightCount(count);
        Funnel::ResultOpened();
        EXPECT_THAT(TakeReports(), ElementsAre("names: BATTLE_END", Token("tokenBattleEnd"), "analytics: BattleEnd"));
    }
}

TEST_F(Funnels, OfABattleWithoutServerOnlyTheEndOfLoadingIsReported) {
    Funnel::LoadingStarted();
    Funnel::LoadingEnded(true);
    Funnel::BattleStarted();
    EXPECT_THAT(TakeReports("analytics: "), ElementsAre("LoadingEnd", "PLAY_TITAN"));
}

TEST_F(Funnels, TheFirstChoiceOfTheTutorialIsFollowedThroughTheWeek) {
    EventManager::instance().BroadCast(EventID::Skip_TitanToturial);
    // The tutorial was skipped first, so entering it now must neither be reported nor replace that
    // choice.
    EventManager::instance().BroadCast(EventID::Enter_TitanToturial);
    EXPECT_THAT(TakeReports(), ElementsAre("names: SKIP_TUTORIAL", "analytics: SKIP_TUTORIAL"));
    EXPECT_THAT(StartOnDay(1), ElementsAre("SKIP_TUTORIAL_2ND"));
    // A second start on the same day reports nothing, so what was already reported has to survive
    // the restart.
    EXPECT_THAT(StartOnDay(1), IsEmpty());
    EXPECT_THAT(StartOnDay(3), IsEmpty());
    EXPECT_THAT(StartOnDay(6), ElementsAre("SKIP_TUTORIAL_7EN"));
}

TEST_F(Funnels, WhoPlaysBothModesIsReportedOnce) {
    EXPECT_THAT(Play(true), ElementsAre("PLAY_TITAN"));
    EXPECT_THAT(Play(true), IsEmpty());
    // The second mode completes the pair and brings two reports at once. After that neither mode
    // is reported again.
    EXPECT_THAT(Play(false), ElementsAre("PLAY_VARNO", "PLAY_BOTH"));
    EXPECT_THAT(Play(true), IsEmpty());
    EXPECT_THAT(StartOnDay(2), ElementsAre("BOTHMODE_3RD"));
}

TEST_F(Funnels, WhoWasReportedForOneModeStaysWithIt) {
    Play(false);
    EXPECT_THAT(StartOnDay(1), ElementsAre("VARNOMODE_2ND"));
    // Without the report of the day before, this would give PLAY_TITAN and PLAY_BOTH.
    EXPECT_THAT(Play(true), IsEmpty());
}

} // namespace
