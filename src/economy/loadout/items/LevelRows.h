#pragma once

// Titans, weapons and armour have a row for each of their levels.

#include "data/Row.h"

#include <algorithm>

namespace varno {

template<class Item> int32_t LevelCount(Row<Item> item) {
    return static_cast<int32_t>(Each(item->LevelAttribute()).size());
}

// Empty for a level that it does not have.
template<class Item> auto LevelRow(Row<Item> item, int32_t level) {
    const bool exists = level >= 1 && level <= LevelCount(item);
    return Row(exists ? item->LevelAttribute()->Get(static_cast<uint32_t>(level - 1)) : nullptr);
}

// Beyond the last level, that one counts.
template<class Item> auto NearestLevelRow(Row<Item> item, int32_t level) {
    return LevelRow(item, std::min(level, LevelCount(item)));
}

} // namespace varno
