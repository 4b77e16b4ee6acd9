#pragma once

// One of a list, each as often as its weight says. None when no weight is above 0.
//
//     const fbs::ChipDrop* drop = DrawByWeight(Each(pool->Drops()));

#include "engine/time/Random.h"

#include <functional>
#include <type_traits>

namespace practice {

template<class List, class WeightOf>
auto DrawByWeight(const List& list, WeightOf weightOf, engine::Random& random = engine::Random::Shared()) {
    std::remove_cvref_t<decltype(*list.begin())> drawn{};
    float weights = 0;
    for (const auto& each : list) {
        const auto weight = static_cast<float>(std::invoke(weightOf, each));
        if (weight <= 0) continue;
        weights += weight;
        if (random.Float(0, weights) <= weight) drawn = each;
    }
    return drawn;
}

template<class List> auto DrawByWeight(const List& list) {
    return DrawByWeight(list, [](const auto& each) { return each->Weight(); });
}

} // namespace practice
