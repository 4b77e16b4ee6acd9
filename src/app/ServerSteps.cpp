/*
 * Teaches scripts the steps and facts that concern the practice server: logins, queues, teams, the
 * lobby, money and the link. AddServerSteps registers them all once, before the script runs; each
 * is a small function that reads its remaining words and then acts directly on the server's own
 * records. Most find their player through ScriptsPlayer or PlayerCalled. While the server runs in
 * this program, a check for changes that were never told also goes along with the network.
 */
#include "app/ServerSteps.h"

#include "app/MatchSteps.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "economy/showroom/TFLobby3DBackground.h"
#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/play/Script.h"
#include "engine/time/Time.h"
#include "game/states/GameManager.h"
#include "practice/Account.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/lobby/Chat.h"
#include "practice/lobby/Levels.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "practice/lobby/Marquee.h"
#include "practice/lobby/Queue.h"
#include "practice/match/Match.h"
#include "proxymodel/ProxyModelManager.h"

#include "proxy_model.pb.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {

namespace {

// Asked for anew by each step, since Practice::Server throws when no server runs here. So a script
// that joined another program's server can still have these steps added, and fails only when it
// plays one.
practice::Gate& ServersGate() { return Practice::Server().gate; }

void AddLoginSteps() {
    using engine::Script, engine::Words;
    using ServiceList = practice::Gate::ServiceList;
    const std::pair<const char*, pb::LobbyStatus> refusals[] = {
        {"let the server refuse logins", pb::LOBBY_BUSY},
        {"let the server refuse logins from this region", pb::LOBBY_IP_UNSUPPORTED},
        {"let the server refuse logins for maintenance", pb::LOBBY_MAINTANCE},
        {"let the server accept logins", pb::SUCCESS},
    };
    // The status is captured by value, because the table is gone by the time a script plays the
    // step.
    for (const auto& [phrase, status] : refusals) {
        Script::AddStep(phrase, [status](Words&) { ServersGate().refusal = status; });
    }
    // Nothing is left of the last run but what is stored.
    Script::AddStep("let the game start anew",
                    [](Words&) { GameManager::instance().ChangeState(EStateType::LoginState); });
    Script::AddStep("let the game be too old", [](Words&) { ServersGate().lowestVersion = {127, 0, 0}; });
    // This and the following settings of the gate stay as they are set; none of the steps here
    // takes them back.
    Script::AddStep("let the server be in Europe", [](Words&) { ServersGate().european = true; });
    Script::AddStep("let signing in be due", [](Words&) { ServersGate().signInIsDue = true; });
    Script::AddStep("let new players be beginners", [](Words&) { ServersGate().beginners = true; });
    Script::AddStep("let new players have a career", [](Words&) { ServersGate().veterans = true; });
    Script::AddStep("let the service list be dead", [](Words&) { ServersGate().serviceList = ServiceList::Dead; });
    Script::AddStep("let the service list be garbled",
                    [](Words&) { ServersGate().serviceList = ServiceList::Garbled; });
}

// Others may have come to this server too.
practice::Account& ScriptsPlayer() {
    // Looks in three places, from the surest to the vaguest: the account with the uid that the
    // game itself knows, then that of the last client in the list, and at last any account that is
    // not made up. The first look fails as long as the game has not learnt its uid from this
    // server.
    practice::GameServer& server = Practice::Server();
    if (practice::Account* own = server.FindPlayer(Models().PlayerPM()->uid)) return *own;
    if (!server.Clients().empty()) return server.AccountOf(*server.Clients().back());
    // His link is away.
    for (const auto& [userId, account] : server.Accounts()) {
        if (!practice::IsMadeUp(*account)) return *account;
    }
    throw GameError("there is no player yet");
}

// All who are connected.
std::vector<practice::Account*> People() {
    // An account with two links is listed once, and one that has no character yet is left out. The
    // list is a fresh one, so callers may change teams and queues while going through it.
    std::vector<practice::Account*> people;
    for (const auto& client : Practice::Server().Clients()) {
        practice::Account& account = Practice::Server().AccountOf(*client);
        const bool isKnown = std::ranges::find(people, &account) != people.end();
        if (account.HasCharacter() && !isKnown) people.push_back(&account);
    }
    return people;
}

practice::Account& PlayerCalled(std::string_view name) {
    // Searches all accounts, connected or not, and takes the first with exactly this name.
    for (const auto& [userId, account] : Practice::Server().Accounts()) {
        if (account->player->nickname == name) return *account;
    }
    throw GameError("no player is called " + std::string(name));
}

// As a team's leader would, whatever the player is looking at.
void SendIntoMatch(practice::Account& player, pb::FightMode mode, bool withTeam) {
    practice::GameServer& server = Practice::Server();
    // Comes before the queueing, so that a player sent without his team is no longer in one when
    // Enqueue sees him.
    if (!withTeam) server.teams.Leave(player);
    if (!IsInLobby(player)) Become(player, fb::PlayerGameStatus::LOBBY);
    // Modes from TITAN_TEAM upwards are all queued as TITAN_TEAM. std::exchange puts that into
    // mode and hands back the mode asked for, which goes to the terms. These belong to the whole
    // server, so the last such request decides for everybody.
    if (mode >= pb::TITAN_TEAM) server.matches.terms.titanMode = std::exchange(mode, pb::TITAN_TEAM);
    Enqueue(server, player, mode);
}

void AddQueueSteps() {
    using engine::Script, engine::Words;
    const std::pair<std::string, pb::FightMode> modes[] = {
        {"solo", pb::SOLO},
        {"duo", pb::TEAM_2},
        {"squad", pb::TEAM_4},
        {"titan solo", pb::TITAN_SOLO},
        {"titan teams", pb::TITAN_TEAM},
        {"strongholds", pb::TITAN_STRONGHOLD},
        {"training", pb::NEWBIE_GUIDE},
    };
    for (const auto& [name, mode] : modes) {
        Script::AddStep("queue the player for " + name,
                        [mode](Words&) { SendIntoMatch(ScriptsPlayer(), mode, false); });
        Script::AddStep("queue the team for " + name, [mode](Words&) { SendIntoMatch(ScriptsPlayer(), mode, true); });
        // Sends each person without a team, so any teams there were are broken up.
        Script::AddStep("queue everybody for " + name, [mode](Words&) {
            for (practice::Account* person : People()) SendIntoMatch(*person, mode, false);
        });
    }
    Script::AddStep("let the queue close", [](Words&) { CloseQueue(Practice::Server()); });
    Script::AddStep("let the queue open", [](Words&) { LearnQueue(Practice::Server()); });
}

void LetJoinTeam(practice::Account& friendOfHis) {
    practice::Teams& teams = Practice::Server().teams;
    // The invitation has to be there before it can be answered, and the answer before he can be
    // ready in the team.
    teams.Invite(ScriptsPlayer(), friendOfHis.player->uid);
    // Somebody at another program need not touch anything.
    if (IsMadeUp(friendOfHis)) return;
    teams.Answer(friendOfHis, ScriptsPlayer().player->uid, true);
    teams.SetReady(friendOfHis, true);
}

void AddTeamSteps() {
    using engine::Script, engine::Words;
    // Being static, it can be used by the steps below without a capture and still exists when they
    // are played. It answers a reference, so that the teams work on the server's account and not
    // on a copy.
    static const auto named = [](Words& words) -> auto& { return PlayerCalled(words.Name()); };
    Script::AddStep("let an invitation come from",
                    [](Words& words) { Practice::Server().teams.Invite(named(words), ScriptsPlayer().player->uid); });
    Script::AddStep("let the team be joined by", [](Words& words) { LetJoinTeam(named(words)); });
    Script::AddStep("let the team be joined by everybody", [](Words&) {
        // Leaves any earlier team first, so that the others are invited to a new one. He is among
        // People himself and has to be passed over.
        Practice::Server().teams.Leave(ScriptsPlayer());
        for (practice::Account* person : People()) {
            if (person != &ScriptsPlayer()) LetJoinTeam(*person);
        }
    });
    Script::AddFact("in the lobby is everybody", [](Words&) {
        // Also true when nobody is connected, as all_of is for an empty list.
        const auto isThere = [](practice::Account* person) { return IsInLobby(*person); };
        return Script::Finding(std::ranges::all_of(People(), isThere), "somebody is in a match");
    });
    // At programs of their own.
    Script::AddFact("the other players are",
                    [](Words& words) { return Compare(static_cast<int32_t>(People().size()) - 1, words); });
    Script::AddFact("in the lobby is", [](Words& words) {
        const std::string name = words.Name();
        // Goes through the clients and not the accounts: a player whose link is cut counts as not
        // there, even if the server still knows him. The two answers tell a script which of both
        // went wrong.
        for (const auto& client : Practice::Server().Clients()) {
            practice::Account& account = Practice::Server().AccountOf(*client);
            if (account.player->nickname == name) return Script::Finding(IsInLobby(account), "he is in a match");
        }
        return Script::Finding(false, "he is not there");
    });
    Script::AddStep("let a line come from", [](Words& words) {
        // Name, addressee and text are taken in statements of their own, because each takes its
        // words from the same line and C++ leaves the order of a call's arguments open. Without
        // "to the team" the line goes out as one from a friend.
        practice::Account& writer = practice::MadeUpPlayer(Practice::Server(), words.Name());
        const pb::ChatType type = words.Take("to the team") ? pb::TEAM : pb::FRIEND;
        practice::Say(Practice::Server(), writer, type, words.Text(), ScriptsPlayer().player->uid);
    });
    Script::AddStep("let the team be left by", [](Words& words) { Practice::Server().teams.Leave(named(words)); });
}

bool IsShownBelow(const GameObject& object, std::string_view name) {
    // An inactive object hides all below it, so the search does not go down there. Otherwise the
    // object itself counts as well as its children, and the beginning of a name is enough: "Fox"
    // also finds "Fox_2".
    if (!object.Active()) return false;
    return object.Name().starts_with(name) ||
           std::ranges::any_of(object.Children(), [name](GameObject* child) { return IsShownBelow(*child, name); });
}

void AddLobbySteps() {
    using engine::Script, engine::Words;
    Script::AddStep("announce", [](Words& words) { practice::Announce(Practice::Server(), words.Text()); });
    Script::AddFact("the hangar shows", [](Words& words) {
        const std::string model = words.Name();
        const Ref<TFLobby3DBackground> hangar = Objects::Find<TFLobby3DBackground>();
        // The fact is false, and not an error, in a scene without a hangar. Either root will do,
        // so a script need not say whether it means a titan or a pilot.
        return hangar && (IsShownBelow(*hangar->mTitanRoot, model) || IsShownBelow(*hangar->mPilotRoot, model));
    });
    Script::AddStep("give pieces of", [](Words& words) {
        // The first number says which pieces, the second how many. They are added to those he has,
        // and Tell follows the change so that it does not go unnoticed.
        const auto rid = ToInteger<int32_t>(words.Number());
        ScriptsPlayer().pilot->chips[rid] += ToInteger<int32_t>(words.Number());
        ScriptsPlayer().pilot.Tell();
    });
    Script::AddFact("the preview shows", [](Words& words) {
        const std::string model = words.Name();
        const Ref<ShopDisplayCamera> preview = Objects::Find<ShopDisplayCamera>();
        return preview && IsShownBelow(preview->Object(), model);
    });
    Script::AddStep("give experience", [](Words& words) {
        // The limit of a million comes before the cast, since turning a double that is too large
        // into an int32_t is undefined.
        practice::GainExperience(ScriptsPlayer(), static_cast<int32_t>(std::min(words.Number(), 1e6)));
    });
}

// What a rule changes without its News would be missed by nobody: the facts of scripts read the server's own records.
void FindForgottenNews() {
    // Gathers what is still waiting to be told, from the match and from the player's part in it,
    // for each account that is in a match. Rules that gave their news leave nothing here. Each
    // field found is reported as a fault, and a fault still there at the end makes Program's
    // RunGame answer 1 for a script.
    common_pb::PMUpdatesDTO untold;
    for (const auto& [userId, account] : Practice::Server().Accounts()) {
        practice::Match* match = Practice::Server().matches.Of(*account);
        if (!match) continue;
        match->fight.Gather(untold, {});
        account->fightPlayer.Gather(untold, {});
    }
    for (const common_pb::PMUpdatePackDTO& pack : untold.updates()) {
        for (const auto& change : pack.updates()) {
            engine::Faults::Report("a rule has changed the field {} of a match without any news", change.fieldindex());
        }
    }
}

} // namespace

