/*
 * Runs teams from invitation to parting. A handler calls into Teams, which copies the team out of
 * one member's account, changes the copy and has Publish write it back to everybody in it, so that
 * all members hold the same uid, leader and member map. An invitation passes through Invite,
 * Answer and Join, and a new team gets its number only in the last of these. The network loop
 * drives MissTheLost, which uses the same SetReady and Leave as the clients do.
 */
#include "practice/lobby/Teams.h"

#include "practice/Lessons.h"
#include "practice/Refuse.h"
#include "practice/lobby/Friends.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "practice/lobby/Queue.h"

#include "engine/loop/Loop.h"
#include "engine/time/Time.h"
#include "protocol/ParseMessage.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

// A uid of zero or less means no team, as IsAlone reads it. Real ones count up from 1, since
// lastTeamUid is raised before it is used.
constexpr int32_t noTeam = -1;

// A copy, which can gain or lose members while the accounts still hold the old team.
TeamPM TeamOf(Account& account) { return *account.team.operator->(); }

Shared<TeamMemberPM> AsMember(Account& account) {
    pb::TeamMemberDTO data;
    *data.mutable_portrait() = PortraitOf(account);
    auto& player = account.player;
    return MakeShared<TeamMemberPM>(
        TeamMemberPM{player->uid, data, false, player->equipHat, player->equipBackpack, player->equipAgent});
}

TeamPM TeamOfOne(Account& account, int32_t uid) {
    TeamPM team{.uid = uid, .leader = account.player->uid};
    team.member.Add(team.leader, AsMember(account));
    return team;
}

} // namespace

std::vector<Account*> Teams::Members(Account& account) const {
    if (IsAlone(account)) return {&account};
    std::vector<Account*> members;
    for (const auto& [uid, member] : account.team->member) members.push_back(server.FindPlayer(uid));
    return members;
}

bool Teams::IsAlone(Account& account) { return account.team->uid <= 0; }
bool Teams::Leads(Account& account) { return IsAlone(account) || account.team->leader == account.player->uid; }

// The leader is passed over, because SetReady does nothing for him and his flag would hold up the
// team for good.
bool Teams::AllAreReady(Account& account) {
    for (const auto& [uid, member] : account.team->member) {
        if (uid != account.team->leader && !member->isReady) return false;
    }
    return true;
}

void Teams::Invite(Account& inviter, int32_t invitedUid) {
    Account* invited = server.FindPlayer(invitedUid);
    if (Members(inviter).size() >= capacity) return Refuse(inviter, &fbs::ErrorMapping::TeamFull);
    // Members has the inviter in it too, so inviting himself is refused here as busy.
    if (!invited || !IsInLobby(*invited) || std::ranges::count(Members(inviter), invited) > 0) {
        return Refuse(inviter, &fbs::ErrorMapping::TargetBusy);
    }
    // His client keeps only the newest.
    Account* before = server.FindPlayer(InviterOf(*invited));
    // The earlier inviter would otherwise wait in vain, as Answer accepts only the uid stored
    // next. If the same one asks again, he is told nothing.
    if (before && before != &inviter) Reply(*before, *invited, false);
    inviters[invitedUid] = inviter.player->uid;

    pb::TeamInvitationDTO invitation;
    // Zero or less while the inviter is alone: his team is made in Join, once somebody accepts.
    invitation.set_teamuid(inviter.team->uid);
    invitation.set_whoinviteyou(inviter.player->uid);
    *invitation.mutable_portrait() = PortraitOf(inviter);
    invited->team.Tell(&TeamPM::teamInvitationTrigger, true, invitation);
    changed(invited);
}

int32_t Teams::InviterOf(Account& account) const {
    const int32_t* inviter = inviters.Find(account.player->uid);
    return inviter ? *inviter : 0;
}

void Teams::Answer(Account& invited, int32_t inviterUid, bool join) {
    Account* inviter = server.FindPlayer(inviterUid);
    // An answer to an invitation that has been replaced or already answered is dropped.
    if (!inviter || InviterOf(invited) != inviterUid) return;
    inviters.Remove(invited.player->uid);

    // Much may have happened since the invitation.
    const bool full = Members(*inviter).size() >= capacity;
    const bool busy = !IsInLobby(*inviter) || !IsInLobby(invited);
    // A yes that cannot be kept becomes a no, so that the inviter hears how it really ended.
    if (join && (full || busy)) {
        Refuse(invited, full ? &fbs::ErrorMapping::TeamFull : &fbs::ErrorMapping::TargetBusy);
        join = false;
    }
    Reply(*inviter, invited, join);
    if (join) Join(invited, *inviter);
}

void Teams::Reply(Account& inviter, Account& invited, bool join) {
    pb::TeamInvitationResultDTO result;
    result.set_answer(join);
    result.set_whoyouwanttoinvite(invited.player->uid);
    inviter.team.Tell(&TeamPM::teamInvitationResultTrigger, true, result);
}

