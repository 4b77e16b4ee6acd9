/*
 * Picks the buttons that suit a member and acts on the one pressed. Refress stores the member, and
 * ShowButtons decides anew when the friends or the player's status change. AddFriend and KickOut
 * use teamMate without a test, so they count on a member having been set.
 */
#include "lobby/team/TeamTipComponet.h"

#include "lobby/LobbyEvents.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/team/LeaveTheTeam.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/FriendRequests.h"
#include "net/session/requests/TeamRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(TeamTipComponet, UIComponent) {}

bool TeamTipComponet::Init() {
    OnClick(EWidget::KickOut, &TeamTipComponet::KickOut);
    OnClick(EWidget::AddFriend, &TeamTipComponet::AddFriend);
    OnClick(EWidget::LeaveTeam, [] { LeaveTheTeam::LeaveTeam(); });
    return true;
}

void TeamTipComponet::RegisterListener() {
    Listen(EventID::FriendDataChange, &TeamTipComponet::RefressAddFriend);
    Follow(ProxyModelIndex::PlayerPM_status, &TeamTipComponet::ShowButtons);
}

void TeamTipComponet::Refress(const Shared<TeamPlayer>& member) {
    teamMate = member;
    ShowButtons();
}

void TeamTipComponet::ShowButtons() {
    // Events may come before the first Refress or while the place is empty; the buttons then stay
    // as they were.
    if (!teamMate) return;
    Widget(EWidget::AddFriend)->SetActive(!teamMate->isPlayer && !teamMate->isFriend);
    Widget(EWidget::KickOut)->SetActive(!teamMate->isPlayer && TeamMateContainer::GetInstance().IsPlayerLeader());
    Widget(EWidget::LeaveTeam)->SetActive(teamMate->isPlayer && LeaveTheTeam::LeaveBtnShow());
}

void TeamTipComponet::RefressAddFriend() {
    if (!teamMate || teamMate->isPlayer) return;
    // The entry is shared with the container's lists, so the new flag holds there too until the
    // team is built anew.
    teamMate->isFriend = TeamMateContainer::IsYourFriend(*teamMate);
    ShowButtons();
}

void TeamTipComponet::AddFriend() {
    AddInvitation(teamMate->GetUniqueID());
    MessageBox::Tell(SessionText::FriendRequestSent);
}

void TeamTipComponet::KickOut() {
    // A true answer from the check means that no request goes out.
    if (!FriendRootPanel::MatchCheckMessageShow()) TickTeamPlayer(teamMate->GetUniqueID());
}

} // namespace varno
