#pragma once

// The month card runs for whole days, beginning with that of its purchase. Each of them puts gold aside, also while the
// player is away. None of these tells him.

#include "data/Row.h"
#include "data/Tables.h"

namespace practice {

struct Account;

varno::Row<varno::fbs::Mvp> CardOnOffer();
// A card that still runs gets longer.
void GiveMonthCard(Account& account, varno::Row<varno::fbs::Mvp> card);
// Works out the seconds that are left and the days of gold that wait.
void CountMonthCardDown(Account& account);
// 0 unless his card runs. In the days after it, he can only renew it.
int32_t PilotOfMonthCard(Account& account);

} // namespace practice
