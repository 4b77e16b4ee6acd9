/*
 * Settles the offer from the counts of free tries and videos. A titan just driven, other than the
 * default one, is the sole candidate. Without one, a draw among titans with tries comes first, and
 * a draw among those with videos is the fallback.
 */
#include "economy/shop/titans/TitanTrialOffer.h"

#include "economy/shop/model/TitanItem.h"
#include "engine/time/Random.h"

#include <algorithm>

namespace varno {

namespace {

// The highest draw wins, and of equal ones the later.
Shared<TitanItem> DrawTitan(const std::vector<Shared<TitanItem>>& titans, int32_t defaultRid,
                            int32_t TitanItem::* count) {
    float best = 0;
    Shared<TitanItem> pick;
    for (const Shared<TitanItem>& titan : titans) {
        if (titan->GetUniqueID() == defaultRid || (*titan).*count < 1) continue;
        // The draw runs from 0 up to the weight: of weights 10 and 30, the second wins whenever it
        // draws above 10.
        const float draw = Random::Shared().Float(0, static_cast<float>(titan->weight));
        if (draw < best) continue;
        best = draw;
        pick = titan;
    }
    return pick;
}

} // namespace

std::optional<TitanTrialOffer> TitanTrialOffer::Choose(const std::vector<Shared<TitanItem>>& titans, int32_t defaultRid,
                                                       std::optional<int32_t> lastRid) {
    using enum FreeBtnType;
    const Shared<TitanItem> withTries = DrawTitan(titans, defaultRid, &TitanItem::freeAttemptCount);
    if (lastRid && *lastRid != defaultRid) {
        const auto last = std::ranges::find(titans, *lastRid, &TitanItem::GetUniqueID);
        if (last == titans.end() || (*last)->freeAttemptCount > 0) return {};
        if ((*last)->freeAdvCount >= 1) return TitanTrialOffer{*last, AdvGet};
        // Here withTries counts only as a yes: the offer still names the titan just driven, not
        // the one drawn.
        if (withTries) return TitanTrialOffer{*last, GotoShop};
        return {};
    }
    if (withTries) return TitanTrialOffer{withTries, EquipTitan};
    if (const Shared<TitanItem> withVideos = DrawTitan(titans, defaultRid, &TitanItem::freeAdvCount)) {
        return TitanTrialOffer{withVideos, AdvGet};
    }
    return {};
}

} // namespace varno
