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

Matches::~Matches() = default;

bool Matches::Start(Account& account, const std::vector<Account*>& team) {
    const bool inArena = account.search->fightMode == pb::TITAN_TEAM;
    // Friends are not set against each other.
    if (inArena && team.size() > 1 && terms.titanMode == pb::TITAN_SOLO) terms.titanMode = pb::TITAN_STRONGHOLD;
    const int32_t mode = inArena ? terms.titanMode : account.search->fightMode;
    const bool onRange = mode == pb::NEWBIE_GUIDE;
    if (!onRange && (terms.findsNobody || (!inArena && (mode < pb::SOLO || mode > pb::TEAM_4)))) return false;
    const int32_t pilots = mode == pb::TITAN_SOLO ? 6 : 8;
    Roster roster(account, team, mode, inArena ? pilots : onRange ? PlayersOnTheRange() : terms.players, ++lastUid);
    std::optional<Ground> ground = Ground::Read(roster.scene.mapUrl);
    if (!ground || (inArena ? ground->spawns : ground->vehicles).empty()) return false;
    running[&account] = std::make_unique<Match>(account, std::move(roster), std::move(*ground));
    (inArena ? RuleTitanMatch : onRange ? RuleTutorial : RuleBattleRoyale)(*running[&account], terms);

    pb::FightStartDTO where;
    where.set_fightuid(lastUid);
    where.mutable_fightnodeaddress()->set_ip("127.0.0.1");
    where.mutable_fightnodeaddress()->set_port(server.Port());
    account.player->redirectFightServer = where;
    account.player.Tell(account.player->redirectFightServer);
    return true;
}

void Matches::TurnTitanMode() {
    terms.titanMode = terms.titanMode == pb::TITAN_STRONGHOLD ? pb::TITAN_TEAM : terms.titanMode + 1;
}

Match* Matches::Of(Account& account) const {
    const std::unique_ptr<Match>* match = running.Find(&account);
    return match && !IsInLobby(account) ? match->get() : nullptr;
}

void Matches::Advance() {
    for (const auto& [account, match] : running) {
        match->Advance(Time::RealDelta());
        // One who never came may have missed the word where his match is.
        const float patience = Is(*account, fb::PlayerGameStatus::MATCH) ? 20 : 600;
        if (match->SecondsWithoutLink() > patience) Become(*account, fb::PlayerGameStatus::LOBBY);
        if (!IsInLobby(*account)) continue;
        match->abandoned();
        running.Remove(account);
    }
}

void LearnMatches(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    const auto inMatch = [&server](ChannelId channel, std::function<void(Match&, Account&, Payload)> answer) {
        server.On(channel, [&server, answer](Client& client, Payload payload) {
            Account& account = server.AccountOf(client);
            if (Match* match = server.matches.Of(account)) answer(*match, account, payload);
        });
    };
    inMatch(E_MATCH_CONFIRM, [](Match& match, Account& account, Payload payload) {
        pb::MatchConfirmDTO confirm;
        const bool isThisOne = ParseMessage(payload, confirm) && confirm.fightuid() == match.Uid();
        if (isThisOne && Is(account, fb::PlayerGameStatus::MATCH)) Become(account, fb::PlayerGameStatus::LOADING);
    });
    server.On(E_FETCH_FIGHT_SCENE, [&server](Client& client, Payload payload) {
        Account& account = server.AccountOf(client);
        Match* match = server.matches.Of(account);
        pb::FetchFightSceneParam asked;
        if (!ParseMessage(payload, asked)) return;
        if (!match || match->Uid() != asked.sceneuid()) return Refuse(account, &fbs::ErrorMapping::FightIsNotLasted);
        match->ShowTo(client);
    });
    inMatch(E_LOADING_END, [](Match& match, Account&, Payload) { match.EndLoading(); });
    inMatch(E_IS_GAME_STARTED, [](Match& match, Account&, Payload) { match.TellStatus(); });
    inMatch(E_CMD1, [](Match& match, Account&, Payload payload) { match.TakeUpload(payload); });
    inMatch(E_CMD2, [](Match& match, Account&, Payload payload) { match.TakeCommand(payload); });
    for (const fb::VarnoChannel leave : {E_LEAVE_FIGHT, E_BACK_TO_LOBBY}) {
        inMatch(leave, [](Match&, Account& account, Payload) { Become(account, fb::PlayerGameStatus::LOBBY); });
    }
}

} // namespace practice
