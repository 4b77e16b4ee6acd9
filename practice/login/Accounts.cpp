/*
 * Takes a client from login into the lobby. Welcome is the way in: it either asks for a character
 * or shows the account's models, and CreateCharacter ends by calling it again, now with a
 * character to show. Nation and consent are changed on their own afterwards. Checks come before
 * changes, so a refused request leaves the account as it was and the client can try again.
 */
#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/Refuse.h"
#include "practice/lobby/LevelUps.h"
#include "practice/lobby/Loadout.h"
#include "practice/lobby/Tasks.h"
#include "practice/samples/Samples.h"

#include "core/text/TextUnits.h"
#include "data/StaticDataManager.h"
#include "protocol/ParseMessage.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

// In UTF-16 units. The client lets nobody type more.
constexpr int32_t longestName = 15;

// With changes to an empty model: a whole one would open the lobby.
void AskForCharacter(Client& client) {
    // A throwaway model: the account's own player stays untouched until CreateCharacter fills it.
    Model<PlayerPM> nobody;
    nobody.TellFromNowOn(client);
    nobody->uid = client.userId;
    nobody->createCharacterTrigger = true;
    nobody.Tell(nobody->createCharacterTrigger);
}

void Welcome(Client& client, Account& account) {
    // Stands before the early return, so that it also reaches a client who has no character yet.
    account.result.TellFromNowOn(client);
    if (!account.HasCharacter()) return AskForCharacter(client);
    account.announcements.TellFromNowOn(client);
    CountLevelUpDown(account);
    // Has to run before the models are shown, or a client who comes back after midnight would
    // start with the day before.
    TurnDay(account);
    // The player comes last: that ends the login, and the lobby reads all the others.
    for (ModelBase* model : std::initializer_list<ModelBase*>{
             &account.pilot, &account.levelUpStation, &account.team, &account.search, &account.chat, &account.shop,
             &account.titanShops, &account.chests, &account.adverts, &account.leaderboards, &account.mail,
             &account.friends, &account.player}) {
        model->ShowTo(client);
    }
}

bool IsNameTaken(const GameServer& server, const std::string& name) {
    for (const auto& [userId, account] : server.Accounts()) {
        // The comparison is exact, so Ann and ann are two different names.
        if (account->player->nickname == name) return true;
    }
    return false;
}

bool IsNation(int32_t rid) { return static_cast<bool>(StaticDataManager::instance().GetCountry(rid)); }

void CreateCharacter(GameServer& server, Client& client, const std::string& payload) {
    Account& account = server.AccountOf(client);
    pb::CreateCharacterParam param;
    if (account.HasCharacter() || !ParseMessage(payload, param)) return;
    // Trimmed before it is cut, so that spaces in front use up none of the 15 units. Both checks
    // below see the cut name: two longer names that share their first 15 units count as the same.
    const std::string name = CutText(TrimText(param.nickname()), longestName);
    if (name.empty()) return Refuse(account, &fbs::ErrorMapping::NoName);
    if (IsNameTaken(server, name)) return Refuse(account, &fbs::ErrorMapping::NameRepetition);

    // Nothing is refused from here on. The player has to be added first, since the lines below
    // overwrite single values of his.
    AddPlayer(account, client.userId);
    account.player->nickname = name;
    account.player->gender = param.gender();
    account.player->equipAgent = FirstAgent(account);
    // An unknown nation does not stop the creation: he keeps the one he has. ChangeNation, where
    // nothing else is asked for, refuses it instead.
    if (IsNation(param.nation())) account.player->nation = param.nation();
    account.player->confirmGDRP = false;
    if (server.gate.signInIsDue) account.player->signRewardFreshTime = account.player->signRewardRecord = 0;
    if (server.gate.beginners) {
        account.player->level = account.player->exp = 0;
        // His first levels bring him some, and the client puts on the first.
        account.player->skills = {};
        account.player->equipSkill = 0;
        account.player->dialog1Toggle = true;
    }
    if (server.gate.veterans) AddCareer(account);
    BeginChallenge(account);
    AddLobby(account);
    // The second time round he has a character, so this goes past the question and on to the
    // lobby.
    Welcome(client, account);
}

void ChangeNation(Account& account, const std::string& payload) {
    pb::ChangeNationParam param;
    if (!ParseMessage(payload, param)) return;
    if (!IsNation(param.nation())) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    account.player->nation = param.nation();
    account.player.Tell();
}

// Told even when the value stays the same, as when a new player rejects: confirmGDRP is false from
// his creation.
void SetConsent(Account& account, bool given) {
    account.player->confirmGDRP = given;
    account.player.Tell(account.player->confirmGDRP);
}

} // namespace

void LearnAccounts(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_LOBBY_LOGIN, [&](Client& client, Payload) { Welcome(client, server.AccountOf(client)); });
    server.On(E_CREATE_CHARACTER, [&](Client& client, Payload payload) { CreateCharacter(server, client, payload); });
    server.On(E_CHANGE_NATION,
              [&](Client& client, Payload payload) { ChangeNation(server.AccountOf(client), payload); });
    server.On(E_CONFIRM_GDRP, [&](Client& client, Payload) { SetConsent(server.AccountOf(client), true); });
    server.On(E_REJECT_GDRP, [&](Client& client, Payload) { SetConsent(server.AccountOf(client), false); });
}

} // namespace practice
