/*
 * Keeps a few accounts that no client plays and lets them act by timer. LearnMadeUpPlayers creates
 * them and listens to changes of the teams; a change that concerns one of them leads, a moment
 * later, to DoWhatIsDue, which takes one step by the state it then finds. LearnCompany starts a
 * round that repeats itself and has a free one invite a player who stays alone. LearnMadeUpPlayers
 * has to come first, since the rest takes for granted that FindPlayer knows their uids.
 */
#include "practice/lobby/MadeUpPlayers.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/lobby/Queue.h"

#include "core/time/Scheduler.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

struct MadeUp {
    int32_t uid;
    const char* name;
    int32_t gender;
    int32_t nation;
    int32_t agent;
};
constexpr MadeUp madeUpPlayers[] = {
    {901, "Ines", 1, 35002, 41002},
    {902, "Marlo", 0, 35001, 41001},
    {903, "Quill", 0, 35002, 41003},
    {904, "Sable", 1, 35001, 41004},
};

// Seconds.
constexpr float moment = 2;
constexpr float betweenLooks = 15;
// So often a player is seen alone in the lobby before somebody asks.
constexpr int32_t looksBeforeInvitation = 4;

// At most one step a call, and an open invitation goes before all else. The state is read now, not
// when the timer was set, so a team that has changed in the meantime is judged as it is.
void DoWhatIsDue(GameServer& server, Account& self) {
    Teams& teams = server.teams;
    if (const int32_t inviter = teams.InviterOf(self)) return teams.Answer(self, inviter, true);
    if (Teams::IsAlone(self) || !IsInLobby(self)) return;

    // Without this, made-up players left behind by a person would stay together and not be free to
    // invite anybody.
    if (std::ranges::all_of(teams.Members(self), [](Account* member) { return IsMadeUp(*member); })) {
        teams.Leave(self);
    } else if (Teams::Leads(self)) {
        if (Teams::AllAreReady(self)) Enqueue(server, self, pb::TEAM_4);
    } else if (!self.team->member.Get(self.player->uid)->isReady) {
        teams.SetReady(self, true);
    }
}

void LookForCompany(GameServer& server, const Shared<OrderedMap<int32_t, int32_t>>& looks) {
    for (const auto& client : server.Clients()) {
        Account& account = server.AccountOf(*client);
        if (!IsInLobby(account) || !Teams::IsAlone(account) || server.teams.InviterOf(account)) continue;
        // Equal, not at least: the number only grows, so a player is picked once at most, at the
        // fourth look. For one who is alone from the first look on, that is 45 seconds later.
        if (++(*looks)[client->userId] != looksBeforeInvitation) continue;
        // One who is still free.
        for (const MadeUp& each : madeUpPlayers) {
            Account& inviter = *server.FindPlayer(each.uid);
            if (!Teams::IsAlone(inviter)) continue;
            server.teams.Invite(inviter, client->userId);
            break;
        }
    }
    Scheduler::Schedule(betweenLooks, {&server, [&server, looks] { LookForCompany(server, looks); }});
}

} // namespace

bool IsMadeUp(Account& account) { return std::ranges::count(madeUpPlayers, account.player->uid, &MadeUp::uid) > 0; }

Account& MadeUpPlayer(GameServer& server, std::string_view name) {
    const MadeUp* found = std::ranges::find(madeUpPlayers, name, &MadeUp::name);
    if (found == std::end(madeUpPlayers)) throw GameError("no made-up player is called " + std::string(name));
    return *server.FindPlayer(found->uid);
}

void LearnMadeUpPlayers(GameServer& server) {
    for (const MadeUp& each : madeUpPlayers) {
        Account& account = server.AddAccount(each.uid);
        account.player = PlayerPM{.uid = each.uid,
                                  .nickname = each.name,
                                  .gender = each.gender,
                                  .equipAgent = each.agent,
                                  .status = static_cast<int32_t>(fb::PlayerGameStatus::LOBBY),
                                  .nation = each.nation};
        account.team->uid = -1;
    }
    server.teams.changed.Add(&server, [&server](Account* account) {
        if (!IsMadeUp(*account)) return;
        Scheduler::Schedule(moment, {&server, [&server, account] { DoWhatIsDue(server, *account); }});
    });
}

void LearnCompany(GameServer& server) { LookForCompany(server, MakeShared<OrderedMap<int32_t, int32_t>>()); }

} // namespace practice
