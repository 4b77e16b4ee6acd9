/*
 * Turns the models of the player and the team into one list of entries and broadcasts it. The
 * models listened to lead to SetTeamMate, which drops the old entries and fills three lists that
 * share the new ones: all members, all but the player, and all but the player and the leader.
 * Whoever keeps an entry past a TeamMateChange therefore holds an outdated one. The listening is
 * counted, so that several users can share it.
 */
#include "lobby/team/TeamMateContainer.h"

#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"
#include "lobby/LobbyEvents.h"
#include "lobby/friends/FriendContainer.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/TeamPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// The player's own model and a member's record call these things alike.
Shared<TeamPlayer> Dressed(const auto& record, const TeamPM& team) {
    const auto entry = MakeShared<TeamPlayer>();
    entry->SetUniqueID(record.uid);
    entry->teamID = team.uid;
    entry->hatRid = record.equipHat;
    entry->bagRid = record.equipBackpack;
    entry->heroId = record.equipAgent;
    entry->heroGender = TeamMateContainer::GetAgentGender(record.equipAgent);
    return entry;
}

Shared<TeamPlayer> HostEntry(const PlayerPM& player, const TeamPM& team) {
    const Shared<TeamPlayer> host = Dressed(player, team);
    host->SetNation(player.nation);
    host->gender = player.gender;
    host->name = player.nickname;
    host->isPlayer = host->isFriend = true;
    // With one member in the model the flag stays false even if the leader's uid is the player's;
    // with two it becomes true.
    host->isLeader = team.leader == player.uid && team.member.Count() > 1 && team.uid != TeamPlayer::noTeam;
    return host;
}

Shared<TeamPlayer> MateEntry(const TeamMemberPM& member, const TeamPM& team) {
    const Shared<TeamPlayer> mate = Dressed(member, team);
    mate->SetPortrait(member.data->portrait());
    // The lookup goes by the unique id, so it has to come after Dressed, which sets it.
    mate->isFriend = TeamMateContainer::IsYourFriend(*mate);
    mate->isLeader = team.leader == member.uid;
    mate->isReady = member.isReady;
    return mate;
}

} // namespace

void TeamMateContainer::InitContainer() {
    // Only the first user subscribes, or each change would rebuild the team once per user. Two
    // users take the count from 0 to 2, and the listening ends when it is back at 0.
    if (users++ == 0) {
        using enum ProxyModelIndex::Id;
        for (const auto id : {TeamPM, TeamPM_leader, TeamPM_member, TeamPM_member_isReady, TeamPM_uid,
                              TeamPM_member_equipHat, TeamPM_member_equipBackpack, TeamPM_member_equipAgent, PlayerPM,
                              PlayerPM_equipHat, PlayerPM_equipBackpack, PlayerPM_equipAgent}) {
            subscriptions.Listen(id, this, &TeamMateContainer::SetTeamMate);
        }
    }
    // Runs for later users too, so that they need not wait for the next change.
    SetTeamMate();
}

void TeamMateContainer::ClearMQWhileClose() {
    // A surplus call must not take the count to -1, because the next InitContainer would then not
    // find 0 and would not subscribe.
    if (users > 0 && --users == 0) subscriptions.Clear();
}

void TeamMateContainer::ClearConitainer() {
    subscriptions.Clear();
    TemplateForContainer::ClearConitainer();
}

void TeamMateContainer::SetTeamMate() {
    const int32_t countBefore = GetAllElementCount();
    if (!elementList) elementList = MakeShared<Players>();
    ClearAllElement();
    teamMates.clear();
    otherMates.clear();

    const TeamPM& team = *Models().TeamPM();
    const Shared<TeamPlayer> host = HostEntry(*Models().PlayerPM(), team);
    AddElement(host);
    for (const auto& [uid, member] : team.member) {
        // Without a team the members in the model are passed over, and the list holds the host
        // alone.
        if (team.uid == TeamPlayer::noTeam) break;
        if (member->uid == host->GetUniqueID()) {
            // The host is in the list already; his record as a member only adds whether he is
            // ready.
            host->isReady = member->isReady;
            continue;
        }
        const Shared<TeamPlayer> mate = MateEntry(*member, team);
        AddElement(mate);
        teamMates.push_back(mate);
        if (!mate->isLeader) otherMates.push_back(mate);
    }

    // Lists of friends mark those who are in the team.
    if (GetAllElementCount() != countBefore) FriendContainer::GetInstance().TellFriends();
    EventManager::instance().BroadCast(EventID::TeamMateChange, elementList);
}

bool TeamMateContainer::IsAllTeamMateReady() const {
    // The player is one of the elements, so he has to be ready too unless he leads. Without a list
    // the answer is true.
    return !elementList ||
           std::ranges::all_of(*elementList, [](const auto& each) { return each->isLeader || each->isReady; });
}

Shared<TeamPlayer> TeamMateContainer::GetTeamLeaderWithNotPlayer() const {
    const auto leader = std::ranges::find_if(teamMates, [](const auto& each) { return each->isLeader; });
    return leader != teamMates.end() ? *leader : nullptr;
}

bool TeamMateContainer::IsYourFriend(const TeamPlayer& teamMate) {
    return FriendContainer::GetInstance().HasSameRidInContainer(teamMate.GetUniqueID());
}

bool TeamMateContainer::GetAgentGender(int32_t rid) {
    return StaticDataManager::instance().getAgent(rid)->Gender() == 0;
}

void TeamMateContainer::SetInvateMate(Shared<TeamPlayer> mate) {
    // Stored before the broadcasts, so that a listener that asks for the invitation gets the new
    // one.
    invitate = std::move(mate);
    EventManager::instance().BroadCast(EventID::EVT_RECEIVE_FRIEND_TEAMING_INVITATION);
    EventManager::instance().BroadCast(EventID::GetTeamInvitate);
}

} // namespace varno
