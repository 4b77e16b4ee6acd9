#pragma once

#include <cstdint>

namespace practice {

struct Account;

// He has been given or sold this pilot, or has earned her with pieces.
bool OwnsAgent(Account& account, int32_t rid);
// He also may be the one who is lent with the month card.
bool MayBeAgent(Account& account, int32_t rid);
// Whom everybody of that sex begins with.
int32_t FirstAgent(Account& account);

// Fills his five shops of titan matches from the static data. Their discounts run for a week from now.
void StockTitanShops(Account& account);

} // namespace practice
