/*
 * Sums the additions per attribute number, and works a raised value out afresh whenever it is
 * asked for.
 */
#include "practice/match/titan/Bonuses.h"

#include "data/StaticDataManager.h"
#include "engine/math/Math.h"

#include "common_generated.h"
#include "titan_generated.h"

namespace practice {

using namespace varno;

void Bonuses::Add(const fbs::TFxAttributeEffectData& effect) {
    const Row value = effect.Value();
    Sum& sum = sums[effect.AttributeEnum()];
    (value->ValueMode() ? sum.percent : sum.amount) += value->Value();
}

// For a base of 200, 10 percent and an amount of 5 give 225. Without an entry the base comes back
// untouched.
float Bonuses::Raise(Attribute attribute, float base) const {
    const Sum* sum = sums.Find((*StaticDataManager::instance().getTFxTitanConfig().*attribute)());
    return sum ? std::max(0.0f, base + base * sum->percent / 100 + sum->amount) : base;
}

int32_t Bonuses::Raise(Attribute attribute, int32_t base) const {
    return ToInteger(std::round(Raise(attribute, static_cast<float>(base))));
}

} // namespace practice
