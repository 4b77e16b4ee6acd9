/*
 * Opens and closes the window of friends from a button, and sends invitations to the team. An
 * invitation comes in as an event or a direct call, is checked against the size of the team, goes
 * to the server and leaves a note on the friend's entry in FriendContainer. A refusal that comes
 * back later replaces that note. The dot follows the number of requests in the same container.
 */
#include "lobby/friends/FriendRootPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/time/Time.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/LobbyEvents.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/friends/FriendPanel.h"
#include "lobby/friends/FriendTexts.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/FriendRequests.h"
#include "net/session/requests/TeamRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/ProxyModelUpdateEvent.h"
#include "ui/Screens.h"
#include "ui/window/MessageBox.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// In place of his button, for some seconds.
void NoteBesideFriend(int32_t uid, int32_t textId) {
    constexpr float seconds = 5;
    const Shared<Friend> entry = FriendContainer::GetInstance().GetElementByRid(uid);
    // One who is not among the friends gets no note. The second value is a point in time, not a
    // duration: set at 100, it is 105, and a later note overwrites the text and starts the five
    // seconds anew.
    if (entry) entry->note = {textId, Time::Now() + seconds};
}

} // namespace

DESCRIBE(FriendRootPanel, UIComponent) {}

bool FriendRootPanel::MatchCheckMessageShow() {
    if (JovUtility::IsPlayerInLobby()) return false;
    MessageBox::Tell(JovUtility::notNowText);
    return true;
}

bool FriendRootPanel::Init() {
    OnClick(Object(), &FriendClick);
    // The listener hears only of later changes, so the dot is first set from what the container
    // holds now.
    ShowRedPoint();
    FetchSNSData();
    return true;
}

void FriendRootPanel::RegisterListener() {
    Listen(EventID::InvitationDataChange, &FriendRootPanel::ShowRedPoint);
    Listen(EventID::InviteFriendToTeam, [](int32_t uid) { InviteToTeam(uid); });
    Listen(ProxyModelIndex::TeamPM_teamInvitationResultTrigger, &FriendRootPanel::ResultShow);
}

void FriendRootPanel::ShowRedPoint() {
    Object().Child("redPoint")->SetActive(FriendContainer::GetInstance().AddFriendListCount() > 0);
}

void FriendRootPanel::FriendClick() {
    if (MatchCheckMessageShow()) return;
    EventManager& events = EventManager::instance();
    const Ref<FriendPanel> open = FindScreen<FriendPanel>();
    // FriendPanel only hides itself on closing, so a window that is found may still be a closed
    // one.
    if (open && open->Object().Active()) return events.BroadCast(EventID::FriendPanelClose);
    OpenScreen<FriendPanel>();
    events.BroadCast(EventID::TFX_CLICK_SNS_UI);
}

void FriendRootPanel::InviteToTeam(int32_t uid) {
    constexpr int32_t largestTeam = 4;
    // With 4 entries the player gets the message and nothing is sent; with 3 the invitation goes
    // out.
    if (TeamMateContainer::GetInstance().GetAllElementCount() >= largestTeam) {
        MessageBox::Tell(FriendTexts::teamIsFull);
        return;
    }
    TeamInvitation(uid);
    EventManager::instance().BroadCast(EventID::EVT_INVITE_FRIEND_TEAMING);
    NoteBesideFriend(uid, FriendTexts::invited);
}

void FriendRootPanel::ResultShow(const ProxyModelUpdateEvent& event) {
    const auto result = event.attachData.Get<pb::TeamInvitationResultDTO>();
    // An acceptance changes no note. Without an attached result nothing happens.
    if (result && !result->answer()) NoteBesideFriend(result->whoyouwanttoinvite(), FriendTexts::declined);
}

} // namespace varno
