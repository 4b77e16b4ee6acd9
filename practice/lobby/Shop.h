#pragma once

namespace practice {

struct Account;

// Fills his shop of hats, backpacks, parachutes, skills, pilots and titans from the static data.
void StockShop(Account& account);

} // namespace practice
