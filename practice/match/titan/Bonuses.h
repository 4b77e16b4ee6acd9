#pragma once

// What chips, armour and supplies add to somebody's numbers, reckoned as the hangar shows it: all percentages of an
// attribute are summed and taken of its base, and the fixed amounts come on top.
//
//     bonuses.Add(chip->Effect());
//     const float speed = bonuses.Raise(&fbs::TFxTitanConfig::TitanAttributeSpeedEnum, level->Speed());

#include "core/Engine.h"
#include "data/Row.h"
#include "data/Tables.h"

namespace practice {

class Bonuses {
public:
    using Attribute = int32_t (varno::fbs::TFxTitanConfig::*)() const;

    void Add(const varno::fbs::TFxAttributeEffectData& effect);
    template<class Effects> void Add(const Effects* effects) {
        for (const auto* effect : varno::Each(effects)) Add(*effect);
    }

    // Never below 0.
    float Raise(Attribute attribute, float base) const;
    int32_t Raise(Attribute attribute, int32_t base) const;

private:
    struct Sum {
        float percent = 0, amount = 0;
    };
    varno::OrderedMap<int32_t, Sum> sums;
};

} // namespace practice
