#pragma once

// One line of what a titan match pays.

#include "ui/UIComponent.h"

namespace varno {

struct Earnings {
    int32_t silver = 0;
    int32_t exp = 0;

    Earnings operator+(Earnings other) const { return {silver + other.silver, exp + other.exp}; }
    Earnings operator-(Earnings other) const { return {silver - other.silver, exp - other.exp}; }
};

class TitanSettlementRewardCell final : public UIComponent {
public:
    enum class EWidget { NameText, SilverCount, ExpCount };

    void SetName(std::string_view name);
    void Set(Earnings to);
    void Add(Earnings more) { Set(shown + more); }
    // Out of the grey in which it says what would have been.
    void EnableCellTexts();

private:
    Earnings shown;
};

} // namespace varno
