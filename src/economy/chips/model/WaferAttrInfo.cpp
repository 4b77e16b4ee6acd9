/*
 * Adds up fixed and percentage changes to an attribute, compares two sums within a tolerance and
 * writes a value out for display.
 */
#include "economy/chips/model/WaferAttrInfo.h"

#include "core/text/NumberText.h"
#include "data/Row.h"
#include "data/UISpriteUtility.h"

#include "common_generated.h"

#include <cmath>

namespace varno {

namespace {
constexpr float attrTolerance = 0.001f;
}

Shared<Sprite> WaferAttrInfo::IconSprite() const { return UISpriteUtility::GetSprite(staticInfo->iconPath); }

void WaferAttrInfo::AddValue(const WaferAttrInfo& other) {
    fixedValue += other.fixedValue;
    rateValue += other.rateValue;
}

void WaferAttrInfo::AddValue(const fbs::TFxAttributeEffectData& effect) {
    const Row value = effect.Value();
    (value->ValueMode() != 0 ? rateValue : fixedValue) += value->Value();
}

bool WaferAttrInfo::IsSameValue(const WaferAttrInfo& other) const {
    // Both differences are added before the test, so 0.0006 in each counts as a change, though
    // neither would alone.
    return std::abs(fixedValue - other.fixedValue) + std::abs(rateValue - other.rateValue) < attrTolerance;
}

bool WaferAttrInfo::IsValueDefaut(EValueType kind) const { return std::abs(GetValue(kind)) < attrTolerance; }

std::string WaferAttrInfo::GetDisplayValue(EValueType kind) const {
    // Taking the value from 0 instead of negating it keeps 0 from becoming -0. An inversed rate of
    // -5 is shown as "+5%".
    const float shown = staticInfo->isSignInversed ? 0 - GetValue(kind) : GetValue(kind);
    return (shown > 0 ? "+" : "") + NumberText(shown, "#0.#").value_or("") + (kind == EValueType::Rate ? "%" : "");
}

} // namespace varno
