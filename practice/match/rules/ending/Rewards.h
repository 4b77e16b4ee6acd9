#pragma once

// What a battle royale pays, by the tables of FightConfig. A hat adds something and a month card its share, and a week
// has a limit.

#include "data/Outfit.h"

namespace practice {

struct Account;

// What his hat adds to each match and to the week's limits.
varno::UpHatInfo HatOf(Account& account);

struct Reward {
    // For a rank beyond the mode's table, its last row.
    static Reward For(Account& account, int32_t fightMode, int32_t rank, int32_t kills);
    // What it adds to this, or would add.
    Reward ShareOfMonthCard() const;
    // Answers what he has really got, and tells him.
    Reward PayTo(Account& account) const;

    int32_t silver = 0;
    int32_t exp = 0;
    // The week's silver is used up. Experience has a limit too, of which nobody is told.
    bool isLimited = false;
};

} // namespace practice