void Teams::Join(Account& newcomer, Account& inviter) {
    // Leaving comes before the inviter's team is read, because the two may share one by now. If it
    // had only them, it dissolves here, and the inviter starts a new one below.
    Leave(newcomer);
    TeamPM team = IsAlone(inviter) ? TeamOfOne(inviter, ++lastTeamUid) : TeamOf(inviter);
    team.member.Add(newcomer.player->uid, AsMember(newcomer));
    Publish(team);
}

void Teams::SetReady(Account& member, bool ready) {
    if (Leads(member)) return;
    const TeamPM team = TeamOf(member);
    team.member.Get(member.player->uid)->isReady = ready;
    Publish(team);
}

// When one of two leaves, the other is published as a team of one, without a team uid. When one of
// three leaves, the two that remain keep their uid.
void Teams::Leave(Account& member) {
    if (IsAlone(member) || !IsInLobby(member)) return;
    TeamPM rest = TeamOf(member);
    rest.member.Remove(member.player->uid);
    const auto& [firstUid, first] = *rest.member.begin();
    // Asked before the first Publish, which makes the member his own leader: after that, Leads
    // would be true for anybody. The first of the rest takes over, and his flag is cleared because
    // SetReady ignores leaders.
    if (Leads(member)) {
        rest.leader = firstUid;
        first->isReady = false;
    }
    Publish(TeamOfOne(member, noTeam));
    Publish(rest.member.Count() > 1 ? rest : TeamOfOne(*server.FindPlayer(firstUid), noTeam));
}

void Teams::SendAway(Account& leader, int32_t memberUid) {
    if (!Leads(leader) || !leader.team->member.Get(memberUid)) return;
    Account& member = *server.FindPlayer(memberUid);
    // Outside the lobby Leave would do nothing, so the leader is told why.
    IsInLobby(member) ? Leave(member) : Refuse(leader, &fbs::ErrorMapping::TeammateBattle);
}

void Teams::MissTheLost(float seconds) {
    // A link that drops for a moment changes nothing.
    constexpr float moment = 5, patience = 60;
    for (const auto& [uid, account] : server.Accounts()) {
        if (IsAlone(*account) || IsMadeUp(*account)) continue;
        float& away = secondsAway[uid];
        // Being connected once sets this back to zero, so only an unbroken absence adds up.
        away = server.IsConnected(uid) ? 0 : away + seconds;
        if (away > patience) {
            // Has no effect while he is outside the lobby, and is then tried again on each later
            // call.
            Leave(*account);
        } else if (away > moment && account->team->member.Get(uid)->isReady) {
            SetReady(*account, false);
        }
    }
}

// Must not be given an account's own model, whose map would be replaced while it is walked.
// Listeners to changed run between members, when the later ones still hold the old team.
void Teams::Publish(const TeamPM& team) {
    for (const auto& [uid, member] : team.member) {
        Account& account = *server.FindPlayer(uid);
        account.team->uid = team.uid;
        account.team->leader = team.leader;
        account.team->member = team.member;
        account.team.Tell();
        changed(&account);
    }
}

void LearnTeams(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    // The handlers capture this by reference, which binds the Teams inside server, so they need
    // server to outlive them.
    Teams& teams = server.teams;
    Loop::At().network.Add(&server, [&teams] { teams.MissTheLost(Time::RealDelta()); });
    server.On(E_TEAM_INVITATION, [&](Client& client, Payload payload) {
        pb::TeamInvitationParam param;
        if (ParseMessage(payload, param)) teams.Invite(server.AccountOf(client), param.whoyouwanttoinvite());
    });
    server.On(E_TEAM_INVITATION_RESULT, [&](Client& client, Payload payload) {
        pb::TeamInvitationResultParam param;
        if (ParseMessage(payload, param)) teams.Answer(server.AccountOf(client), param.whoinviteyou(), param.answer());
    });
    server.On(E_TICK_TEAM_PLAYER, [&](Client& client, Payload payload) {
        pb::TickTeamMemberParam param;
        if (ParseMessage(payload, param)) teams.SendAway(server.AccountOf(client), param.whototick());
    });
    server.On(E_LEAVE_TEAM, [&](Client& client, Payload) { teams.Leave(server.AccountOf(client)); });
    server.On(E_TEAM_READY, [&](Client& client, Payload) { teams.SetReady(server.AccountOf(client), true); });
    server.On(E_TEAM_READY_CANCEL, [&](Client& client, Payload) { teams.SetReady(server.AccountOf(client), false); });
    server.On(E_FETCH_TEAM_STATUS, [&](Client& client, Payload) { server.AccountOf(client).team.ShowTo(client); });
}

} // namespace practice
