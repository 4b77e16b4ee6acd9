#pragma once

// A titan and its weapons, as somebody brings them into a match.

#include "practice/match/titan/Bonuses.h"

#include <cstdint>
#include <vector>

namespace engine {
class Random;
}

namespace practice {

struct Account;

struct TitanKit {
    struct Piece {
        int32_t rid = 0;
        int32_t level = 1;
    };

    // What he has chosen in the hangar. Who owns no titan borrows that of the first bot.
    static TitanKit Of(Account& account);
    // By a row of AiPlayer.
    static TitanKit OfBot(int32_t aiRid);
    // By lot, of those that may fall into a battle royale. Without any, that of the first bot.
    static TitanKit OfAirDrop(engine::Random& random);

    Piece titan;
    std::vector<Piece> weapons;
    // In the hangar it takes a level. One that is lent has it from the start.
    bool hasSkill = true;
    Bonuses bonuses{};
};

} // namespace practice
