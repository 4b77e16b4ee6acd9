/*
 * Sorts the player into one group by his tutorial choice and one by the modes he has played, and
 * reports when he returns on certain days. Each group is a number kept in Preferences that also
 * records the last day reported. InitData must run first, since it loads both tags and today's
 * day; the Update calls then report the day, while SkipToturial and PlayMode change the groups.
 */
#include "services/UserDataAnalyze.h"

#include "core/events/EventManager.h"
#include "engine/platform/Preferences.h"
#include "services/Analytics.h"
#include "services/AppflyerCtrl.h"
#include "services/PlayerHistory.h"

namespace varno {

DESCRIBE(UserDataAnalyze, Component) {}

namespace {
constexpr std::string_view msTutorialName = "PQ_TutorialTagName";
constexpr std::string_view msModeName = "PQ_ModeTagName";
constexpr std::string_view msStartTime = "PQ_StartTime";

// Decided(Skipped) is 101001, and Decided(Skipped, 2) is 101021.
constexpr int32_t Decided(int32_t base, int32_t step = 0) { return base + 10 * step + 1; }
} // namespace

void UserDataAnalyze::Init() {
    subscriptions.Listen(EventID::Skip_TitanToturial, this, [this] { SkipToturial(true); });
    subscriptions.Listen(EventID::Enter_TitanToturial, this, [this] { SkipToturial(false); });
}

void UserDataAnalyze::InitData() {
    miTutorialTag = Preferences::GetInt(msTutorialName, NoChoice);
    miModeTag = Preferences::GetInt(msModeName, NoBattle);
    miNowDay = static_cast<int32_t>(std::chrono::floor<std::chrono::days>(PlayerHistory::SinceEpoch()).count());
    // Written once only, so that later days are counted from the first opening.
    if (!Preferences::Has(msStartTime)) Preferences::SetInt(msStartTime, miNowDay);
}

void UserDataAnalyze::UpdateTutorial() { ReportDay(miTutorialTag, msTutorialName); }
void UserDataAnalyze::UpdatePlayMode() { ReportDay(miModeTag, msModeName); }

// Takes the tag by reference and its key beside it, so that memory and storage change together. A
// tag of NoChoice or NoBattle lies below the range of its groups and reports nothing.
void UserDataAnalyze::ReportDay(int32_t& tag, std::string_view key) {
    static constexpr std::pair<Tag, const char*> groups[] = {{Skipped, "SKIP_TUTORIAL"},
                                                             {Entered, "ENTER_TUTORIAL"},
                                                             {OnlyTitan, "TITANMODE"},
                                                             {OnlyVarno, "VARNOMODE"},
                                                             {Both, "BOTHMODE"}};
    static constexpr struct {
        int32_t daysLater, step;
        const char* suffix;
    } days[] = {{1, 1, "_2ND"}, {2, 2, "_3RD"}, {6, 3, "_7EN"}};

    if (!Preferences::Has(msStartTime)) return;
    const int32_t daysLater = miNowDay - Preferences::GetInt(msStartTime);
    for (const auto& day : days) {
        for (const auto& [base, name] : groups) {
            // The tag must belong to this group and be below the step of this day. One day after
            // the start, 101001 sends SKIP_TUTORIAL_2ND and becomes 101011; a second call that day
            // finds it no longer below and sends nothing. Missed days do not block later ones:
            // 101001 can go straight to 101031 on day 6.
            if (day.daysLater != daysLater || tag < Decided(base) || tag >= Decided(base, day.step)) continue;
            TrackEvent(std::string(name) + day.suffix);
            tag = Decided(base, day.step);
            Preferences::SetInt(key, tag);
        }
    }
}

void UserDataAnalyze::SkipToturial(bool bTrue) {
    // A choice stored in an earlier run counts as well, once InitData has loaded it.
    if (miTutorialTag != NoChoice) return;
    TrackEvent(bTrue ? "SKIP_TUTORIAL" : "ENTER_TUTORIAL");
    miTutorialTag = Decided(bTrue ? Skipped : Entered);
    Preferences::SetInt(msTutorialName, miTutorialTag);
}

void UserDataAnalyze::PlayMode(bool bTitan) {
    // Once a day has been reported for one mode, the player stays in that group.
    const bool knowsTheOther = miModeTag == Decided(bTitan ? OnlyVarno : OnlyTitan);
    // Goes on only for the first mode ever, or for the second one while no day has been reported.
    // Titan first gives 201001; Varno after it sends PLAY_VARNO and PLAY_BOTH and gives 203001.
    // Had a day been reported in between, the tag would be 201011, equal to neither, and the call
    // would end here.
    if (miModeTag != NoBattle && !knowsTheOther) return;
    TrackEvent(bTitan ? "PLAY_TITAN" : "PLAY_VARNO");
    if (knowsTheOther) TrackEvent("PLAY_BOTH");
    miModeTag = Decided(knowsTheOther ? Both : bTitan ? OnlyTitan : OnlyVarno);
    Preferences::SetInt(msModeName, miModeTag);
}

void UserDataAnalyze::TrackEvent(const std::string& name) {
    AppflyerCtrl::instance().TrackEvent(name);
    Analytics::Event(name);
}

} // namespace varno
