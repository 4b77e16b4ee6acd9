/*
 * Takes a team from the lobby into the queue, and from there into a match or back. Enqueue checks
 * the team, marks its members as waiting and sets a countdown; when that ends, StartMatch gathers
 * the parties that wait for the same mode and hands them to server.matches. The status in the
 * account says where somebody is, and the number of the search tells countdowns apart. Cancel does
 * not stop a countdown but changes the status, which the countdown looks at when it ends.
 */
#include "practice/lobby/Queue.h"

#include "practice/Lessons.h"
#include "practice/Refuse.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "practice/match/Roster.h"

#include "core/time/Scheduler.h"
#include "protocol/ParseMessage.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"
#include "varno_requests.pb.h"

#include <ranges>

namespace practice {

namespace {

// Long enough to think better of it. The tutorial waits for nobody.
int32_t SecondsInQueue(const GameServer& server, pb::FightMode mode) {
    if (mode == pb::NEWBIE_GUIDE) return 0;
    return server.matches.terms.findsNobody ? 15 : 4;
}

void Cancel(GameServer& server, Account& leader) {
    // Only the leader can call it off, and only while he waits; other requests pass without an
    // answer.
    if (!Is(leader, fb::PlayerGameStatus::MATCH) || !Teams::Leads(leader)) return;
    for (Account* member : server.teams.Members(leader)) Become(*member, fb::PlayerGameStatus::LOBBY);
}

// A person comes first. Empty when there is none among them.
Party PartyOf(GameServer& server, Account& leader) {
    Party party = server.teams.Members(leader);
    const auto person = std::ranges::find_if_not(party, [](Account* member) { return IsMadeUp(*member); });
    if (person == party.end()) return {};
    // Moves the person to the front and keeps the order of the rest: made-up A, person B, made-up
    // C become B, A, C.
    std::rotate(party.begin(), person, person + 1);
    return party;
}

// The countdown is over, and nobody has cancelled. Whoever waits for the same comes along.
void StartMatch(GameServer& server, Account& leader) {
    // The party whose countdown has ended stands first, which the failure below relies on when it
    // takes waiting.front().
    std::vector<Party> waiting{PartyOf(server, leader)};
    if (waiting.front().empty()) return Cancel(server, leader);
    for (const auto& [userId, other] : server.Accounts()) {
        const bool waits =
            Is(*other, fb::PlayerGameStatus::MATCH) && other->search->fightMode == leader.search->fightMode;
        // Members come along with their leader's party, so only leaders are looked at.
        if (other.get() == &leader || !waits || !Teams::Leads(*other) || server.matches.Of(*other)) continue;
        if (const Party party = PartyOf(server, *other); !party.empty()) waiting.push_back(party);
    }
    std::vector<Party> parties = server.matches.Start(waiting);
    const bool isFound = !parties.empty();
    // When no match comes about, only the party whose countdown ended goes back. The others keep
    // waiting for their own.
    if (!isFound) parties = {waiting.front()};
    for (Account* member : parties | std::views::join) {
        // When a match is found, people are passed over here, and only the made-up players return
        // to the lobby.
        if (isFound && !IsMadeUp(*member)) continue;
        Become(*member, fb::PlayerGameStatus::LOBBY);
        server.teams.SetReady(*member, false);
        Refuse(*member, &fbs::ErrorMapping::MatchFailed);
    }
}

} // namespace

bool Is(Account& account, fb::PlayerGameStatus status) {
    return account.player->status == static_cast<int32_t>(status);
}

void Become(Account& account, fb::PlayerGameStatus status) {
    account.player->status = static_cast<int32_t>(status);
    account.player.Tell(account.player->status);
}

bool IsInLobby(Account& account) { return Is(account, fb::PlayerGameStatus::LOBBY); }

void Enqueue(GameServer& server, Account& leader, pb::FightMode mode) {
    if (!IsInLobby(leader)) return Refuse(leader, &fbs::ErrorMapping::MatchFailed);
    const std::vector<Account*> members = server.teams.Members(leader);
    if (!std::ranges::all_of(members, [](Account* member) { return IsInLobby(*member); })) {
        return Refuse(leader, &fbs::ErrorMapping::TeammateBattle);
    }
    if (!Teams::Leads(leader) || !Teams::AllAreReady(leader) || members.size() > LargestTeamFor(mode)) {
        return Refuse(leader, &fbs::ErrorMapping::MatchFailed);
    }

    // Each search has a number of its own, by which the countdown of a cancelled one knows that it comes too late.
    static int32_t searches = 0;
    const int32_t search = ++searches;
    const int32_t seconds = SecondsInQueue(server, mode);
    for (Account* member : members) {
        server.matches.Release(*member);
        // The search is in place before the status changes, because StartMatch reads the search of
        // whoever has the status MATCH.
        member->search = MatchScenePM{.sceneUId = search, .fightMode = mode, .countdown = seconds};
        member->search.Tell(member->search->fightMode);
        Become(*member, fb::PlayerGameStatus::MATCH);
    }
    // If search 7 is cancelled and the leader then starts search 8, the countdown of 7 finds an 8
    // and does nothing. A leader whom another countdown has already brought into a match is left
    // alone too.
    Scheduler::Schedule(seconds, {&server, [&server, &leader, search] {
                                      const bool waits = Is(leader, fb::PlayerGameStatus::MATCH);
                                      const bool isThisOne = leader.search->sceneUId == search;
                                      if (waits && isThisOne && !server.matches.Of(leader)) StartMatch(server, leader);
                                  }});
}

void CloseQueue(GameServer& server) {
    server.On(fb::VarnoChannel::E_I_WANT_FIGHT, [&server](Client& client, const std::string&) {
        Refuse(server.AccountOf(client), &fbs::ErrorMapping::MatchOff);
    });
}

void LearnQueue(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_I_WANT_FIGHT, [&](Client& client, Payload payload) {
        pb::IWantFightParam param;
        if (ParseMessage(payload, param)) Enqueue(server, server.AccountOf(client), param.mode());
    });
    server.On(E_CANCEL_MATCH, [&](Client& client, Payload) { Cancel(server, server.AccountOf(client)); });
    server.On(E_GIVE_UP_CURRENT_FIGHT, [&](Client& client, Payload) {
        Account& account = server.AccountOf(client);
        // While he is in the queue this does nothing; otherwise a single member could step out of
        // a team that waits as one.
        if (!Is(account, fb::PlayerGameStatus::MATCH)) Become(account, fb::PlayerGameStatus::LOBBY);
    });
}

} // namespace practice
