#pragma once

#include <cstdint>

namespace practice {

struct Account;

// With the levels that it is enough for, and what those bring.
void GainExperience(Account& account, int32_t exp);

} // namespace practice
