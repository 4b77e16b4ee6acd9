#pragma once

namespace practice {

struct Account;

// Every offer at its price, and the daily one for nothing. To tell of it is for the caller.
void StockChests(Account& account);

} // namespace practice
