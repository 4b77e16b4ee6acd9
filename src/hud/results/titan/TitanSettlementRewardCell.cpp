/*
 * Writes one line of pay and remembers its amounts, so that more can be added later without
 * reading the texts back.
 */
#include "hud/results/titan/TitanSettlementRewardCell.h"

#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TitanSettlementRewardCell, UIComponent) {}

void TitanSettlementRewardCell::SetName(std::string_view name) {
    Widget<LocalizationText>(EWidget::NameText)->SetText(name);
}

// Replaces both amounts, and Add relies on what is kept here: 100 silver and 20 experience plus 50
// silver becomes 150 and 20.
void TitanSettlementRewardCell::Set(Earnings to) {
    shown = to;
    Widget<Text>(EWidget::SilverCount)->SetString(NumericStringManager::GetNumber(shown.silver));
    Widget<Text>(EWidget::ExpCount)->SetString(NumericStringManager::GetNumber(shown.exp));
}

void TitanSettlementRewardCell::EnableCellTexts() {
    constexpr Color white{1, 1, 1, 1}, green{0.3f, 0.83f, 0.65f, 1};
    Widget<Text>(EWidget::NameText)->SetColor(white);
    Widget<Text>(EWidget::SilverCount)->SetColor(white);
    Widget<Text>(EWidget::ExpCount)->SetColor(green);
}

} // namespace varno
