#include "lobby/guide/TutorialRequest.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/platform/Preferences.h"
#include "game/utility/FightMode.h"
#include "game/utility/PlayerStatus.h"
#include "game/utility/TitanLesson.h"
#include "lobby/LobbyEvents.h"
#include "net/session/CheckPing.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

void LayTheOverlay() {
    OpenScreen(EScreen::FirstGuidePanel);
    // Whoever starts the game anew in the middle of it gets it back.
    Preferences::SetString(JovUtility::titanLessonKey, Models().FightScenePM()->sceneUUId);
    Preferences::FlushBeside();
}

} // namespace

void TutorialRequest::Send(bool isTitan) {
    subscriptions.Clear();
    subscriptions.Follow(ProxyModelIndex::PlayerPM_status, this, &TutorialRequest::OnStatusUpdate);
    subscriptions.Listen(EventID::MsgBox_MessageListener_Opened, this, [](int32_t) {
        if (JovUtility::IsPlayerInLobby()) DestroyInstance();
    });
    subscriptions.Listen(EventID::LoadFinished, this, [isTitan] {
        if (isTitan && JovUtility::IsTitanMode()) LayTheOverlay();
        DestroyInstance();
    });

    const pb::FightMode mode = isTitan ? pb::TITAN_TEAM : pb::NEWBIE_GUIDE;
    WaitingPanel::TryOpen(WaitingID::EnterLoading);
    IWantFight(CheckPing::instance().meFastZone, mode);
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::LobbyPanel_StartMatch, mode);
    events.BroadCast(isTitan ? EventID::EVT_START_LOADING_TITAN_NEWBIE_GUIDE : EventID::EVT_START_LOADING_NEWBIE_GUIDE);
}

// The server may repeat that he is in the lobby before it has heard the wish.
void TutorialRequest::OnStatusUpdate() {
    if (wasQueued && JovUtility::IsPlayerInLobby()) return DestroyInstance();
    wasQueued = !JovUtility::IsPlayerInLobby();
    // He may give up the search, which its own button shows.
    if (JovUtility::IsPlayerQueued()) WaitingPanel::TryClose(WaitingID::EnterLoading);
}

void TutorialRequest::UnInit() {
    subscriptions.Clear();
    WaitingPanel::TryClose(WaitingID::EnterLoading);
}

} // namespace varno
