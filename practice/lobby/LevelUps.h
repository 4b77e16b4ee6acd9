#pragma once

namespace practice {

struct Account;

// The model holds the seconds that are left, so they are worked out before it is sent.
void CountLevelUpDown(Account& account);

} // namespace practice
