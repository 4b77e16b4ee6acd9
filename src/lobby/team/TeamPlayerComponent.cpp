/*
 * Draws the team as four heads and tells the lobby what follows from it. SetUIObject starts the
 * container, whose TeamMateChange leads to Refress; that reads the lists afresh, gives each head a
 * member or null, and sends out events for the team bar and the start of a match. RemoveListener
 * gives back the use that SetUIObject took, so the two calls must stay paired.
 */
#include "lobby/team/TeamPlayerComponent.h"

#include "lobby/LobbyEvents.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/team/LeaveTheTeam.h"
#include "lobby/team/TeamMateContainer.h"
#include "lobby/team/TeamPlayerHeadComponent.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(TeamPlayerComponent, UIComponent) {}

namespace {

// The leader, the player, the rest.
TeamMateContainer::Players InOrderOfHeads(const TeamMateContainer& team) {
    // When the player leads, the first step finds nobody and he comes first himself. Nobody
    // appears twice, as the others exclude both him and the leader.
    TeamMateContainer::Players members;
    if (const Shared<TeamPlayer> leader = team.GetTeamLeaderWithNotPlayer()) members.push_back(leader);
    members.push_back(team.GetPlayer());
    members.insert(members.end(), team.GetOtherTeamMates().begin(), team.GetOtherTeamMates().end());
    return members;
}

void ShowTeamBar(bool show) {
    EventManager::instance().BroadCast(show ? EventID::OpenLeaveTeamPane : EventID::CloseLeaveTeamPane);
}

} // namespace

void TeamPlayerComponent::SetUIObject() {
    TeamMateContainer::GetInstance().InitContainer();
    for (int32_t i = 0; auto& head : heads) head = AddWidget<TeamPlayerHeadComponent>(Slot(EWidget::TeamMateOne, i++));
    OnClick(EWidget::AddPlayer, &FriendRootPanel::FriendClick);
    teamBar = OpenScreen<LeaveTheTeam>();
}

void TeamPlayerComponent::RegisterListener() {
    Listen(EventID::TeamMateChange, &TeamPlayerComponent::Refress);
    Follow(ProxyModelIndex::PlayerPM_status, &TeamPlayerComponent::OnStatusUpdate);
}

void TeamPlayerComponent::RemoveListener() { TeamMateContainer::GetInstance().ClearMQWhileClose(); }

void TeamPlayerComponent::SetActive(bool isActive) {
    SetActiveSafely(teamBar, isActive);
    UIComponent::SetActive(isActive);
    // Comes last, because Refress hides the object again when the player is alone.
    if (isActive) Refress();
}

void TeamPlayerComponent::Refress() {
    const TeamMateContainer& team = TeamMateContainer::GetInstance();
    Object().SetActive(!team.IsSoloTeam());
    const auto members = team.IsSoloTeam() ? TeamMateContainer::Players() : InOrderOfHeads(team);
    // With two members, heads 0 and 1 get them and heads 2 and 3 get null.
    for (size_t i = 0; i < heads.size(); ++i) heads[i]->Refress(i < members.size() ? members[i] : nullptr);
    Widget(EWidget::AddPlayer)->SetActive(members.size() < heads.size());
    ShowTeamBar(LeaveTheTeam::LeaveBtnShow());
    EventManager::instance().BroadCast(EventID::CanStartMatch);
}

// The heads need nothing here, since their tips follow the status themselves.
void TeamPlayerComponent::OnStatusUpdate() { ShowTeamBar(LeaveTheTeam::LeaveBtnShow()); }

} // namespace varno
