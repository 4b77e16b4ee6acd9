#pragma once

// Says no to a request, with one of the errors in the game's configuration. The client shows its text.
//
//     if (team.IsFull()) return Refuse(account, &fbs::ErrorMapping::TeamFull);

#include "data/Tables.h"
#include "practice/Account.h"

#include "common_generated.h"

namespace practice {

void Refuse(Account& account, int32_t (fbs::ErrorMapping::*error)() const);

} // namespace practice
