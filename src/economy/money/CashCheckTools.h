#pragma once

// What every purchase passes before its request goes out. A player who is short is led to where the money is to be had.
//
//     CashCheckTools::CheckCash(price.cashtype(), price.count(), {this, &BuyPanel::SendBuy});

#include "core/Engine.h"

namespace varno::CashCheckTools {

// A kind of money is the rid of its CashItem; unknown kinds are always there. `sucess` runs at once when the player can
// pay. It may also run later, when he has exchanged gold for the silver that he lacked.
void CheckCash(int32_t cashType, int32_t cashNum, const Callback<>& sucess);

// Hat or backpack chips.
int32_t ChipsHeld(int32_t rid);

// Says that gold is short, and asks whether to get more.
void OfferRecharge();
void OpenRechargePanel();

} // namespace varno::CashCheckTools
