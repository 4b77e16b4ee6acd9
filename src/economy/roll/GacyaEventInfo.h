#pragma once

#include "core/events/ListenedValue.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "ui/ListItem.h"

namespace varno {

// A chest of an activity. No server says how many of its pieces the player has, or which cells he has left out.
struct GacyaEventInfo final : ListRecord {
    void Adapt(Row<fbs::ActivityChestInfo> row);

    Row<fbs::ActivityChestInfo> chest;
    std::string iconPath;
    int32_t maxExceptCount = 0;
    int32_t maxChipCount = 0; // the pieces that make a whole one
    ListenedValue<int32_t> curExceptCount{0};
    ListenedValue<int32_t> curChipCount{0};
    ListenedValue<bool> needCompose{false};
};

} // namespace varno
