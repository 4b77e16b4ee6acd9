#pragma once

namespace practice {

struct Account;

// Fills his five shops of titan matches from the static data. Their discounts run for a week from now.
void StockTitanShops(Account& account);

} // namespace practice
