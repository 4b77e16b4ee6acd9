#pragma once

// What the player pays and is paid. Neither tells him: that is for the lesson, with all else that it has changed.
//
//     if (!Charge(account, price.cashtype(), price.count())) return;

#include <cstdint>

namespace practice {

struct Account;

// A kind of money is the rid of its CashItem. False when he is short of it, which he is told.
bool Charge(Account& account, int32_t cashType, int32_t count);
void Credit(Account& account, int32_t cashType, int32_t count);

} // namespace practice
