/*
 * Works out when each chip slot of a titan opens, from the number of slots its level rows give.
 * The rows hold totals, so the constructor walks them in ascending order for each chip type and
 * records a slot for every step up.
 */
#include "economy/chips/model/WaferTitanStaticInfo.h"

#include "data/Row.h"

#include "titan_generated.h"

#include <algorithm>

namespace varno {

namespace {

// Of all that a titan has at this level.
int32_t GetMaxCount(EWaferType type, const fbs::TFxTitanAttribute& level) {
    // A type without a count of its own gets 0, which leaves its list of slots empty.
    switch (type) {
    case EWaferType::Attack:
        return level.AttackSlotCount();
    case EWaferType::Defence:
        return level.DefenseSlotCount();
    case EWaferType::Task:
        return level.TaskSlotCount();
    default:
        return 0;
    }
}

} // namespace

WaferTitanStaticInfo::WaferTitanStaticInfo(const fbs::TFxTitan& row) : nameId(Row(row.Res())->Title()) {
    std::vector<const fbs::TFxTitanAttribute*> levels;
    for (const auto* level : Each(row.LevelAttribute())) levels.push_back(level);
    // The totals are compared with those of the level before, so the order matters.
    std::ranges::sort(levels, {}, &fbs::TFxTitanAttribute::Level);

    for (const EWaferType type : waferTypes) {
        std::vector<WaferSlotStaticInfo>& slots = slotGroupMap[static_cast<size_t>(type)];
        int32_t before = 0;
        for (const fbs::TFxTitanAttribute* level : levels) {
            const int32_t count = GetMaxCount(type, *level);
            // Only the slots beyond the previous total are new: totals of 1, 1 and 3 at levels 1,
            // 2 and 3 give slots that open at levels 1, 3 and 3.
            for (int32_t i = before; i < count; ++i) slots.push_back({type, level->Level()});
            before = count;
        }
    }
}

} // namespace varno
