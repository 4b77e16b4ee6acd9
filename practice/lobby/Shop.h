#pragma once

#include <cstdint>

namespace practice {

struct Account;

// Fills his shop of hats, backpacks, parachutes, skills, pilots and titans from the static data.
void StockShop(Account& account);

// A level or a gift has brought it, or one of his pilots.
bool HasSkill(Account& account, int32_t rid);

} // namespace practice
