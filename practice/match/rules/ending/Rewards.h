#pragma once

// What a battle royale pays, by the tables of FightConfig. A month card adds its share, and a week has a limit.

#include <cstdint>

namespace practice {

struct Account;

struct Reward {
    // For a rank beyond the mode's table, its last row.
    static Reward For(int32_t fightMode, int32_t rank, int32_t kills);
    // What it adds to this, or would add.
    Reward ShareOfMonthCard() const;
    // Answers what he has really got, and tells him.
    Reward PayTo(Account& account) const;

    int32_t silver = 0;
    int32_t exp = 0;
    // The week's silver is used up.
    bool isLimited = false;
};

} // namespace practice
