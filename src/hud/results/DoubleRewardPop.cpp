#include "hud/results/DoubleRewardPop.h"

#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(DoubleRewardPop, UIComponent) {}

void DoubleRewardPop::SetUIObject() {
    for (const EWidget button : {EWidget::Close, EWidget::ConfirmBtn}) OnClick(button, [this] { SetActive(false); });
    SetActive(false);
}

void DoubleRewardPop::SetNum(int32_t left, int32_t right) {
    Widget<Text>(EWidget::CoinLeft)->SetString(NumericStringManager::GetNumber(left));
    Widget<Text>(EWidget::CoinRight)->SetString(NumericStringManager::GetNumber(right));
    SetActive(true);
}

} // namespace varno
