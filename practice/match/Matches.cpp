/*
 * Makes matches out of waiting parties, keeps them going and drops them when they are empty. Start
 * chooses mode, people and ground, hands the match to its rules and tells the people where it is;
 * from then on Advance drives it, and the channels set up in LearnMatches pass on what clients
 * send. Leaving and staying away too long only set the account's status to LOBBY. The next Advance
 * sees that and dismisses the person, so nobody is destroyed while a message of his is being
 * answered.
 */
#include "practice/match/Matches.h"

#include "practice/Lessons.h"
#include "practice/Refuse.h"
#include "practice/lobby/Queue.h"
#include "practice/match/Match.h"
#include "practice/match/Roster.h"

#include "engine/loop/Loop.h"
#include "engine/time/Time.h"
#include "protocol/ParseMessage.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"
#include "varno_requests.pb.h"

namespace practice {

Matches::Matches(GameServer& server) : server(server) { Loop::At().network.Add(this, &Matches::Advance); }

// Defined here because the header only declares Match, and deleting one needs the whole type.
Matches::~Matches() = default;

namespace {

// Goes through the parties in their order and skips those without room, so a smaller one further
// back may still get in.
std::vector<Party> ThoseWhoFit(const std::vector<Party>& waiting, int32_t mode, int32_t players) {
    const auto seats = static_cast<size_t>(players);
    const size_t largestTeam = HasTwoSides(mode) ? seats / 2 : LargestTeamFor(static_cast<pb::FightMode>(mode));
    std::vector<Party> fitting;
    // On each side; where there are none, in all.
    size_t taken[2] = {};
    for (const Party& party : waiting) {
        // The emptier side gets the party. With 8 players, parties of 3, 2, 2 and 1 make sides of
        // 3 + 1 and 2 + 2.
        size_t& side = HasTwoSides(mode) ? *std::ranges::min_element(taken) : taken[0];
        const bool fits =
            party.size() <= largestTeam && side + party.size() <= (HasTwoSides(mode) ? largestTeam : seats);
        // The first party is taken whatever its size, since the match is for them.
        if (!fits && !fitting.empty()) continue;
        // Without sides a party uses up the seats of a full team, even if it is smaller. With 10
        // seats and teams of 4, three parties of 2 get in: the third finds 8 taken, and after it
        // 12 are.
        side += HasTwoSides(mode) ? party.size() : largestTeam;
        fitting.push_back(party);
    }
    return fitting;
}

} // namespace

// Needs at least one party with somebody in it who searches, for his mode decides for all.
std::vector<Party> Matches::Start(const std::vector<Party>& waiting) {
    const int32_t wanted = waiting.front().front()->search->fightMode;
    const bool inArena = wanted == pb::TITAN_TEAM;
    // Friends are not set against each other.
    if (inArena && waiting.front().size() > 1 && terms.titanMode == pb::TITAN_SOLO)
        terms.titanMode = pb::TITAN_STRONGHOLD;
    // In the arena the terms say which mode is played, not the search.
    const int32_t mode = inArena ? terms.titanMode : wanted;
    const bool onRange = mode == pb::NEWBIE_GUIDE;
    // The range is open even when the terms find nobody.
    if (!onRange && (terms.findsNobody || (!inArena && (mode < pb::SOLO || mode > pb::TEAM_4)))) return {};

    const int32_t pilots = mode == pb::TITAN_SOLO ? 6 : 8;
    const int32_t players = inArena ? pilots : onRange ? PlayersOnTheRange() : terms.players;
    const std::vector<Party> parties =
        onRange ? std::vector<Party>{waiting.front()} : ThoseWhoFit(waiting, mode, players);
    // Has to come before the ground, since the roster knows the map. A uid is used up even if the
    // ground then turns out to be missing.
    Roster roster(parties, mode, players, ++lastUid);
    std::optional<Ground> ground = Ground::Read(roster.scene.mapUrl);
    // An arena needs spawns, any other map vehicles. Nothing runs yet, so giving up here leaves no
    // match behind.
    if (!ground || (inArena ? ground->spawns : ground->vehicles).empty()) return {};
    Match& match = *running.emplace_back(std::make_unique<Match>(std::move(roster), std::move(*ground)));
    (inArena ? RuleTitanMatch : onRange ? RuleTutorial : RuleBattleRoyale)(match, terms);
    // They come in turn.
    if (inArena) terms.titanMode = terms.titanMode == pb::TITAN_STRONGHOLD ? pb::TITAN_TEAM : terms.titanMode + 1;

    pb::FightStartDTO where;
    where.set_fightuid(lastUid);
    where.mutable_fightnodeaddress()->set_ip("127.0.0.1");
    where.mutable_fightnodeaddress()->set_port(server.Port());
    // Kept in the player's model as well as told. The uid in it is the one that E_MATCH_CONFIRM
    // has to bring back.
    for (const auto& person : match.people) {
        auto& player = person->account.player;
        player->redirectFightServer = where;
        player.Tell(player->redirectFightServer);
    }
    return parties;
}

// Who is in the lobby counts as being in none, even before Advance has dismissed him.
Match* Matches::Of(Account& account) const {
    const auto his = std::ranges::find_if(running, [&](const auto& match) { return match->Find(account) != nullptr; });
    return his != running.end() && !IsInLobby(account) ? his->get() : nullptr;
}

// Does not wait for Advance to dismiss him. A match that this empties stays in running until
// Advance next removes it.
void Matches::Release(Account& account) {
    for (const auto& match : running) {
        if (Person* person = match->Find(account)) match->Dismiss(*person);
    }
}

void Matches::Advance() {
    for (const auto& match : running) {
        match->Advance(Time::RealDelta());
        for (const auto& person : match->people) {
            // One who never came may have missed the word where his match is.
            const float patience = Is(person->account, fb::PlayerGameStatus::MATCH) ? 20 : 600;
            // Only changes the status. Dismissing him here would take him out of the list that
            // this loop walks through.
            if (person->secondsWithoutLink > patience) Become(person->account, fb::PlayerGameStatus::LOBBY);
            // Waits until his client has spoken after loading, then cuts the link once. When he
            // loads again hasLoaded is already set, so he is not late a second time.
            if (person->isLate && person->isListening) {
                person->isLate = false;
                server.CutLink(person->link.Get());
            }
        }
        // Backwards, because Dismiss takes him out of the list: of three, 2, 1 and 0 are visited,
        // and those still to come keep their index.
        for (size_t i = match->people.size(); i-- > 0;) {
            if (IsInLobby(match->people[i]->account)) match->Dismiss(*match->people[i]);
        }
    }
    std::erase_if(running, [](const auto& match) { return match->people.empty(); });
}

void LearnMatches(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    // Messages from accounts without a match are dropped. The handler keeps its own copy of
    // answer, since it outlives this function.
    const auto inMatch = [&server](ChannelId channel, std::function<void(Match&, Person&, Payload)> answer) {
        server.On(channel, [&server, answer](Client& client, Payload payload) {
            Account& account = server.AccountOf(client);
            // Of only gives a match in which Find has found him, so the result can be used
            // unchecked.
            if (Match* match = server.matches.Of(account)) answer(*match, *match->Find(account), payload);
        });
    };
    inMatch(E_MATCH_CONFIRM, [](Match& match, Person& person, Payload payload) {
        pb::MatchConfirmDTO confirm;
        const bool isThisOne = ParseMessage(payload, confirm) && confirm.fightuid() == match.Uid();
        // A confirmation for another match, or a second one for this, changes nothing.
        if (isThisOne && Is(person.account, fb::PlayerGameStatus::MATCH)) {
            Become(person.account, fb::PlayerGameStatus::LOADING);
        }
    });
    // Not through inMatch, because a client without a match has to be refused here, not ignored.
    // It may be asking for one that is over.
    server.On(E_FETCH_FIGHT_SCENE, [&server](Client& client, Payload payload) {
        Account& account = server.AccountOf(client);
        Match* match = server.matches.Of(account);
        pb::FetchFightSceneParam asked;
        if (!ParseMessage(payload, asked)) return;
        if (!match || match->Uid() != asked.sceneuid()) return Refuse(account, &fbs::ErrorMapping::FightIsNotLasted);
        match->ShowTo(*match->Find(account), client);
    });
    inMatch(E_LOADING_END, [](Match& match, Person& person, Payload) { match.EndLoading(person); });
    inMatch(E_IS_GAME_STARTED, [](Match& match, Person& person, Payload) { match.TellStatus(person); });
    inMatch(E_CMD1, [](Match& match, Person& person, Payload payload) { match.TakeUpload(person, payload); });
    inMatch(E_CMD2, [](Match& match, Person& person, Payload payload) { match.TakeCommand(person, payload); });
    for (const fb::VarnoChannel leave : {E_LEAVE_FIGHT, E_BACK_TO_LOBBY}) {
        inMatch(leave, [](Match&, Person& person, Payload) { Become(person.account, fb::PlayerGameStatus::LOBBY); });
    }
}

} // namespace practice
