#pragma once

// The matches that run. Each person has one of his own, in which the server plays his team mates. It lasts until he is
// back in the lobby, however he gets there.

#include "practice/match/Rules.h"

#include "core/Engine.h"

#include <memory>
#include <vector>

namespace practice {

class Client;
class GameServer;
class Match;
struct Account;

class Matches final : public varno::Trackable {
public:
    explicit Matches(GameServer& server);
    ~Matches();

    // Makes it, and tells him where it is. False when this server cannot referee the mode that he waits for.
    bool Start(Account& account, const std::vector<Account*>& team);
    // Once all of a team have their match.
    void TurnTitanMode();
    // Null when he is in none.
    Match* Of(Account& account) const;

    // Of those that start from now on.
    Terms terms;

private:
    void Advance();

    GameServer& server;
    varno::OrderedMap<Account*, std::unique_ptr<Match>> running;
    int32_t lastUid = 0;
};

} // namespace practice
