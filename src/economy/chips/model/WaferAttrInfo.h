#pragma once

// What chips do to one attribute of a titan: so many percent more, and a fixed amount on top. It is that of one level
// of one chip, or the sum over a page.
//
//     const float hitPoints = total.Calculate(1000);               // 1070, with 5 % and 20
//     text->SetString(total.GetDisplayValue(EValueType::Rate));    // "+5%"

#include "core/Engine.h"
#include "data/Tables.h"

#include <array>
#include <string>
#include <string_view>

namespace engine {
struct Sprite;
}

namespace varno {

enum class EValueType { Fixed, Rate };
// In the order in which lists show them.
inline constexpr std::array valueTypes{EValueType::Fixed, EValueType::Rate};

struct WaferAttrStaticInfo {
    int32_t type = 0;
    int32_t nameId = 0;
    // Less of it is better, and is shown as a gain.
    bool isSignInversed = false;
    std::string_view iconPath;
};

class WaferAttrInfo {
public:
    // With both values at 0. The description is the registry's, which lasts.
    explicit WaferAttrInfo(const WaferAttrStaticInfo& staticInfo) : staticInfo(&staticInfo) {}

    int32_t Type() const { return staticInfo->type; }
    int32_t NameId() const { return staticInfo->nameId; }
    Shared<Sprite> IconSprite() const;

    void AddValue(const WaferAttrInfo& other);
    void AddValue(const fbs::TFxAttributeEffectData& effect);
    void ClearValue() { fixedValue = rateValue = 0; }
    bool IsSameValue(const WaferAttrInfo& other) const;

    // What becomes of a base value.
    float Calculate(float base) const { return (rateValue * 0.01f + 1) * base + fixedValue; }
    float GetValue(EValueType kind) const { return kind == EValueType::Rate ? rateValue : fixedValue; }
    bool IsValueDefaut(EValueType kind) const;
    std::string GetDisplayValue(EValueType kind) const;

private:
    const WaferAttrStaticInfo* staticInfo;
    float fixedValue = 0;
    float rateValue = 0; // percent
};

} // namespace varno
