#pragma once

// Small help with numbers, lists and maps.

#include "core/Engine.h"

#include <cmath>

namespace varno {

// Flags in records travel as small integers.
constexpr bool ToBool(int32_t value) { return value != 0; }
constexpr int32_t ToInt(bool value) { return value ? 1 : 0; }

// The same magnitude, above or below zero. Zero has a sign too.
inline float WithSign(float value, bool isPositive) { return std::copysign(value, isPositive ? 1.0f : -1.0f); }

// An entry of a list, or null when there is none at that place.
template<class List> auto* TryGetValue(List& list, int32_t index) {
    return index >= 0 && static_cast<size_t>(index) < std::size(list) ? &list[static_cast<size_t>(index)] : nullptr;
}

// The first key, in the map's order, that has such a value; null when none has.
template<class K, class V> const K* TryGetKey(const OrderedMap<K, V>& map, const std::type_identity_t<V>& value) {
    for (const auto& [key, held] : map) {
        if (held == value) return &key;
    }
    return nullptr;
}

template<class K, class V> void RemoveValue(OrderedMap<K, V>& map, const std::type_identity_t<V>& value) {
    if (const K* key = TryGetKey(map, value)) map.Remove(*key);
}

// Lets go of every value first, so that what one value's end looks up here finds nothing half alive.
template<class V> void ClearAll(OrderedMap<int32_t, V>& map) {
    for (auto& [key, value] : map) value = V();
    map.Clear();
}

} // namespace varno
