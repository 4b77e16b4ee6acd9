#pragma once

// Which titan a player is invited to try, and what the free button then does.

#include "core/Engine.h"

#include <optional>
#include <vector>

namespace varno {

class TitanItem;

struct TitanTrialOffer {
    enum class FreeBtnType { AdvGet, EquipTitan, GotoShop };

    // The one that he has just driven, if that was not the default titan; otherwise one drawn by the weights, of those
    // with free tries before those with videos. None when there is nothing to offer.
    static std::optional<TitanTrialOffer> Choose(const std::vector<Shared<TitanItem>>& titans, int32_t defaultRid,
                                                 std::optional<int32_t> lastRid);

    Shared<TitanItem> titan;
    FreeBtnType btnType = FreeBtnType::AdvGet;
};

} // namespace varno