void AddServerSteps() {
    using engine::Script, engine::Words;
    // A game that joined another server has none here to check, and Practice::Server would throw.
    if (Practice::Runs()) {
        // The function keeps its own time in next, which begins at 0 so that the first call checks
        // at once. After that it checks once a second at most, however many frames are played.
        Loop::At().network.Add(&Practice::Server(), [next = 0.0]() mutable {
            if (Time::RealNow() < next) return;
            next = Time::RealNow() + 1;
            FindForgottenNews();
        });
    }
    AddLoginSteps();
    AddQueueSteps();
    AddTeamSteps();
    AddLobbySteps();
    AddMatchSteps();
    // Pairs each phrase with a pointer to the member of PlayerPM that it sets, so one step serves
    // both purses. The first entry names std::pair to give the list its type, which lets the
    // second do with plain braces.
    for (const auto& [phrase, purse] :
         {std::pair{"let the gold be", &PlayerPM::cash1}, {"let the silver be", &PlayerPM::cash2}}) {
        Script::AddStep(phrase, [purse](Words& words) {
            const auto amount = ToInteger<int32_t>(words.Number());
            // Sets the amount instead of adding to it, and does so for every account on the
            // server, not for the script's player alone.
            for (const auto& [userId, account] : Practice::Server().Accounts()) {
                (*account->player).*purse = amount;
                account->player.Tell();
            }
        });
    }
    Script::AddStep("let the server be in earnest", [](Words&) { Practice::KeepCompany(); });
    Script::AddStep("cut the link", [](Words&) { Practice::Server().CutLinks(); });
    Script::AddStep("let the link fall silent", [](Words&) { Practice::Server().FallSilent(); });
    Script::AddStep("let messages take", [](Words& words) {
        practice::Terms& terms = Practice::Server().matches.terms;
        terms.delay = static_cast<float>(words.Number());
        // With "let messages take 0.2 and up to 0.1 more", delay becomes 0.2 and unevenness 0.1.
        // Without the second part unevenness goes back to 0, so an earlier step does not linger.
        // The last word is only taken off the line.
        terms.unevenness = words.Take("and up to") ? static_cast<float>(words.Number()) : 0;
        words.Take("more");
    });
    Script::AddStep("let the server stay away", [](Words&) { Practice::Server().SetAway(true); });
    Script::AddStep("let the server come back", [](Words&) { Practice::Server().SetAway(false); });
    // Adds 86400 seconds to the calendar. Time::RealNow does not move with it, so the check for
    // forgotten news keeps its pace.
    Script::AddStep("let a day pass", [](Words&) { Rehearsal::Skip(24); });
    Script::AddStep("let hours pass", [](Words& words) { Rehearsal::Skip(words.Number()); });
}

} // namespace varno
