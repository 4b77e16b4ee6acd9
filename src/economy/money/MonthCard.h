#pragma once

// The server names one time for the month card, `mvpDiscountRemainTime`. Its last days are only for renewing the card.
//
//     const bool runs = MonthCard::GetRemainTime(player->mvpDiscountRemainTime, MonthCard::getMvp()) > 0;

#include "data/Row.h"
#include "data/Tables.h"

namespace varno::MonthCard {

// The card itself, not its renewal.
Row<fbs::Mvp> OnOffer();
// The player's card. None when he has none, not even to renew.
Row<fbs::Mvp> getMvp();
// The seconds of `total` in which this card itself runs.
int32_t GetRemainTime(int32_t total, Row<fbs::Mvp> card);

} // namespace varno::MonthCard
