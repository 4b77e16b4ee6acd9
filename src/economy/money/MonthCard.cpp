#include "economy/money/MonthCard.h"

#include "data/StaticDataManager.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno::MonthCard {

Row<fbs::Mvp> getMvp() {
    if (Models().PlayerPM()->mvpDiscountRemainTime <= 0) return {};
    for (const auto& [rid, card] : StaticDataManager::instance().getMvpMap()) {
        const bool isRenewal = card->Discount() == 1;
        if (!isRenewal) return card;
    }
    return {};
}

int32_t GetRemainTime(int32_t total, Row<fbs::Mvp> card) {
    constexpr int32_t secondsADay = 24 * 60 * 60;
    return total - (card->DiscountTime() - card->LengthOfTime()) * secondsADay;
}

} // namespace varno::MonthCard
