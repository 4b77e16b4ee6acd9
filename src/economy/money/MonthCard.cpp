/*
 * Tells the card from its renewal in the static table, and works out which part of the one
 * remaining time belongs to the card.
 */
#include "economy/money/MonthCard.h"

#include "data/StaticDataManager.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno::MonthCard {

Row<fbs::Mvp> OnOffer() {
    for (const auto& [rid, card] : StaticDataManager::instance().getMvpMap()) {
        const bool isRenewal = card->Discount() == 1;
        if (!isRenewal) return card;
    }
    return {};
}

Row<fbs::Mvp> getMvp() { return Models().PlayerPM()->mvpDiscountRemainTime > 0 ? OnOffer() : Row<fbs::Mvp>(); }

int32_t GetRemainTime(int32_t total, Row<fbs::Mvp> card) {
    constexpr int32_t secondsADay = 24 * 60 * 60;
    // With a DiscountTime of 35 and a LengthOfTime of 30, 5 days come off: 10 days in all leave 5,
    // and 3 days give -2, so the result can be negative.
    return total - (card->DiscountTime() - card->LengthOfTime()) * secondsADay;
}

} // namespace varno::MonthCard
