#pragma once

// The matches that run. One lasts until all its people are back in the lobby, however they get there.

#include "practice/Calendar.h"
#include "practice/match/Roster.h"
#include "practice/match/Rules.h"

#include "core/Engine.h"

#include <memory>

namespace practice {

class GameServer;
class Match;

class Matches final : public varno::Trackable {
public:
    explicit Matches(GameServer& server);
    ~Matches();

    // For the first party, and for as many of the others as find room. Tells all of them where it is, and answers with
    // those that are in: with none when this server cannot referee the mode that they wait for.
    std::vector<Party> Start(const std::vector<Party>& waiting);
    // Null when he is in none.
    Match* Of(Account& account) const;

    // Who looks for another match has left his last one.
    void Release(Account& account);

    // Of those that start from now on.
    Terms terms;

private:
    void Advance();

    GameServer& server;
    std::vector<std::unique_ptr<Match>> running;
    // A client remembers its last match, also from before this server was started.
    int32_t lastUid = SecondsNow();
};

} // namespace practice
