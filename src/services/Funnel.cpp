/*
 * Turns each milestone into the events of the single services, so that callers name only what
 * happened. The numbered battle events depend on the count of finished fights at the moment of the
 * call. LoadingEnded also feeds UserDataAnalyze, which sorts players by the modes they play.
 */
#include "services/Funnel.h"

#include "core/values/BattleTuning.h"
#include "services/AdjustCtrl.h"
#include "services/Analytics.h"
#include "services/AppflyerCtrl.h"
#include "services/PlayerHistory.h"
#include "services/UserDataAnalyze.h"

namespace varno::Funnel {

namespace {
AppflyerCtrl& ByName() { return AppflyerCtrl::instance(); }
AdjustCtrl& ByToken() { return AdjustCtrl::instance(); }
// A scene uid of 0 or below means that the match does not run on a server; the two milestones that
// ask here then report nothing.
bool IsOnServer() { return JovUtility::s_cur_fight_scene_uid > 0; }
} // namespace

// The first of these calls ever made on a device stores the time from which the second day is
// counted.
void LoginAttempted() {
    ByName().SecondDayLogin();
    ByToken().SecondDayLogin();
}

void CharacterCreated() {
    ByName().TrackEvent(AppflyerCtrl::EVENT_CREATECHARA);
    ByToken().TrackEvent(AdjustCtrl::EVENT_CREATECHARA);
    Analytics::Event("CreateCharacter");
}

void MatchAsked() {
    ByName().TrackEvent(AppflyerCtrl::EVENT_STARTMATCH);
    ByToken().TrackEvent(AdjustCtrl::EVENT_STARTMATCH);
    Analytics::Event("StartMatch");
}

void LoadingStarted() {
    if (!IsOnServer()) return;
    ByName().TrackEvent(AppflyerCtrl::EVENT_LOADINGSTART);
    ByName().TrackEvent(AppflyerCtrl::EVENT_FIRSTLOADINGSTART);
    ByToken().TrackEvent(AdjustCtrl::EVENT_LOADINGSTART);
    ByToken().TrackEvent(AdjustCtrl::EVENT_FIRSTLOADINGSTART);
    Analytics::Event("LoadingStart");
}

void BattleStarted() {
    if (!IsOnServer()) return;
    ByToken().TrackEvent(AdjustCtrl::EVENT_BATTLESTART);
    ByToken().EventBattleStartCount();
    ByName().TrackEvent(AppflyerCtrl::EVENT_BATTLESTART);
    Analytics::Event("BattleStart");
    // The label is the number of finished fights, one less than the number behind the battle
    // token: with 2 finished, the token is that of battle 3 and the label is 2.
    Analytics::Event("BattleCount", std::to_string(PlayerHistory::FightCount()));
}

// Unlike LoadingStarted this has no check for a server, so local matches count here too, and in
// the player's modes.
void LoadingEnded(bool bTitan) {
    ByName().TrackEvent(AppflyerCtrl::EVENT_LOADINGEND);
    ByName().TrackEvent(AppflyerCtrl::EVENT_FIRSTLOADINGEND);
    ByToken().TrackEvent(AdjustCtrl::EVENT_LOADINGEND);
    ByToken().TrackEvent(AdjustCtrl::EVENT_FIRSTLOADINGEND);
    Analytics::Event("LoadingEnd");
    UserDataAnalyze::instance().PlayMode(bTitan);
}

void ResultOpened() {
    ByName().TrackEvent(AppflyerCtrl::EVENT_BATTLEEND);
    ByName().EventBattleEndCount();
    ByToken().TrackEvent(AdjustCtrl::EVENT_BATTLEEND);
    ByToken().EventBattleEndCount();
    Analytics::Event("BattleEnd");
}

// Sends the same end-of-battle events as ResultOpened, but no numbered one, and its own name to
// analytics.
void ReturnedToLobby() {
    ByName().TrackEvent(AppflyerCtrl::EVENT_BATTLEEND);
    ByToken().TrackEvent(AdjustCtrl::EVENT_BATTLEEND);
    Analytics::Event("ReturnLobby");
}

} // namespace varno::Funnel
